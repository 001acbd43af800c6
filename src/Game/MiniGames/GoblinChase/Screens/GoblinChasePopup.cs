/*
 * Shows the endless goblin chase and turns presses into jumps. Draw moves the camera, hero,
 * goblin, rocks and the one road sign to where the model puts them, and picks animations and
 * panels from its state. Landing and catching arrive as signals from within the model's step. When
 * the run ends, OnFinish stages the crash, and from then on Draw leaves the hero's position to the
 * falling tween.
 */
using System.Numerics;
using Engine;

namespace Game.Screens;

public sealed class GoblinChasePopup : MiniGameScreen<GoblinChase>
{
    private const float HeroFromLeft = 3;
    /// <summary>
    /// The model closes the gap by 1.5 a second and catches at 1, so the goblin looks tired for
    /// about the last (4 - 1) / 1.5 = 2 seconds.
    /// </summary>
    private const float TiredGap = 4;
    /// <summary>
    /// The model starts at a speed of 8 and gains 0.15 a second, so the streaks appear after about
    /// 40 seconds.
    /// </summary>
    private const float StreakSpeed = 14;
    private const float HintSeconds = 3;
    private const float CrashFallSeconds = 0.35f;
    private const int SignEvery = 50;
    private const int LastSign = 3000;

    [Wired]
    private FieldPiece hero = null!;

    [Wired]
    private SceneObject heroShadow = null!;

    [Wired]
    private Particles heroDust = null!;

    [Wired]
    private SceneObject dizzyStars = null!;

    [Wired]
    private FieldPiece goblin = null!;

    [Wired]
    private SceneObject sign = null!;

    [Wired]
    private Label signText = null!;

    [Wired]
    private SceneObject weather = null!,
        streaks = null!;

    [Wired]
    private Template rock = null!,
        airJumpEffect = null!,
        vanishEffect = null!,
        coinsEffect = null!,
        crashEffect = null!;

    [Wired]
    private SceneObject gapPanel = null!;

    [Wired]
    private GameFact gap = null!;

    [Wired]
    private SceneObject catchPanel = null!;

    [Wired]
    private GameFact catches = null!;
    private PieceViews<GoblinChase.Rock, FieldPiece> rocks = null!;
    private float hintLeft;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.GoblinChasePopup;
    /// <summary>
    /// Longer than the 0.35 seconds of the fall and the 0.5 seconds of the rock's wobble that
    /// OnFinish starts.
    /// </summary>
    protected override float ResultDelaySeconds => 1;

    public override void OnInitialize()
    {
        base.OnInitialize();
        rocks = new(rock, Field.Object, (view, piece) => view.Object.LocalPosition = new(piece.X, 0), DressRock);
    }

    protected override GoblinChase NewModel(Random random) => new(random);

    protected override void OnReady()
    {
        ArcherLook.Dress(hero.Figure, ArcherLook.RedClothes);
        hero.Figure.Play("idle", loop: true);
        Model.Landed.Add(ShowLanding);
        Model.Caught.Add(ShowCatch);
    }

    protected override void OnPlay()
    {
        hero.Figure.Play("run", loop: true);
        Hint.Text = Texts.Get("GoblinChaseHint");
        hintLeft = HintSeconds;
    }

    protected override void OnPress(Vector2 at)
    {
        // Refused once both jumps are used; then there is neither sound nor squash.
        if (!Model.Jump())
            return;
        PlaySound("BoxOpenSFX");
        hero.Object.Squash(new Vector2(0.9f, 1.12f));
        // Jump has already counted this one, so 1 means a jump from the ground and 2 one in the
        // air.
        if (Model.Jumps == 1)
            hero.Figure.Play("jump", loop: false);
        else
            Field.Play(airJumpEffect, Model.Hero);
    }

