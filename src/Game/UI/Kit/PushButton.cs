using Engine;

namespace Game;

/// <summary>Gold spends or is the main act, teal equips, claims or is free, red fights or deletes, slate is all the rest.</summary>
public enum ButtonKind
{
    Slate,
    Gold,
    Teal,
    Red,
}

/// <summary>The look of a button with words.</summary>
public sealed class PushButton : Component
{
    private static readonly Color offWords = Color.Parse("#a9b5c6");

    /// <summary>The cut edge of its words, darker than its paper.</summary>
    private static readonly Color[] edges =
    [
        Color.Parse("#1c2738"),
        Color.Parse("#7a4420"),
        Color.Parse("#134a50"),
        Color.Parse("#651c30"),
    ];
    private const float OffAlpha = 0.72f;

    [Wired(".")]
    private Button button = null!;

    [Wired]
    private Image face = null!;

    [Wired("text")]
    private Label words = null!;

    [Wired("icon")]
    private Image? image;

    [Wired]
    private Group? prices;
    private Color color;
    private ButtonKind kind;
    private bool isOff;

    public ButtonKind Kind
    {
        get => kind;
        set
        {
            kind = value;
            if (IsLive)
                Show(button.State);
        }
    }

    /// <summary>Cannot be done now. A click then only says why: see <see cref="Refusal"/>.</summary>
    [Wired("off")]
    public bool IsOff
    {
        get => isOff;
        set
        {
            isOff = value;
            if (button != null)
                button.Interactable = !value; // none while the template is being read
        }
    }

    public Label Words => words;
    public Image? Image => image;
    public Signal Clicked => button.Clicked;

    public override void OnWake()
    {
        base.OnWake();
        color = words.Color;
        if (isOff)
            button.Interactable = false;
        button.StateChanged.Add(Show, this);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        Show(button.State);
    }

    private void Show(ButtonState state)
    {
        var off = state == ButtonState.Off;
        var paper = off ? ButtonKind.Slate : kind;
        var name = "btn_" + paper.ToString().ToLowerInvariant();
        face.Sprite = Sprites.Get(state == ButtonState.Pressed ? name + "_pressed" : name);
        face.Color = Color.White.Fade(off ? OffAlpha : 1);
        words.Color = off ? offWords : color;
        words.OutlineColor = edges[(int)paper];
        if (image != null)
            image.Color = face.Color;
        if (prices != null)
            prices.Alpha = face.Color.A;
    }
}
