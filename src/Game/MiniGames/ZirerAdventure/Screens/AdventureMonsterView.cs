/*
 * Draws the monsters of the adventure with one reusable figure. Enter dresses it for a monster and
 * slides it in, Flinch shakes it on a hit, and FoldAway leaves a flattening copy behind. Because
 * the copy is separate, the figure can enter as the next monster at once, provided FoldAway is
 * called before Enter.
 */
using System.Numerics;
using Engine;

namespace Game.Screens;

/// <summary>A monster of the pop-up book: it unfolds as it slides in, and folds flat when it dies.</summary>
public sealed class AdventureMonsterView : Component
{
    private const int Chapters = 3;
    private const int LooksPerChapter = 4;
    private const float EntryDistance = 4;
    private const float EntrySeconds = 0.35f;

    [Wired]
    private SceneObject body = null!;

    [Wired]
    private Skeleton figure = null!,
        corpse = null!;
    private Tween moving;
    private float height;

    /// <summary>
    /// Measured from the root object and not from the sliding body, so effects and texts aim at a
    /// steady place.
    /// </summary>
    public Vector2 Middle => Object.LocalPosition + new Vector2(0, height / 2);
    public Vector2 Top => Object.LocalPosition + new Vector2(0, height);

    public void Enter(ZirerAdventure.Monster monster)
    {
        // Runs through 12 looks and starts over. Stage 5 with index 2 gives look 7, which is m2_3:
        // 7 / 4 + 1 = 2 and 7 % 4 = 3.
        var look = (monster.Stage + monster.Index) % (Chapters * LooksPerChapter);
        var name = monster.IsBoss ? "boss1" : $"m{look / LooksPerChapter + 1}_{look % LooksPerChapter}";
        height = monster.IsBoss ? 2.5f : 1.8f;
        figure.Data = Skeletons.Get(name);
        // Clears the last monster's scale before the new figure is measured. A figure 3.6 high
        // then gets a scale of 0.5 to stand 1.8 high.
        figure.Object.LocalScale = Vector2.One;
        figure.Object.LocalScale = new Vector2(height / figure.Bounds.Height);
        figure.Play("idle", loop: true);
        body.Squash(new Vector2(1, 0.2f), EntrySeconds);
        moving = body.MoveTo(default, EntrySeconds, new TweenOptions(Ease.OutBack), new Vector2(EntryDistance, 0));
    }

    /// <summary>A hit also ends the entry, so that every blow lands on the monster.</summary>
    public void Flinch()
    {
        var knocked = new Vector2(Chance.Float(-0.14f, 0.14f), 0);
        moving.Cancel();
        moving = body.MoveTo(default, 0.12f, new TweenOptions(Ease.Linear), knocked);
        Tween.Value(figure.Object, 0.7f, 0, 0.06f, flash => figure.Flash = flash);
    }

    public void FoldAway()
    {
        var scale = figure.Object.LocalScale;
        corpse.Data = figure.Data;
        // Ends the folding of an earlier corpse, which would otherwise still be scaling the same
        // object.
        Tween.CancelAll(corpse.Object);
        corpse.Object.ScaleTo(scale with { Y = 0 }, 0.12f, from: scale);
    }
}
