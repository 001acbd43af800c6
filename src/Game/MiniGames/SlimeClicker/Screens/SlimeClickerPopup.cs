/*
 * Shows a slime that is tapped to make it grow. OnPress lets the model judge the tap and plays the
 * feedback for a hit or a miss; if the hit raised the stage, ShowEvolution follows. ShowStage sets
 * the look for the current stage, both at the start and after an evolution. Draw adds only the
 * breathing and the growth bar.
 */
using System.Numerics;
using Engine;

namespace Game.Screens;

public sealed class SlimeClickerPopup : MiniGameScreen<SlimeClicker>
{
    private const float BreathScale = 0.02f;
    private const float BreathSpeed = 2.4f;
    private const int TapDrops = 5;
    private const int EvolutionDrops = 14;

    /// <summary>
    /// Indexed by Model.Stage, so it needs one entry for each stage of the model, in the same
    /// order.
    /// </summary>
    private static readonly (string Term, string Sprite)[] Stages =
    [
        ("SlimeClickerEgg", "slime_clicker_egg"),
        ("SlimeClickerBaby", "slime_clicker_baby"),
        ("SlimeClickerAdult", "slime_clicker_adult"),
        ("SlimeClickerKing", "slime_clicker_king"),
    ];

    [Wired]
    private TapTarget slime = null!;

    [Wired]
    private Particles tapDrops = null!,
        evolutionDrops = null!;

    [Wired]
    private Template ringEffect = null!,
        evolutionEffect = null!;

    [Wired]
    private Onlooker watcher = null!;

    [Wired]
    private Label stageName = null!;

    [Wired]
    private Slider growthBar = null!;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.SlimeClickerPopup;
    protected override string ScoreFormat => "{0}";

    /// <summary>
    /// Rises with the slime: at size 2.2 it is 0.66 above the centre, at 4.2 it is 1.26.
    /// </summary>
    private Vector2 DropsFrom => SlimeClicker.Center + new Vector2(0, 0.3f * Model.Size);

    protected override SlimeClicker NewModel(Random random) => new();

    protected override void OnReady() => ShowStage();

    protected override void OnPress(Vector2 at)
    {
        // Kept from before the tap, because Tap itself may raise the stage. The 40th tap, for one,
        // still earns 1 point and then moves the model to stage 1.
        var stage = Model.Stage;
        if (!Model.Tap(at))
        {
            PlaySound("GameMiss");
            return;
        }
        PlaySound("Touch_to_stat_up");
        slime.Punch(1.15f, 0.18f);
        tapDrops.Emit(TapDrops, DropsFrom);
        Field.Play(ringEffect, at);
        if (Model.Stage > stage)
            ShowEvolution();
    }

    protected override void Draw(float seconds)
    {
        // Width and height change by up to 2% in opposite directions, so the slime keeps roughly
        // its area. One breath takes 2π / 2.4, about 2.6 seconds.
        var breath = BreathScale * (float)Math.Sin(Time.RealNow * BreathSpeed);
        slime.Object.LocalScale = new Vector2(1 + breath, 1 - breath);
        growthBar.Value = Model.Growth;
    }

    protected override ResultTexts OnFinish(MiniGameResult result)
    {
        PlaySound("Reward");
        // Takes the name from the label, which ShowStage last set to the stage reached.
        return ResultTexts.Plain((Texts.Get("SlimeClickerGrown"), stageName.Text));
    }

    private void ShowStage()
    {
        slime.Picture.Sprite = Sprites.Get(Stages[Model.Stage].Sprite);
        slime.PlaceShadow(Model.Size, depth: 0.46f);
        stageName.Text = Texts.Get(Stages[Model.Stage].Term);
    }

    private void ShowEvolution()
    {
        PlaySound("ZirerEvolution");
        // The new sprite and shadow go in first, so that the bounce below already shows the new
        // stage.
        ShowStage();
        Tween.CancelAll(slime.Picture.Object);
        // Scales the picture, since Draw writes the scale of slime.Object itself on each call.
        slime.Picture.Object.ScaleTo(1, 0.45f, new TweenOptions(Ease.OutBounce), from: 0.5f);
        evolutionDrops.Emit(EvolutionDrops, DropsFrom);
        Field.Play(evolutionEffect, DropsFrom);
        stageName.Object.Pop(1.5f);
        watcher.Hop();
    }
}