    protected override void Draw(float seconds)
    {
        if ((hintLeft -= seconds) <= 0)
            Hint.Text = "";
        DrawRoad(Model.Hero.X);
        // After the crash, writing the model's position here would undo the tween from FallDown.
        if (!Model.IsOver)
            hero.Object.LocalPosition = Model.Hero;
        heroShadow.LocalPosition = Model.Hero with { Y = 0 };
        heroDust.Object.SetActive(IsPlaying && Model.Jumps == 0);
        dizzyStars.SetActive(Model.IsOver);
        goblin.Object.LocalPosition = new Vector2(Model.Hero.X + Model.Gap, 0);
        // The end of the run comes first, so a goblin who was nearly caught still gets the
        // "doridori" loop.
        var gait =
            Model.IsOver ? "doridori"
            : Model.Gap < TiredGap ? "tired"
            : "run";
        goblin.Figure.Loop(gait);
        gapPanel.SetActive(IsPlaying);
        gap.Value.Number("{0:1} m", Model.Gap);
        catchPanel.SetActive(Model.Catches > 0);
        catches.Value.Number("x{0}", Model.Catches);
    }

    protected override ResultTexts OnFinish(MiniGameResult result)
    {
        PlaySound("GameLost");
        hero.Figure.Play("idle", loop: true);
        FallDown();
        Field.Shake(0.3f, 0.4f);
        Field.Play(crashEffect, Model.Hero + new Vector2(0.4f, 0.7f));
        // The model ends the run only after setting Obstacle, so it is not null here. The rock may
        // have no view, in which case the wobble is skipped.
        rocks.ViewOf(Model.Obstacle!)?.Object.TurnTo(0, 0.5f, new TweenOptions(Ease.OutBounce), from: -6);
        return ResultTexts.Plain(
            (Texts.Get("GoblinChaseGoblinsCaught"), Texts.Format("GoblinChaseTimes", Model.Catches)),
            (Texts.Get("GameScore"), NumberText.Full(result.Points))
        );
    }

    private static void DressRock(FieldPiece view, GoblinChase.Rock piece) =>
        view.Picture.Sprite = Sprites.Get(piece.IsTall ? "goblin_chase_rock_tall" : "goblin_chase_rock_low");

    // Signs stand further apart than the screen is wide, so one serves for all.
    private void DrawRoad(float heroX)
    {
        var camera = Field.World.Camera;
        // Half the view's width is HalfHeight times the aspect. With 5 and 1.6 that is 8, so the
        // camera looks at heroX + 5 and the left edge lies 3 behind the hero.
        Field.LookAt = Field.LookAt with { X = heroX + camera.HalfHeight * camera.Aspect - HeroFromLeft };
        weather.LocalPosition = Field.LookAt;
        streaks.SetActive(IsPlaying && Model.Speed >= StreakSpeed);
        rocks.Show(Model.Rocks);
        // Moves the sign on only once it is 6 metres behind the hero, past the left edge. At 56
        // metres it still stands at 50, just beyond that it jumps to 100. The clamp keeps it at 50
        // at the start and at 3000 from there on.
        var metres = Math.Clamp(MathF.Ceiling((heroX - 2 * HeroFromLeft) / SignEvery) * SignEvery, SignEvery, LastSign);
        sign.LocalPosition = sign.LocalPosition with { X = metres };
        signText.Number("{0}m", metres);
    }

    // Or a hero who crashed in a jump would stand in the air.
    private void FallDown()
    {
        var ground = Model.Hero with { Y = Model.RestingHeight };
        hero.Object.MoveTo(ground, CrashFallSeconds, new TweenOptions(Ease.InQuad), from: Model.Hero);
    }

    private void ShowLanding()
    {
        // The jump animation doesn't loop, so running has to be started again.
        hero.Figure.Play("run", loop: true);
        hero.Object.Squash(new Vector2(1.15f, 0.85f), 0.15f);
    }

    private void ShowCatch()
    {
        // The model has already set Gap to the next goblin's lead when this signal arrives, 30
        // after the first catch. The place is therefore taken from the hero, 2 metres ahead of
        // him.
        var at = Model.Hero with { Y = 0.8f } + new Vector2(2, 0);
        PlaySound("GameJackpot");
        Field.Shake(0.25f, 0.3f);
        Field.Play(vanishEffect, at);
        Field.Play(coinsEffect, at);
        Overlay.FlyCoins(10, at);
        Banner.Show(Texts.Format("GoblinChaseJackpot", Model.Catches));
        catches.Value.Object.Pop(1.6f);
    }
}
