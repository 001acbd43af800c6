using Engine;

namespace Game.Screens;

/// <summary>A fever gauge, which turns red and changes its words in the fever.</summary>
public sealed class GameFeverBar : Component
{
    [Wired(".")]
    private Slider bar = null!;

    [Wired]
    private Image fill = null!;

    [Wired]
    private Label text = null!;
    private bool? isFever;

    [Names("term")]
    public string ChargingTerm { get; set; } = "Fever";

    [Names("term")]
    public string FeverTerm { get; set; } = "Fever";

    public void Show(float share, bool isActive)
    {
        bar.Value = share;
        if (isFever == isActive)
            return;
        isFever = isActive;
        fill.Sprite = Sprites.Get(isActive ? "fill_hp" : "fill_fever");
        text.Term = isActive ? FeverTerm : ChargingTerm;
        if (isActive)
            Object.Pop(1.2f);
    }
}
