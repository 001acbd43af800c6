/*
 * Draws the holes of a goblin catch round and animates what appears in them. Draw only places and
 * rocks the holes; targets come and go through Grow, which scales the root of a hole's view. The
 * model's signals start that growth or shrinking when a target appears or escapes, while OnPress
 * handles a catch from the result of Tap.
 */
using System.Numerics;
using Engine;
using static Game.GoblinCatch;

namespace Game.Screens;

public sealed class GoblinCatchPopup : MiniGameScreen<GoblinCatch>
{
    private const int GoblinLooks = 3;
    private const float RockDegrees = 4;

    [Wired]
    private Template hole = null!,
        catchEffect = null!,
        goldenEffect = null!,
        bombEffect = null!,
        vanishEffect = null!;
    private PieceViews<Burrow, FieldPiece> holes = null!;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.GoblinCatchPopup;

    public override void OnInitialize()
    {
        base.OnInitialize();
        holes = new(hole, Field.Object, ShowHole, (view, _) => Grow(view, 0, 0, Ease.Linear));
    }

    protected override GoblinCatch NewModel(Random random) => new(random);

    protected override void OnReady()
    {
        Model.Appeared.Add(ShowTarget);
        Model.Escaped.Add(left => Grow(holes.ViewOf(left)!, 0, 0.15f, Ease.InQuad));
    }

    protected override void OnPress(Vector2 at)
    {
        // Tap returns null when no target is within reach, which counts as a miss. It has emptied
        // the hole by the time it returns, so the code below uses the returned target, not
        // hit.Target.
        if (Model.Tap(at) is not var (hit, target))
        {
            PlaySound("GameMiss");
            return;
        }
        var (sound, effect, color) = target switch
        {
            Target.Bomb => ("GameBomb", bombEffect, Palette.Health),
            Target.Golden => ("ItemGetPopup", goldenEffect, Palette.Critical),
            _ => ("Gold_Goblin_kill", catchEffect, Palette.Cream),
        };
        Grow(holes.ViewOf(hit)!, 0, 0.12f, Ease.InBack);
        PlaySound(sound);
        Field.Play(effect, hit.Center);
        // The format writes the sign for gains too: +5 for golden, -3 for a bomb.
        Overlay.ShowText($"{PointsOf(target):+0;-0}", hit.Center + new Vector2(0, 0.7f), color, fontSize: 40);
        if (target == Target.Bomb)
            Field.Shake(0.2f, 0.1f);
        else
            Overlay.FlyCoins(PointsOf(target), hit.Center);
    }

    protected override void Draw(float seconds) => holes.Show(Model.Holes);

    protected override ResultTexts OnFinish(MiniGameResult result)
    {
        PlaySound("Reward");
        // Targets still up when the round ends get no Escaped signal, so they are cleared away
        // here.
        foreach (var left in Model.Holes.Where(each => each.Target != Target.None))
        {
            Grow(holes.ViewOf(left)!, 0, 0, Ease.Linear);
            Field.Play(vanishEffect, left.Center);
        }
        return ResultTexts.Plain();
    }

    /// <summary>The point in the earth that a target grows from.</summary>
    private static SceneObject RootOf(FieldPiece view) => view.Picture.Object.Parent!;

    private static void Grow(FieldPiece view, float to, float seconds, Ease ease, float? from = null)
    {
        // A hole can be refilled while its last target still shrinks; without the cancel, both
        // tweens would drive the same scale.
        Tween.CancelAll(RootOf(view));
        RootOf(view).ScaleTo(to, seconds, new TweenOptions(ease), from);
    }

    private static void ShowHole(FieldPiece view, Burrow piece)
    {
        view.Object.LocalPosition = piece.Position;
        // Swings up to 4 degrees either way. X shifts the phase, so holes of one column rock
        // together and the columns differ.
        RootOf(view).LocalAngle = RockDegrees * (float)Math.Sin(7 * Time.RealNow + piece.Position.X);
    }

    private void ShowTarget(Burrow filled)
    {
        var look = filled.Target switch
        {
            Target.Bomb => "bomb",
            Target.Golden => "golden",
            _ => "goblin" + Chance.Int(1, GoblinLooks + 1),
        };
        // The sprite changes before the growth starts from zero, so the new target is never shown
        // at the old one's size.
        var view = holes.ViewOf(filled)!;
        view.Picture.Sprite = Sprites.Get("goblin_catch_" + look);
        Grow(view, 1, 0.18f, Ease.OutBack, from: 0);
    }
}
