/*
 * Turns the button's state into a look: hover lights the face, pressed sinks the body, and other
 * states undo both. Light and Sink each remember whether they are applied and act only on a
 * change, so the saved colour and place are those from before the effect.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// How a button answers the hand: its face lightens under the mouse, its body sinks when it is pressed, and its click is heard.
/// </summary>
public sealed class Feel : Component
{
    private const float Lighter = 0.06f, Depth = 4;

    [Wired(".")] private Button button = null!;
    [Wired] private Visual? face;
    [Wired] private Box? body;
    private Color plain, lit;
    private Vector2 place;
    private bool isLit, isDown;

    [Names("sound")]
    public string Sound { get; set; } = "SFX/ButtonClick";

    public override void OnWake()
    {
        base.OnWake();
        App.Current.Shared<FocusRing>();
        button.StateChanged.Add(Show, this);
        button.Clicked.Add(Click, this);
    }

    public override void OnDisable()
    {
        base.OnDisable();
        // Undoes the effects on hiding, so that the control does not come back lit or sunk.
        Show(ButtonState.Normal);
    }

    private void Click()
    {
        if (SoundManager.HasInstance) SoundManager.Instance.Play("Sound/" + Sound, SoundManager.Instance.CommonUiEffectChannel);
    }

    private void Show(ButtonState state)
    {
        Light(state == ButtonState.Hover);
        Sink(state == ButtonState.Pressed);
    }

    private void Light(bool on)
    {
        if (isLit == on || face == null) return;
        isLit = on;
        if (face is not Panel)
        {
            face.Flash = on ? Lighter : 0;
            return;
        }
        // The old colour is read before the new one is assigned. Alpha is kept, while a channel at
        // 0.5 becomes 0.53.
        if (on) (plain, lit) = (face.Color, face.Color = Color.Lerp(face.Color, Color.White with { A = face.Color.A }, Lighter));
        else if (face.Color == lit) face.Color = plain; // else it has been given another one meanwhile
    }

    private void Sink(bool down)
    {
        // Without this check a repeated press would save the sunk place as the resting one.
        if (isDown == down || body == null) return;
        isDown = down;
        if (down) place = body.Place;
        body.Place = down ? place - new Vector2(0, Depth) : place;
    }
}
