/*
 * Animates the castle and swaps its figure. Roll does the work of a frame and has to be called
 * once in each, since it fades the flash by Time.Delta. Become leaves a name in next, which Change
 * installs, either at once or from Roll after a delay. Shake claims the animation until busyUntil,
 * and Roll leaves it alone for so long.
 */
using System.Numerics;
using Engine;

namespace Game.Battle.Parade;

/// <summary>Rolls along the road. Its wheels turn as fast as it goes; the archer stands on its deck.</summary>
public sealed class Castle : Component
{
    /// <summary>How loud it rolls at a unit a second.</summary>
    private const float Rumble = 1.2f;

    private const float FlashFades = 5;

    /// <summary>Where its figure has lamps and windows.</summary>
    private static readonly string[] lights = ["light0", "light1", "light2"];

    /// <summary>Until the smoke is thick enough.</summary>
    private const float Hides = 0.22f;

    [Wired]
    private Skeleton figure = null!;

    [Wired]
    private SpriteView[] light = null!;

    [Wired]
    private Source wheels = null!;

    [Wired]
    private SceneObject archer = null!;
    /// <summary>
    /// Ground speed of the current figure's move animation at normal pace.
    /// </summary>
    private float stride;
    private double busyUntil,
        changes;
    /// <summary>
    /// Empty while no change is pending; Change clears it, so that Roll makes each swap once.
    /// </summary>
    private string next = "";

    public override void OnStart()
    {
        base.OnStart();
        wheels.Play();
    }

    /// <summary>Puts another one in its place.</summary>
    public void Become(Stage on, string name, bool atOnce)
    {
        next = name;
        changes = atOnce ? 0 : Time.Now + Hides;
        if (atOnce)
            Change();
        else
            on.Effects.Play("Change", Object.Position + new Vector2(0, 1));
    }

    public void Shake()
    {
        figure.Flash = 0.35f;
        // A hit during the animation only renews the flash, so quick hits do not keep restarting
        // it.
        if (Time.Now < busyUntil)
            return;
        // Roll may have left another pace, and busyUntil counts on the animation's plain length.
        figure.Speed = 1;
        figure.Play("beshot", loop: false);
        busyUntil = Time.Now + figure.Length("beshot");
    }

    public void Roll(float speed)
    {
        if (next != "" && Time.Now >= changes)
        {
            Change();
            figure.Flash = 1;
            Object.Punch(0.12f, 0.6f, options: new TweenOptions(Clock: Clock.Game));
        }
        figure.Flash = MathF.Max(0, figure.Flash - FlashFades * Time.Delta);
        if (Time.Now >= busyUntil)
        {
            var rolls = speed > 0.02f;
            figure.PlayUnlessCurrent(rolls ? "move" : "idle", loop: true);
            // With a stride of 2 and a speed of 3 it plays 1.5 times as fast, so the wheels do not
            // slide. A stride of 0 would divide by zero, so the pace stays 1.
            figure.Speed = rolls && stride > 0 ? speed / stride : 1;
        }
        if (figure.Bone("deck") is { } deck)
            archer.Position = deck;
        Flicker();
        wheels.Volume = Options.Ins.Effects.Level * Rumble * speed;
    }

    private void Flicker()
    {
        for (var i = 0; i < light.Length; i++)
        {
            var place = figure.Bone(lights[i]);
            if (place is { } at)
                light[i].Object.Position = at;
            // Swings between 0.24 and 0.56, with the index shifting each lamp's phase. A figure
            // without the bone gets 0, which hides the lamp.
            var glow =
                place == null
                    ? 0
                    : 0.4f
                        + 0.1f * MathF.Sin((float)Time.Now * 5 + i * 2)
                        + 0.06f * MathF.Sin((float)Time.Now * 13 + i);
            light[i].Color = light[i].Color with { A = glow };
        }
    }

    private void Change()
    {
        figure.Data = Skeletons.Get(next);
        next = "";
        // Differs between figures, so it is read only after Data is set.
        stride = figure.GroundSpeed("move");
    }
}
