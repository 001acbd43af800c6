/*
 * Shows the three-lane goblin defence and turns presses into shots. The model decides a shot at
 * once in Shoot, and OnPress then plays the arrow and either a kill or a block. Draw keeps the
 * walkers' views and the hearts in line with the model, while a crossing walker is reported
 * through the Crossed signal. OnFinish clears the field with effects and picks the closing sound
 * by the lives left.
 */
using System.Numerics;
using Engine;
using static Game.GoblinDefense;

namespace Game.Screens;

public sealed class GoblinDefensePopup : MiniGameScreen<GoblinDefense>
{
    /// <summary>
    /// A walker's own order runs from 0 to 8, three for each lane, so walkers take the orders 10 to
    /// 18.
    /// </summary>
    private const int FirstWalkerOrder = 10;

    private static readonly Vector2 Bow = new(-4.2f, -1.9f);

    [Wired]
    private Skeleton archer = null!,
        companion = null!;

    [Wired]
    private SceneObject arrow = null!;

    [Wired]
    private StockRow hearts = null!;

    [Wired]
    private Template walker = null!,
        hitEffect = null!,
        splinterEffect = null!,
        vanishEffect = null!;
    private PieceViews<Walker, FieldPiece> walkers = null!;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.GoblinDefensePopup;

    public override void OnInitialize()
    {
        base.OnInitialize();
        walkers = new(walker, Field.Object, ShowWalker, DressWalker);
    }

    protected override GoblinDefense NewModel(Random random) => new(random);

    protected override void OnReady()
    {
        ArcherLook.Dress(archer);
        archer.Play("idle", loop: true);
        Model.Crossed.Add(ShowLostLife);
    }

    protected override void OnPress(Vector2 at)
    {
        if (Model.Shoot(at) is not { } hit)
        {
            PlaySound("GameMiss");
            return;
        }
        archer.PlayOnce("attack", then: "idle");
        // Only for show: the hit has already counted, and the effect waits until the arrow
        // arrives.
        arrow.Fly(Bow, at, hit: () => Field.Play(hitEffect, at));
        // Shoot has already taken the hit off, so a shield with 2 hits is blocked the first time
        // and dies the second.
        if (hit.IsDead)
            ShowKill(hit);
        else
            ShowBlock(hit);
    }

    protected override void Draw(float seconds)
    {
        // An empty list takes the walkers off the screen at the end, while the model keeps them
        // for the effects in OnFinish.
        walkers.Show(Model.IsOver ? [] : Model.Walkers);
        hearts.Show(Model.Lives);
    }

    protected override ResultTexts OnFinish(MiniGameResult result)
    {
        PlaySound(Model.Lives > 0 ? "GameJackpot" : "GameLost");
        foreach (var left in Model.Walkers)
            Field.Play(vanishEffect, left.Center);
        return ResultTexts.Plain();
    }

    // A wide screen shows the place where they appear.
    private static void DressWalker(FieldPiece view, Walker piece)
    {
        view.Figure.Data = Skeletons.Get("goblin_defense_" + piece.Kind.Figure);
        view.Figure.Order = FirstWalkerOrder + piece.Order;
        // Matches the steps to the ground covered: a walker at 2.1 whose animation covers 1.4
        // plays it at 1.5 times its speed.
        view.Figure.Speed = piece.Speed / view.Figure.GroundSpeed("walk");
        view.Figure.Play("walk", loop: true);
        view.Object.Pop(0);
    }

    private static void ShowWalker(FieldPiece view, Walker piece)
    {
        view.Object.LocalPosition = piece.Position;
        // A corpse stays opaque for 0.6 of its 0.9 seconds and then fades; at 0.75 seconds it is
        // at half.
        view.Figure.Color = Color.White.Fade(piece.Alpha);
    }

    private void ShowBlock(Walker hit)
    {
        var figure = walkers.ViewOf(hit)!.Figure;
        figure.PlayOnce("beshot", then: "walk");
        PlaySound("HitWood");
        Field.Play(splinterEffect, hit.Center);
    }

    private void ShowKill(Walker hit)
    {
        var figure = walkers.ViewOf(hit)!.Figure;
        // Undoes the walking rate from DressWalker, which would otherwise speed up or slow down
        // the death.
        figure.Speed = 1;
        figure.Play("dead", loop: false);
        PlaySound("Gold_Goblin_kill");
        Field.Play(vanishEffect, hit.Center);
        Overlay.ShowText($"+{hit.Kind.Points}", hit.Center + Vector2.UnitY, Palette.Critical, fontSize: 36);
        Overlay.FlyCoins(hit.Kind.Points, hit.Center);
        if (hit.Kind == Shield)
            companion.PlayOnce("attack", then: "idle");
    }

    private void ShowLostLife(Walker crossed)
    {
        PlaySound("GameBomb");
        Field.Shake(0.2f, 0.1f);
        Field.Play(vanishEffect, crossed.Center);
        // The life is already taken off, so Lives is the index of the heart just lost: going from
        // 3 to 2 pops the third.
        hearts.Object.Children[Model.Lives].Pop(1.5f, 0.4f);
    }
}
