using Engine;

namespace Game;

/// <summary>
/// Gold is for spending and the main action; teal for equipping, claiming and free things; red for fighting and
/// deleting; slate for the rest.
/// </summary>
public enum ButtonKind
{
    Slate,
    Gold,
    Teal,
    Red,
}

/// <summary>The view of a button with a text.</summary>
public sealed class PushButton : Component
{
    /// <summary>The face's sprite for each <see cref="ButtonKind"/>.</summary>
    private static readonly string[] Faces = ["btn_slate", "btn_gold", "btn_teal", "btn_red"];

    /// <summary>The text's outline colour for each <see cref="ButtonKind"/>.</summary>
    private static readonly Color[] OutlineColors =
    [
        Color.Parse("#1c2738"),
        Color.Parse("#7a4420"),
        Color.Parse("#134a50"),
        Color.Parse("#651c30"),
    ];
    private const float OffAlpha = 0.72f;

    /// <summary>Darkens a disabled face. It stays opaque, so that its text can also be read on parchment.</summary>
    private static readonly Color OffTint = Color.Parse("#dcdee2");

    [Wired(".")]
    private Button button = null!;

    [Wired]
    private Image face = null!;

    [Wired("text")]
    private Label label = null!;

    [Wired("icon")]
    private Image? image;

    [Wired]
    private SceneObject? badge;

    [Wired]
    private Group? prices;
    private readonly List<Price> costs = [];
    private Color color;

    public ButtonKind Kind
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    /// <summary>
    /// Whether the button is disabled. A click then only shows the reason; see <see cref="Refusal"/>.
    /// </summary>
    public bool IsOff
    {
        get;
        set
        {
            field = value;
            if (button != null)
                button.Interactable = !value; // null while the template is being built
        }
    }

    /// <summary>Whether the button looks disabled although its own click handler says why nothing can be done.</summary>
    public bool LooksOff
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    /// <summary>For a badge that follows the screen's selection rather than a node of the badge tree.</summary>
    public bool HasBadge
    {
        get => badge?.ActiveSelf == true;
        set => badge?.SetActive(value);
    }

    public Label Words => label;
    public Image? Image => image;
    public Signal Clicked => button.Clicked;

    /// <summary>Disables the button and darkens its badge, with what a click then says; null enables it.</summary>
    public void RefuseBecause(string? reason)
    {
        IsOff = reason != null;
        Object.Get<Refusal>()?.Reason = reason ?? "";
        Object.Get<RedDotBinder>()?.IsMuted = IsOff;
    }

    public override void OnWake()
    {
        base.OnWake();
        color = label.Color;
        Object.InChildren(costs);
        if (IsOff)
            button.Interactable = false;
        button.StateChanged.Add(Show, this);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        Show(button.State);
    }

    internal void Refresh()
    {
        if (IsLive)
            Show(button.State);
    }

    private void Show(ButtonState state)
    {
        if (costs.Count > 0)
            button.IgnoresStrayTaps = costs.Exists(cost => cost.IsDear && cost.Object.ActiveSelf);
        // The red of a price that is too high could not be read on gold.
        var off = LooksOff || state == ButtonState.Off || costs.Exists(cost => cost.IsShort && cost.Object.ActiveSelf);
        var shownKind = off ? ButtonKind.Slate : Kind;
        var name = Faces[(int)shownKind];
        face.Sprite = Sprites.Get(state == ButtonState.Pressed ? name + "_pressed" : name);
        face.Color = off ? OffTint : Color.White;
        label.Color = off ? Palette.Disabled : color;
        label.OutlineColor = OutlineColors[(int)shownKind];
        var alpha = off ? OffAlpha : 1;
        image?.Color = Color.White.Fade(alpha);
        prices?.Alpha = alpha;
    }
}
