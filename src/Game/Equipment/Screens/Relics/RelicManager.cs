/*
 * Runs the cube that opens relic offers. A tap goes through SummonRelic, which starts
 * OpenWhileWanted unless it is already running; that deals an offer, plays the opening, and then
 * either opens the offer panel or, in automatic mode, keeps the best card and goes round again.
 * When the player keeps a card by hand, the panel raises Kept, and OnKeptByHand starts the next
 * round if the mode is still on. The mode has no field of its own: it is the active state of the
 * check mark.
 */
using System.Numerics;
using Engine;
using Game.Battle;

namespace Game.Screens;

/// <summary>
/// The relic cube on the battle screen. A tap opens it; in the automatic mode it keeps the best card and opens again
/// until the charges are spent.
/// </summary>
public sealed class RelicManager : Component
{
    private const int FirstQuest = 51;
    private const float SqueezeSeconds = 0.15f;
    private const float HopSeconds = 0.3f;
    private const float SparkSeconds = 0.15f;
    private const float AutoPauseSeconds = 0.3f;

    private static readonly Vector2 Hop = new(0, 16);
    private static readonly Color PlainSparks = Color.Parse("#00FFF2");
    /// <summary>
    /// Goes out and returns, so callers pass half of the whole time: the squeeze takes 0.075 s in
    /// and 0.075 s back, which fills its 0.15 s delay.
    /// </summary>
    private static readonly TweenOptions ThereAndBack = new(Ease.OutQuad, Clock.Real, Repeats: 1, BackAndForth: true);

    [Wired]
    private SceneObject controls = null!;

    [Wired]
    private Image cube = null!;

    [Wired]
    private SceneObject glow = null!;

    [Wired]
    private Particles sparks = null!;

    [Wired]
    private Label charges = null!,
        cubeLevel = null!;

    [Wired]
    private Slider levelBar = null!;

    [Wired]
    private SceneObject autoCheck = null!,
        autoLock = null!;

    [Wired]
    private RelicOfferPanel relicOffer = null!;

    /// <summary>
    /// Guards against a second loop: a tap while this runs does nothing.
    /// </summary>
    private Running opening;

    private bool IsAuto
    {
        get => autoCheck.ActiveSelf;
        set => autoCheck.SetActive(value);
    }

    public override void OnWake()
    {
        base.OnWake();
        var data = DB_PlayerGameData.Ins;
        Items.Watch(MoneyVisualType.RelicCost, Redraw, this);
        data.nowQuestNum.reporter.Add(_ => Redraw(), this);
        GlobalEventModule.AddEvent(StageEvent.ModeChanged, Redraw, this);
        Texts.Changed.Add(Redraw, this);
        relicOffer.Kept.Add(OnKeptByHand, this);
        Run(async ct =>
        {
            await Frames.Next(ct); // the stage and the quest line start after the interface
            Redraw();
            // An offer still pending from earlier is shown without playing the opening again.
            if (Relics.HasOffer)
                relicOffer.Open();
        });
    }

    public void SummonRelic()
    {
        if (!Relics.CanOpen)
            Refusal.Show(Texts.Get("RelicNoCharge"));
        else if (!opening.IsRunning)
            opening = Run(OpenWhileWanted);
    }

    /// <summary>
    /// Only flips the mode. Switching it on waits for the next tap or kept card, and switching it
    /// off stops a running loop at its next look at IsAuto.
    /// </summary>
    public void SwitchAuto()
    {
        Input.IgnoreSecondPress(); // that of a double click would undo the first
        if (Relics.IsAutoOpen)
            IsAuto = !IsAuto;
        else
            Refusal.Show(Texts.Get("RelicAutoUnlock"));
    }

    private static void Play(string sound) => SoundManager.Instance.Play(sound, Define.Sound.BattleEffect);

    private void OnKeptByHand()
    {
        Redraw();
        // Drops the mode when nothing can be opened; otherwise SummonRelic would answer a kept
        // card with a refusal.
        IsAuto &= Relics.CanOpen;
        if (IsAuto)
            SummonRelic();
    }

    private async Task OpenWhileWanted(CancellationToken ct)
    {
        while (Relics.Deal())
        {
            await PlayOpening(IsAuto ? BaseRelicInfo.ColorOf(Relics.Offered(Relics.BestCard)) : PlainSparks, ct);
            // Asked again because the player may have flipped the mode during the 0.6 s of the
            // opening.
            if (!IsAuto)
            {
                // If the cube was hidden meanwhile, the panel stays shut and the offer waits for
                // the next tap.
                if (Relics.HasOffer && controls.ActiveSelf)
                    relicOffer.Open();
                return;
            }
            // This does not pass through the panel, so Kept is not raised and the redraw has to
            // follow here.
            Relics.Keep(Relics.BestCard);
            Redraw();
            await Frames.Delay(Clock.Real, AutoPauseSeconds, ct);
            await Frames.Until(() => controls.ActiveSelf, ct); // a raid hides the cube, which then goes on
            // The mode may have been switched off during the waits, and then no further offer may
            // be dealt.
            if (!IsAuto)
                return;
        }
        IsAuto = false;
    }

    private async Task PlayOpening(Color sparkColor, CancellationToken ct)
    {
        Play("SFX/RelicTouch");
        cube.Object.ScaleTo(0.85f, SqueezeSeconds / 2, ThereAndBack);
        await Frames.Delay(Clock.Real, SqueezeSeconds, ct);

        Play("SFX/RelicOpen");
        cube.Sprite = Sprites.Get("cube_open");
        var box = cube.Object.Get<Box>()!;
        Tween.Value(Object, box.Place, box.Place + Hop, HopSeconds / 2, place => box.Place = place, ThereAndBack);
        await Frames.Delay(Clock.Real, HopSeconds, ct);

        Play("SFX/RelicGet");
        sparks.Color = sparkColor;
        if (!PopupManager.IsAnyOpen)
            sparks.Play();
        await Frames.Delay(Clock.Real, SparkSeconds, ct);
        cube.Sprite = Sprites.Get("cube_shut");
    }

    private void Redraw()
    {
        // OpenWhileWanted waits for this same active state, so the redraw on ModeChanged is also
        // what lets the loop go on after a raid.
        controls.SetActive(Unlocks.HasReached(FirstQuest) && !StageManager.Instance.IsInRaid);
        glow.SetActive(Relics.CanOpen);
        charges.Text = ItemTexts.Held(MoneyVisualType.RelicCost);
        cubeLevel.Text = LevelText.Of(Relics.CubeLevel + 1);
        levelBar.Value = Relics.LevelProgress;
        autoLock.SetActive(!Relics.IsAutoOpen);
    }
}
