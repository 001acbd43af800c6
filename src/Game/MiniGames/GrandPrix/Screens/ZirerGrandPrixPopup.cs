/*
 * Runs the race's screen from the bet to the result. OnReady offers the lanes, Choose stores the
 * pick and starts the game, and presses during the race become cheers. Draw reads the model for
 * camera, racers and bars, while the spurt, the photo finish and the crossings arrive as signals
 * from it. The racer and odds arrays are indexed by lane, not by place. PickView needs a pick, so
 * code that can run before the choice must not use it.
 */
using System.Numerics;
using Engine;
using static Game.Screens.GameColors;

namespace Game.Screens;

public sealed class ZirerGrandPrixPopup : MiniGameScreen<GrandPrix>
{
    private const float CameraLead = 1.2f;
    private const float RoomBeforeStart = 3;
    private const float RoomAfterFinish = 4.5f;

    /// <summary>The share of its way that the camera has left after a sixtieth of a second.</summary>
    private const float CameraLag = 0.92f;

    [Wired]
    private RacerView[] racer = null!;

    [Wired]
    private SceneObject choice = null!;

    [Wired]
    private Label[] odds = null!;

    [Wired]
    private Label rewardNote = null!;

    [Wired]
    private GameFact livePlace = null!,
        record = null!;

    [Wired]
    private SceneObject cheerPanel = null!;

    [Wired]
    private GameFeverBar cheerBar = null!;

    [Wired]
    private SceneObject news = null!;

    [Wired]
    private Label newsText = null!;

    [Wired]
    private Panel cameraFlash = null!;

    [Wired]
    private Particles finishConfetti = null!,
        confettiRain = null!;

    [Wired]
    private Template cheerEffect = null!;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.ZirerGrandPrixPopup;
    protected override bool HasReadyWindow => false;
    protected override float ResultDelaySeconds => 1.2f;

    /// <summary>
    /// Throws while nothing is picked.
    /// </summary>
    private RacerView PickView => racer[Model.Pick!.Lane];

    private float CameraTarget
    {
        get
        {
            var halfWidth = Field.World.Camera.HalfHeight * Field.World.Camera.Aspect;
            var last = GrandPrix.TrackLength + RoomAfterFinish - halfWidth;
            // Keeps the view between 3 before the start and 4.5 past the finish. With a half width
            // of 8 the centre stays between 5 and 28.5. If the view is wider than that whole
            // stretch, the left limit wins.
            return Math.Max(halfWidth - RoomBeforeStart, Math.Min(Model.Order[0].X + CameraLead, last));
        }
    }

    public void Choose(int lane)
    {
        // Set before the start, because OnPlay dresses and announces the pick.
        Model.Pick = Model.Racers[lane];
        StartGame();
    }

    protected override GrandPrix NewModel(Random random) => new(random);

    protected override void OnReady()
    {
        ShowChoice(true);
        // Jumps straight to the start; Draw would glide there from wherever the camera was.
        Field.LookAt = Field.LookAt with { X = CameraTarget };
        record.ShowBest(Info);
        rewardNote.Text = MiniGameRecords.PaysGoldNow(Info)
            ? Texts.Get("GrandPrixRewardWaiting")
            : Phrases.Sentences(Texts.Get("GameRewardTaken"), Texts.Get("GameRewardTakenTip"));
        // Each lane is dressed as not picked, so that no golden pennant stays from an earlier
        // choice.
        foreach (var each in Model.Racers)
        {
            racer[each.Lane].Dress(isPick: false);
            odds[each.Lane].Text = Texts.Format("GrandPrixOdds", each.Odds);
            odds[each.Lane].Color = each.Odds switch
            {
                >= 6 => new Color(1, 0.45f, 0.35f),
                >= 4 => new Color(1, 0.85f, 0.4f),
                _ => Color.White,
            };
        }
        // The signals belong to this model, so a new model needs its handlers added anew.
        Model.SpurtBegan.Add(ShowSpurt);
        Model.PhotoFinishBegan.Add(ShowPhotoFinish);
        Model.Crossed.Add(ShowCrossing);
    }

    protected override void OnPlay()
    {
        // Must come before the announcement, since it hides the news.
        ShowChoice(false);
        PlaySound("BoxOpenSFX");
        PickView.Dress(isPick: true);
        Announce(Texts.Format("GrandPrixPicked", PickView.RacerName), Palette.Cream);
    }

