/*
 * Draws a play of the bird game and passes presses on to its model. OnReady subscribes to the
 * signals of the play's model, from which the sounds and effects of a passed gate and a crash
 * come. Draw then copies the model's distance, height and angle into the scene, and gives the
 * model the visible width in return. Places are counted in field units from the start of the
 * flight, so camera and bird move along by Model.Distance.
 */
using System.Numerics;
using Engine;

namespace Game.Screens;

/// <summary>The camera flies with the bird and the gates stand still, so that trail and feathers stay behind.</summary>
public sealed class BirdFlightPopup : MiniGameScreen<BirdFlight>
{
    private const float BeatSeconds = 0.22f;

    [Wired]
    private FieldPiece bird = null!;

    [Wired]
    private SceneObject[] wing = null!;

    [Wired]
    private Trail trail = null!;

    [Wired]
    private SceneObject weather = null!;

    [Wired]
    private Template gate = null!,
        flapEffect = null!,
        pointEffect = null!,
        hitEffect = null!,
        splashEffect = null!;
    private PieceViews<BirdFlight.Gate, FieldPiece> gates = null!;
    private bool hasSplashed;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.BirdFlightPopup;
    protected override float ResultDelaySeconds => 0.4f;

    private Vector2 BirdPlace => new(Model.Distance + BirdFlight.BirdX, Model.Height);

    public override void OnInitialize()
    {
        base.OnInitialize();
        // Here the gate views get only their place; Draw hands over the list of gates.
        gates = new(gate, Field.Object, (view, piece) => view.Object.LocalPosition = PlaceOf(piece));
    }

    protected override BirdFlight NewModel(Random random) => new(random);

    protected override void OnReady()
    {
        hasSplashed = false;
        trail.Clear();
        Model.Passed.Add(ShowPoint);
        Model.Crashed.Add(ShowCrash);
    }

    protected override void OnPlay()
    {
        Hint.Text = Texts.Get("BirdFlightHint");
        BeatWings();
    }

    protected override void OnPress(Vector2 at)
    {
        // A refused flap must leave the hint standing and make no sound or wingbeat.
        if (!Model.Flap())
            return;
        Hint.Text = "";
        PlaySound("BoxOpenSFX");
        BeatWings();
        Field.Play(flapEffect, BirdPlace);
    }

    protected override void Draw(float seconds)
    {
        var camera = Field.World.Camera;
        // Half the visible width follows from the window's shape: a half height of 5 at an aspect
        // of 1.6 gives 8.
        Model.HalfWidth = camera.HalfHeight * camera.Aspect;
        weather.LocalPosition = Field.LookAt = new Vector2(Model.Distance, 0);
        gates.Show(Model.Gates);
        bird.Object.LocalPosition = BirdPlace;
        bird.Object.LocalAngle = Model.Angle;
        // The splash comes once a play, when the bird has sunk to the ceiling's height mirrored
        // below zero.
        if (hasSplashed || Model.Height > -BirdFlight.Ceiling)
            return;
        hasSplashed = true;
        Field.Play(splashEffect, BirdPlace);
    }

    protected override ResultTexts OnFinish(MiniGameResult result)
    {
        if (result.IsRecord)
            PlaySound("GameJackpot");
        return new ResultTexts(Texts.Get("BirdFlightOver"));
    }

    /// <summary>
    /// A gate's X counts from the distance flown, so it needs the same shift as the bird.
    /// </summary>
    private Vector2 PlaceOf(BirdFlight.Gate piece) => new(Model.Distance + piece.X, piece.GapY);

    private void BeatWings()
    {
        foreach (var each in wing)
        {
            // A flap can come before the last beat ends; two tweens would then pull at the same
            // scale.
            Tween.CancelAll(each);
            var downAndUp = new TweenOptions(Repeats: 1, BackAndForth: true);
            each.ScaleTo(new Vector2(1, -0.7f), BeatSeconds / 2, downAndUp, from: Vector2.One);
        }
    }

    private void ShowPoint(BirdFlight.Gate passed)
    {
        PlaySound("Gold_Goblin_kill");
        PopScore(1.5f);
        Field.Play(pointEffect, PlaceOf(passed));
        gates.ViewOf(passed)?.Picture.FadeTo(0, 0.3f, from: 1);
    }

    private void ShowCrash()
    {
        PlaySound("GameLost");
        Hint.Text = "";
        Field.Play(hitEffect, BirdPlace);
        Tween.Value(bird.Object, 1, 0, 0.25f, flash => bird.Picture.Flash = flash);
    }
}
