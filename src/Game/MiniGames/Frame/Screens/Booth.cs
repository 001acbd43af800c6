using System.Numerics;
using Engine;

namespace Game.Screens;

/// <summary>A game's booth. The colour of its awning tells how it pays.</summary>
public sealed class Booth : Component, IHover
{
    /// <summary>By <see cref="GoldRule"/>.</summary>
    private static readonly string[] Awnings = ["fair_booth_red", "fair_booth_teal", "fair_booth_violet"];

    [Wired]
    private Image face = null!,
        icon = null!;

    [Wired]
    private Label caption = null!;

    [Wired]
    private Refusal lockCover = null!;
    private MiniGameInfo game = null!;

    /// <param name="caption">The term on its plank.</param>
    public void Show(MiniGameInfo info, string caption)
    {
        game = info;
        face.Sprite = Sprites.Get(Awnings[(int)info.Gold]);
        icon.Sprite = Sprites.Get(info.Art + "_icon");
        this.caption.Term = caption;
    }

    /// <summary>Null unlocks it.</summary>
    public void LockBecause(string? reason)
    {
        lockCover.Object.SetActive(reason != null);
        lockCover.Reason = reason ?? "";
    }

    public void Open()
    {
        if (!lockCover.Object.ActiveSelf)
            PopupManager.Instance.ShowPopup(game.Popup);
    }

    void IHover.OnHover(bool over)
    {
        if (over)
            LoadDrawings();
        Tween.CancelAll(icon.Object);
        icon.Object.MoveTo(new Vector2(0, over ? 6 : 0), 0.12f);
        if (over)
            icon.Object.TurnTo(5, 0.4f, new(Ease.InOutSine, Repeats: -1, BackAndForth: true, Life: Until.Inactive), -5);
        else
            icon.Object.LocalAngle = 0;
    }

    // On other threads while the pointer rests on it, or the game's first frame would take 100 to 200 ms.
    private void LoadDrawings()
    {
        foreach (var name in Sprites.Set("scenery").Names.Where(name => name.StartsWith(game.Art + '_')))
            Sprites.Get(name)!.Page.Prepare();
    }
}