    protected override void OnPress(Vector2 at)
    {
        // Once the pick has crossed the line a press does nothing, not even make a sound.
        if (!Model.Cheer())
            return;
        PlaySound("ButtonClick");
        PickView.Stretch();
        Field.Play(cheerEffect, PickView.Middle);
    }

    protected override void Draw(float seconds)
    {
        // The target is the first argument, so the power is the share of the way still left. It
        // gives the same glide at any frame rate: 0.92 after a sixtieth of a second, about 0.85
        // after a thirtieth, just as after two sixtieths.
        var x = float.Lerp(CameraTarget, Field.LookAt.X, MathF.Pow(CameraLag, 60 * seconds));
        Field.LookAt = Field.LookAt with { X = x };
        for (var lane = 0; lane < racer.Length; lane++)
            racer[lane].Show(Model, Model.Racers[lane]);
        // The racers and the camera are drawn during the choice too, but what follows needs a
        // pick.
        if (Model.Pick == null)
            return;
        // Held full throughout a spurt, whatever the meter's fill is.
        cheerBar.Show(Model.Spurt.IsActive ? 1 : Model.Spurt.Fill, Model.Spurt.IsActive);
        livePlace.Show(PickView.RacerName, Texts.Get("GrandPrixRank" + Model.Place));
        livePlace.Value.Color = Model.Place == 1 ? Golden : Color.White;
    }

    protected override ResultTexts OnFinish(MiniGameResult result)
    {
        var (place, name) = (Model.Place, PickView.RacerName);
        PlaySound(
            place == 1 ? "GameJackpot"
            : place == 2 ? "ItemGetPopup"
            : "GameLost"
        );
        record.ShowBest(Info);
        // Hides the last race news first. Only first and second place bring the line back with
        // their own text.
        news.SetActive(false);
        cheerPanel.SetActive(false);
        if (place == 1)
            Announce(Texts.Format("GrandPrixWon", Model.Pick!.Odds), Golden);
        else if (place == 2)
            Announce(Texts.Get("GrandPrixSecond"), Orange);
        // Racers that never crossed are listed too, placed by the distance they had reached.
        var facts = Model.Order.Select((each, i) => (PlaceName(i + 1), NameInResult(each))).ToList();
        if (Model.CheerPoints > 0)
            facts.Add((Texts.Get("GrandPrixCheers"), $"+{Model.CheerPoints}"));
        var title =
            place == 1 ? Texts.Format("GrandPrixWinner", name, Model.Pick!.Odds) : $"{PlaceName(place)}  {name}";
        return new ResultTexts(title, [.. facts]);
    }

    private static string PlaceName(int place) => Texts.Get("GrandPrixPlace" + place);

    private string NameInResult(GrandPrix.Racer each) =>
        each == Model.Pick ? Texts.Format("GrandPrixMyPick", PickView.RacerName) : racer[each.Lane].RacerName;

    private void ShowChoice(bool on)
    {
        choice.SetActive(on);
        livePlace.Object.SetActive(!on);
        cheerPanel.SetActive(!on);
        // Hidden in both cases, as news appears only through Announce.
        news.SetActive(false);
    }

    private void Announce(string text, Color color)
    {
        news.SetActive(true);
        newsText.Text = text;
        newsText.Color = color;
        newsText.Object.Pop(1.9f, 0.4f);
    }

    private void ShowSpurt()
    {
        PlaySound("Reward");
        Announce(Texts.Format("GrandPrixRunsWild", PickView.RacerName), Golden);
    }

    private void ShowPhotoFinish()
    {
        cameraFlash.Color = Color.White.Fade(0.85f);
        cameraFlash.FadeTo(0, 0.15f);
        Announce(Texts.Get("GrandPrixPhotoFinish"), Orange);
    }

    private void ShowCrossing(GrandPrix.Racer finisher)
    {
        // The model sorts before it signals, so Order[0] is already the winner here. The signal
        // comes for later finishers too, even in the same step, and they get no confetti.
        if (finisher != Model.Order[0])
            return;
        finishConfetti.Play();
        if (finisher == Model.Pick)
            confettiRain.Play();
    }
}
