/*
 * Turns a button's state into a scale and its clicks into a sound. OnWake subscribes, Show moves
 * to the scale of each new state, and OnDisable goes back to 1. The field size holds the scale
 * aimed at, not the one reached.
 */
using System.Numerics;
using Engine;

namespace Game.Battle.Hud;

/// <summary>Makes a button answer: it rises a little under the pointer, gives way when pressed, and clicks.</summary>
public sealed class ButtonLook : Component
{
    private const float Hovered = 1.05f, Pressed = 0.92f;

    [Wired(".")] private Button button = null!;
    [Wired(".")] private Box box = null!;
    [Wired] private string sound = "SFX/ButtonClick";
    private float size = 1;
    private Tween change;

    public override void OnWake()
    {
        base.OnWake();
        button.StateChanged.Add(Show, this);
        button.Clicked.Add(() => SoundManager.Instance.Play(sound, Define.Sound.Effect), this);
    }

    public override void OnDisable()
    {
        base.OnDisable();
        change.Cancel();
        // Field and scale are reset together, or Show could take the next change for none.
        Object.LocalScale = new Vector2(size = 1);
    }

    private void Show(ButtonState state)
    {
        var next = state switch { ButtonState.Pressed => Pressed, ButtonState.Hover => Hovered, _ => 1 };
        if (next == size) return;
        size = next;
        // Makes the button grow and shrink about its middle.
        box.MovePivot(new Vector2(0.5f));
        change.Cancel();
        change = Object.ScaleTo(size, size < 1 ? 0.06f : 0.22f, new How(size < 1 ? Ease.OutQuad : Ease.OutBack));
    }
}
