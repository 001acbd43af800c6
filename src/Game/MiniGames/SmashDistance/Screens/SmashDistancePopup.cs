/*
 * Shows the throw of a chestnut, from the two gauges to the end of its flight. OnPress passes taps
 * to the model, which moves through its phases, and Draw decides from the current phase which
 * parts of the scene are visible. The blow, the bounces and the kicks come as signals subscribed
 * in OnReady, and each starts its own effect. Positions are read from Model.Flight and never
 * changed here.
 */
using System.Numerics;
using Engine;
using Obstacle = Game.SmashFlight.Obstacle;
using Phase = Game.SmashDistance.Phase;

namespace Game.Screens;

public sealed class SmashDistancePopup : MiniGameScreen<SmashDistance>
{
    [Wired]
    private SmashScenery scenery = null!;

    [Wired]
    private Skeleton hero = null!;

    [Wired]
    private FieldPiece chestnut = null!;

    [Wired]
    private SceneObject chestnutShadow = null!,
        wake = null!,
        perfectWake = null!,
        dizzyStars = null!,
        aim = null!,
        aimArrow = null!;

    /// <summary>Its children are the looks, by kind.</summary>
    [Wired]
    private Template obstacle = null!;

    /// <summary>By kind.</summary>
    [Wired]
    private Template[] kickEffect = null!;

    [Wired]
    private Template blowEffect = null!,
        bounceEffect = null!;

    [Wired]
    private SceneObject powerPanel = null!;

    [Wired]
    private Slider powerBar = null!;

    [Wired]
    private Label powerText = null!;

    [Wired]
    private SceneObject powerHint = null!;
    private PieceViews<Obstacle, FieldPiece> obstacles = null!;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.SmashDistancePopup;

    public override void OnInitialize()
    {
        base.OnInitialize();
        // The first function places a view at its obstacle; Dress prepares the view's look for
        // that obstacle's kind.
        obstacles = new(obstacle, Field.Object, (view, piece) => view.Object.LocalPosition = piece.Position, Dress);
    }

    protected override SmashDistance NewModel(Random random) => new(random);

    protected override void OnReady()
    {
        scenery.ZoomIn();
        hero.Data = Skeletons.Get(ArcherLook.IsMale ? "batter_male" : "batter_female");
        hero.Play("aiming", loop: true);
        // Undoes the dizzy sprite that ShowBlow puts on during a game.
        chestnut.Picture.Sprite = Sprites.Get("smash_distance_burr");
        Model.Launched.Add(ShowBlow);
        Model.Flight.Bounced.Add(ShowBounce);
        Model.Flight.Kicked.Add(ShowKick);
    }

    protected override void OnPlay() => Hint.Text = Texts.Get("SmashAngleHint");

    protected override void OnPress(Vector2 at)
    {
        // The model takes just two taps, one for the angle and one for the power. Later ones
        // return false and leave the hint and sounds alone.
        if (!Model.Tap())
            return;
        Hint.Text = "";
        PlaySound("BoxShakeSFX");
        // After the first tap the phase is Power, so only the second tap goes on to the swing.
        if (Model.Now != Phase.Swing)
            return;
        hero.PlayOnce("swing", then: "aiming");
        // Can be judged already, before the launch, because the power no longer changes once the
        // swing begins.
        if (!Model.IsPerfect)
            return;
        PlaySound("GameJackpot");
        Banner.Show(Texts.Get("SmashPerfect"));
    }

    protected override void Draw(float seconds)
    {
        var flight = Model.Flight;
        var isFlying = Model.Now == Phase.Flight;
        scenery.Follow(flight, seconds);
        obstacles.Show(isFlying ? flight.Obstacles : []); // the angle is chosen over an empty field
        chestnut.Object.LocalPosition = flight.Position;
        chestnut.Picture.Object.LocalAngle = flight.Angle;
        // The shadow stays on the ground below the chestnut, whatever its height.
        chestnutShadow.LocalPosition = flight.Position with { Y = 0 };
        wake.SetActive(isFlying);
        perfectWake.SetActive(Model.IsPerfect);
        // The test for exactly zero works because SmashFlight sets the speed to 0 when a roll runs
        // out. The stars then show while the rest time passes, before the flight ends.
        dizzyStars.SetActive(isFlying && flight.Velocity == Vector2.Zero);
        aim.SetActive(IsPlaying && !isFlying);
        aimArrow.LocalAngle = Model.Angle;
        // The pattern covers both phases before && applies, so the panel needs IsPlaying in either
        // one. It stays up through the swing to show the power that was reached.
        powerPanel.SetActive(IsPlaying && Model.Now is Phase.Power or Phase.Swing);
        powerHint.SetActive(Model.Now == Phase.Power);
        powerBar.Value = Model.Power / 100;
        powerText.Number("{0}%", MathF.Round(Model.Power));
    }

    protected override ResultTexts OnFinish(MiniGameResult result)
    {
        PlaySound(
            result.IsRecord ? "Reward"
            : result.Gold > 0 ? "ItemGetPopup"
            : "GameLost"
        );
        var title = Texts.Get(Model.IsPerfect ? "SmashPerfect" : "GameResult");
        return new ResultTexts(title, (Texts.Get("GameScore"), NumberText.Full(result.Points)));
    }

    private static void Dress(FieldPiece view, Obstacle piece)
    {
        view.Object.Pop(0, 0.3f);
        // Children must stand in the order of the Kind enum: 0 for JumpPad, 1 for Booster, 2 for
        // Bird.
        foreach (var look in view.Object.Children)
            look.SetActive(look.Index == (int)piece.Kind);
    }

    private void ShowBlow()
    {
        PlaySound("Gold_Goblin_kill");
        Field.Shake(0.3f, 0.5f);
        Field.Play(blowEffect, Model.Flight.Position);
        chestnut.Picture.Sprite = Sprites.Get("smash_distance_burr_dizzy");
    }

    private void ShowBounce()
    {
        PlaySound("BoxShakeSFX");
        Field.Shake(0.15f, 0.25f);
        // The chestnut's centre is held 0.5 above the ground at a bounce, so the effect is lowered
        // to 0.1.
        Field.Play(bounceEffect, Model.Flight.Position with { Y = 0.1f });
        chestnut.Object.Squash(new Vector2(1.3f, 0.7f));
    }

    private void ShowKick(Obstacle used)
    {
        PlaySound("BoxOpenSFX");
        Field.Shake(0.2f, 0.35f);
        Field.Play(kickEffect[(int)used.Kind], used.Position);
        // A used obstacle stays in the model's list, so its view is shrunk to nothing here. A
        // missing view is skipped.
        obstacles.ViewOf(used)?.Object.ScaleTo(0, 0.35f, new TweenOptions(Ease.InQuad));
    }
}
