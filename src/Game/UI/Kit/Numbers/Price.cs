using Engine;

namespace Game;

/// <summary>An icon with an amount: a cost or a reward.</summary>
public sealed class Price : Component
{
    [Wired("icon")]
    private Image picture = null!;

    [Wired("amount")]
    private Label number = null!;
    private PushButton? button;
    private Color normalColor;

    /// <summary>Whether the player cannot afford it. Its button then looks disabled.</summary>
    public bool IsShort
    {
        get;
        set
        {
            field = value;
            if (IsLive)
                ShowShortage();
        }
    }

    public void Show(Sprite? icon, string amount, bool isShort = false)
    {
        picture.Show(icon);
        number.Text = amount;
        IsShort = isShort;
    }

    public override void OnWake()
    {
        base.OnWake();
        normalColor = number.Color;
        button = Object.InParents<PushButton>();
    }

    public override void OnEnable()
    {
        base.OnEnable();
        ShowShortage();
    }

    private void ShowShortage()
    {
        number.Color = IsShort ? Palette.Lacking : normalColor;
        button?.Refresh();
    }
}
