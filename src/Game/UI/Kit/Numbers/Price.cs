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

    /// <summary>Whether it takes what nobody may lose by accident.</summary>
    public bool IsDear { get; private set; }

    public void Show(Sprite? icon, string amount, bool isShort = false, bool isDear = false)
    {
        IsDear = isDear;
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
