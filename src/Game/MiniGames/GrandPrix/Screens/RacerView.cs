/*
 * Draws one racer from the state of the race. Dress sets the pennant and changes only with the
 * pick, while Show is meant for each frame and takes position, gait and effects from the model. It
 * keeps no race state of its own.
 */
using System.Numerics;
using Engine;

namespace Game.Screens;

/// <summary>A racer in its lane, with its name on a pennant.</summary>
public sealed class RacerView : Component
{
    private const float UsualSpeed = 1.7f;

    [Wired]
    private SceneObject body = null!;

    [Wired]
    private Skeleton figure = null!;

    [Wired]
    private SpriteView pennant = null!;

    [Wired]
    private Label nameText = null!;

    [Wired]
    private SceneObject dust = null!,
        spurt = null!;

    [Names("term")]
    public string NameTerm { get; set; } = "";
    public Color Tint { get; set; }
    public string RacerName => Texts.Get(NameTerm);
    public Vector2 Middle => Object.LocalPosition + new Vector2(0, 0.6f);

    public void Dress(bool isPick)
    {
        pennant.Color = isPick ? GameColors.Golden : Tint;
        pennant.Object.LocalScale = new Vector2(isPick ? 1.41f : 1.1f);
        nameText.Text = isPick ? Texts.Format("GrandPrixMine", RacerName) : RacerName;
        nameText.Color = isPick ? Palette.Ink : Palette.Cream;
        nameText.Outline = isPick ? Outline.None : Outline.Thin;
    }

    public void Show(GrandPrix race, GrandPrix.Racer racer)
    {
        var isRunning = race.Pick != null && !race.IsOver && !racer.HasFinished;
        // Order[0] is the winner once it has finished, so the later finishers merely stand idle.
        var gait =
            isRunning ? "run"
            : racer.HasFinished && racer == race.Order[0] ? "attack"
            : "idle";
        Object.LocalPosition = Object.LocalPosition with { X = racer.X };
        figure.TryPlay(loop: true, gait, "walk");
        // The legs keep pace with the ground: 1.7 plays at normal speed, and 3.4 would give 2 but
        // is held at 1.9. The time scale comes after the clamp, so slow motion may go below 0.7.
        figure.Speed = isRunning ? Math.Clamp(racer.Speed / UsualSpeed, 0.7f, 1.9f) * race.TimeScale : 1;
        dust.SetActive(isRunning);
        // The meter belongs to the race, so the pick must be checked, or all five would show the
        // effect.
        spurt.SetActive(isRunning && racer == race.Pick && race.Spurt.IsActive);
    }

    public void Stretch() => body.Squash(new Vector2(1.1f, 0.94f));
}
