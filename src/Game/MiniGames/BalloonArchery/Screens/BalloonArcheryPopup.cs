/*
 * Shows the balloon game and turns presses into taps. OnPress lets the model decide what was hit
 * and answers with the sound, colour and effect of that kind. Draw passes the model's balloons to
 * PieceViews, which was given ShowBalloon and DressBalloon for its views. At the end OnFinish
 * plays an effect where balloons are left.
 */
using System.Numerics;
using Engine;
using static Game.BalloonArchery;

namespace Game.Screens;

public sealed class BalloonArcheryPopup : MiniGameScreen<BalloonArchery>
{
    private const float LeanDegrees = 5;
    private const float PopScale = 1.25f;

    private static readonly Vector2 Bow = new(-6.2f, -2.3f);

    [Wired]
    private Skeleton archer = null!;

    [Wired]
    private SceneObject arrow = null!;

    [Wired]
    private Template balloon = null!;

    /// <summary>By kind.</summary>
    [Wired]
    private Template[] popEffect = null!;

    [Wired]
    private Template vanishEffect = null!;
    private PieceViews<Balloon, FieldPiece> balloons = null!;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.BalloonArcheryPopup;

    public override void OnInitialize()
    {
        base.OnInitialize();
        balloons = new(balloon, Field.Object, ShowBalloon, DressBalloon);
    }

    protected override BalloonArchery NewModel(Random random) => new(random);

    protected override void OnReady()
    {
        ArcherLook.Dress(archer, ArcherLook.RedClothes);
        archer.Play("aiming", loop: true);
    }

    protected override void OnPress(Vector2 at)
    {
        // Null means that no balloon was in reach; then no arrow flies and only the miss is heard.
        // On a hit the model has already popped the balloon and counted the points.
        if (Model.Tap(at) is not { } hit)
        {
            PlaySound("GameMiss");
            return;
        }
        var (sound, color) = hit.Kind switch
        {
            Kind.Bomb => ("GameBomb", Palette.Health),
            Kind.Gold => ("ItemGetPopup", Palette.Critical),
            _ => ("BoxOpenSFX", Palette.Cream),
        };
        archer.PlayOnce("attack", then: "aiming");
        arrow.Fly(Bow, hit.Position);
        PlaySound(sound);
        // The array needs an entry for every Kind in the order of the enum: gold takes index 3,
        // the bomb 4.
        Field.Play(popEffect[(int)hit.Kind], hit.Position);
        // The format has one part for gains and one for losses: 5 becomes +5 and -3 stays -3.
        // These are the balloon's own points, even if the score stopped at 0 and lost fewer.
        Overlay.ShowText($"{hit.Points:+0;-0}", hit.Position + new Vector2(0, 0.9f), color, fontSize: 40);
        // Only a bomb has negative points, so FlyCoins gets 1 or 5.
        if (hit.Kind == Kind.Bomb)
            Field.Shake(0.2f, 0.12f);
        else
            Overlay.FlyCoins(hit.Points, hit.Position);
    }

    /// <summary>
    /// The model keeps its balloons when it is over. The empty list takes their views away, while
    /// OnFinish still reads the positions for its effects.
    /// </summary>
    protected override void Draw(float seconds) => balloons.Show(Model.IsOver ? [] : Model.Balloons);

    protected override ResultTexts OnFinish(MiniGameResult result)
    {
        PlaySound("Reward");
        foreach (var left in Model.Balloons)
            Field.Play(vanishEffect, left.Position);
        return ResultTexts.Plain();
    }

    /// <summary>
    /// The name is the kind in lower case, so Gold needs the sprite balloon_archery_gold.
    /// </summary>
    private static void DressBalloon(FieldPiece view, Balloon piece) =>
        view.Picture.Sprite = Sprites.Get("balloon_archery_" + piece.Kind.ToString().ToLowerInvariant());

    private static void ShowBalloon(FieldPiece view, Balloon piece)
    {
        // A pop makes the balloon jump to 1.25 times its size and then shrink to nothing, slowly
        // at first: after half of PopSeconds the eased value is 0.25 and the scale 1.25 * 0.75 =
        // 0.94.
        var shrunk = Ease.InQuad.At(piece.SecondsSincePop / PopSeconds);
        view.Object.LocalPosition = piece.Position;
        view.Object.LocalAngle = LeanDegrees * piece.Sway;
        view.Object.LocalScale = new Vector2(piece.IsPopped ? PopScale * (1 - shrunk) : 1);
    }
}
