/*
 * Keeps a count of arrows still to be shot and releases them one by one. Volley and the timer in
 * OnUpdate both add to the count and call Draw, which starts the animation and holds the first
 * arrow back for 0.04 seconds; Release then sends one at a time. Join has to come first, since it
 * sets the stage that the rest reads.
 */
using Engine;

namespace Game.Battle.Parade;

/// <summary>Stands on the castle's deck, aims and shoots. In a fever the arrows come in threes, for a skill in a long stream.</summary>
public sealed class Archer : Component
{
    private const float Calm = 0.85f,
        Fevered = 0.45f,
        Lets = 0.04f,
        Stream = 0.028f;

    [Wired]
    private Skeleton figure = null!;
    private Stage stage = null!;
    private double nextShot,
        nextArrow;
    private int arrows;

    public void Join(Stage on, string look, bool atOnce)
    {
        stage = on;
        figure.SetSkin(look.Split(' '));
        if (!atOnce)
            figure.Play("jump", loop: false);
        figure.Queue("aiming", loop: true);
        nextShot = Time.Now + 0.9;
    }

    /// <summary>Shoots so many arrows at once.</summary>
    public void Volley(int count)
    {
        arrows += count;
        Draw();
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (arrows > 0 && Time.Now >= nextArrow)
            Release();
        if (Time.Now < nextShot || stage.Foe() == null)
            return;
        arrows += stage.HasFever ? 3 : 1;
        Draw();
    }

    private void Draw()
    {
        // A volley passes here too, so it also puts off the next ordinary shot.
        nextShot = Time.Now + (stage.HasFever ? Fevered : Calm);
        nextArrow = Time.Now + Lets;
        figure.Play("attack", loop: false);
        figure.Queue("aiming", loop: true);
        stage.Play("SFX/BowRelease");
    }

    private void Release()
    {
        if (stage.Foe() is not { } foe)
        {
            // Without a foe the rest is dropped, or it would burst out at the next one to appear.
            arrows = 0;
            return;
        }
        arrows--;
        nextArrow = Time.Now + Stream;
        var from = figure.Bone("point") ?? Object.Position;
        // The count is already lowered: in a volley of ten the first six draw from the wider
        // range, the last four from the narrower.
        stage.Shoot("Arrow", from, foe, Dice.Float(0.3f, arrows > 3 ? 1.6f : 0.7f));
    }
}
