using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// How a control answers the hand: its face lightens under the mouse, its body sinks when it is pressed, and a click is heard.
/// </summary>
public sealed class ControlFeedback : Component, IHover, IPress, IClick
{
    private const float Lighter = 0.06f,
        Depth = 4,
        Faded = 0.5f;

    [Wired]
    private Visual? face;

    [Wired]
    private Box? body;
    private Button? button;

    /// <summary>Controls without a look of their own for it fade when they are off.</summary>
    private Group? fade;
    private Color plain,
        lit;
    private Vector2 place;
    private bool isLit,
        isDown;

    [Names("sound")]
    public string Sound { get; set; } = "SFX/ButtonClick";

    private bool IsOff => button is { State: ButtonState.Off };

    public override void OnWake()
    {
        base.OnWake();
        App.Current.Shared<FocusRing>();
        (button, fade) = (Object.Get<Button>(), Object.Get<Group>());
        button?.Clicked.Add(PlaySound, this);
        if (fade != null)
            button?.StateChanged.Add(_ => ShowOff(), this);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        ShowOff();
    }

    public override void OnDisable()
    {
        base.OnDisable();
        Light(false);
        Sink(false);
    }

    void IHover.OnHover(bool over) => Light(over && !IsOff);

    void IPress.OnDown(Pointer p) => Sink(!IsOff);

    void IPress.OnUp(Pointer p) => Sink(false);

    void IClick.OnClick(Pointer p)
    {
        if (button == null)
            PlaySound();
    }

    private void ShowOff()
    {
        if (fade != null)
            fade.Alpha = IsOff ? Faded : 1;
    }

    private void PlaySound() => SoundManager.PlayInterface(Sound);

    private void Light(bool on)
    {
        if (isLit == on || face == null)
            return;
        isLit = on;
        if (face is not Panel)
            face.Flash = on ? Lighter : 0;
        else if (on)
            (plain, lit) = (face.Color, face.Color = Color.Lerp(face.Color, Color.White, Lighter));
        else if (face.Color == lit)
            face.Color = plain; // else it has been given another one meanwhile
    }

    private void Sink(bool down)
    {
        if (isDown == down || body == null)
            return;
        isDown = down;
        if (down)
            place = body.Place;
        body.Place = down ? place - new Vector2(0, Depth) : place;
    }
}
