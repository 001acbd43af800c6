/*
 * Draws one floor's row in one of three states. Show stores the state and applies its entry from
 * Looks; OnEnable repeats that with the stored or wired state, so a row looks right before anyone
 * calls Show.
 */
using Engine;

namespace Game;

public enum FloorState
{
    Locked,
    Next,
    Cleared,
}

public sealed class FloorRow : Component
{
    /// <summary>
    /// Each state needs an entry, because Show indexes this directly and a missing key throws. Next
    /// has a clear line and face, since nextFace is switched on in their place.
    /// </summary>
    private static readonly Dictionary<FloorState, (Color Line, Color Face, Color Words, string Sign)> Looks = new()
    {
        [FloorState.Locked] = (Palette.SlateLight, Color.Parse("#1a2231"), Color.Parse("#97a5ba"), "lock"),
        [FloorState.Next] = (Color.Clear, Color.Clear, Color.Parse("#3c2413"), "icon_key"),
        [FloorState.Cleared] = (Color.Parse("#6fa9a0"), Color.Parse("#2c5d62"), Palette.Cream, "sign_check"),
    };

    [Wired("text")]
    private Label label = null!;

    [Wired]
    private Panel line = null!,
        face = null!;

    [Wired]
    private SceneObject nextFace = null!;

    [Wired]
    private Image sign = null!;

    [Wired]
    private FloorState state;

    public Label Words => label;

    public override void OnEnable()
    {
        base.OnEnable();
        Show(state);
    }

    public void Show(FloorState state)
    {
        this.state = state;
        var look = Looks[state];
        line.Color = look.Line;
        face.Color = look.Face;
        label.Color = look.Words;
        nextFace.SetActive(state == FloorState.Next);
        sign.Sprite = Sprites.Get(look.Sign);
        sign.Color = state == FloorState.Cleared ? Palette.Rise : Color.White;
    }
}
