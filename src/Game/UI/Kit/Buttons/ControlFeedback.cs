using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Feedback for a control: its face lightens on hover, its body sinks when pressed, and a click plays a sound.
/// </summary>
public sealed class ControlFeedback : Component, IHover, IPress, IClick
{
    private const float HoverLightness = 0.06f;
    private const float PressDepth = 4;
    private const float DisabledAlpha = 0.5f;

    [Wired]
    private Visual? face;

    [Wired]
    private Box? body;
    private Button? button;

    /// <summary>Fades a disabled control that has no disabled look of its own.</summary>
    private Group? fade;
    private Color plain;
    private Color lit;
    private Vector2 place;
    private bool isLit;
    private bool isDown;
    private bool isFaded;

    [Names("sound")]
    public string Sound { get; set; } = "SFX/ButtonClick";

    private bool IsOff => button is { State: ButtonState.Off };

    public override void OnWake()
    {
        base.OnWake();
        App.Current.Shared<FocusRing>();
        button = Object.Get<Button>();
        fade = Object.Get<Group>();
        button?.Clicked.Add(PlaySound, this);
        if (fade != null)
            button?.StateChanged.Add(_ => ShowDisabled(), this);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        ShowDisabled();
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

    // Only a change is written: other code may have dimmed the control for a reason of its own.
    private void ShowDisabled()
    {
        if (fade == null || isFaded == IsOff)
            return;
        isFaded = IsOff;
        fade.Alpha = isFaded ? DisabledAlpha : 1;
    }

    private void PlaySound() => SoundManager.PlayInterface(Sound);

    private void Light(bool on)
    {
        if (isLit == on || face == null)
            return;
        isLit = on;
        if (face is not Panel)
            face.Flash = on ? HoverLightness : 0;
        else if (on)
        {
            plain = face.Color;
            lit = face.Color = Color.Lerp(face.Color, Color.White, HoverLightness);
        }
        else if (face.Color == lit)
            face.Color = plain; // unless other code has recoloured it meanwhile
    }

    private void Sink(bool down)
    {
        if (isDown == down || body == null)
            return;
        isDown = down;
        if (down)
            place = body.Place;
        body.Place = down ? place - new Vector2(0, PressDepth) : place;
    }
}
