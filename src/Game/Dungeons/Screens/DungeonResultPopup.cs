/*
 * Presents a finished run and decides what follows: a retry, the next floor, or an automatic start
 * of the next floor after a countdown. OnShow fills the labels from Args and sets the buttons,
 * then SetAutoTry starts CountDown if the mode is on and a next floor is offered. Retry,
 * TryNextFloor, OnHide and the toggle go through StopCountdown first, so a new countdown never
 * runs beside an old one. The mode itself is kept in Dungeons.TriesNextFloor and so carries over
 * from one result to the next.
 */
using Engine;
using Game.Battle;
using static Game.Define.Tutorial;

namespace Game.Screens;

/// <summary>Shows a <see cref="DungeonResult"/> that has been paid, and leads on to the next run.</summary>
public sealed class DungeonResultPopup : PopupWithArgs<DungeonResult>
{
    private const int CountdownSeconds = 3;
    private const int MaxReadingSeconds = 60;

    private static readonly GuideRow[] Hidden =
    [
        new([ClearInfiltration], Done: true, () => Guide.Ping(GuideTarget.CloseButton)),
        new([ClearFront, ClearFront2, ClearBounty, ClearAncientMine], Done: true, Guide.ClaimOnReturn),
    ];

    [Wired]
    private Label dungeonName = null!,
        currentKills = null!,
        bestKills = null!,
        countdownText = null!;

    [Wired]
    private SceneObject recordNote = null!;

    [Wired]
    private RewardRow rewards = null!;

    [Wired]
    private Price keysLeft = null!;

    [Wired]
    private PushButton exitButton = null!,
        retryButton = null!,
        nextButton = null!;

    [Wired]
    private Toggle autoTry = null!;

    [Wired]
    private Particles confetti = null!;

    private Running countdown;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.DungeonResultPopup;
    public override PopupOpenMode OpenMode => PopupOpenMode.Overlay;

    public override void OnInitialize() => autoTry.Changed.Add(SetAutoTry, this);

    public override void OnShow()
    {
        ShowResult();
        retryButton.Object.SetActive(Args.OffersRetry);
        nextButton.Object.SetActive(Args.OffersNextFloor);
        retryButton.LooksOff = nextButton.LooksOff = !Args.Dungeon.Price.CanPay;
        // Floors count from 0 but are named from 1, hence 2 for the next one: after Floor 4, the
        // fifth, the button names floor 6.
        nextButton.Words.Text = Texts.Format("ChallengeFloor", Args.Floor + 2);
        autoTry.Object.SetActive(Args.OffersNextFloor);
        autoTry.SetQuietly(Dungeons.TriesNextFloor);
        // Called directly because the countdown has to start on each showing, even when the toggle
        // already stood at this value.
        SetAutoTry(Dungeons.TriesNextFloor);
        var isFirstResult = !QuestManager.Instance.IsClaiming; // later the claim waits for the player's return
        Guide.React([
            new([ClearInfiltration, ClearFront, ClearFront2, ClearAncientMine], true, () => Guide.Ping(exitButton)),
            new([ClearBounty], true, () => Guide.Ping(Args.OffersRetry && isFirstResult ? retryButton : exitButton)),
        ]);
    }

    public override void OnHide()
    {
        StopCountdown();
        Guide.React(Hidden);
    }

    public void Retry()
    {
        StopCountdown();
        DungeonBattle.Enter(Args.Dungeon, Args.Floor);
    }

    public void TryNextFloor()
    {
        // When CountDown makes this call, it stops the very run it is in. Nothing is awaited after
        // that, so the method still finishes.
        StopCountdown();
        // A run that cannot start closes the popup, which also ends an automatic series. Retry
        // ignores the same answer and stays open.
        if (!DungeonBattle.Enter(Args.Dungeon, Args.Floor + 1))
            HidePopup();
    }

    private void ShowResult()
    {
        dungeonName.Text = Args.Dungeon.Title(Args.Floor);
        dungeonName.Object.SetActive(Args.Kills == null);
        currentKills.Object.SetActive(Args.Kills != null);
        bestKills.Object.SetActive(Args.Kills != null);
        recordNote.SetActive(Args.IsRecord);
        // The pattern matches only when Kills is not null, so a dungeon without a kill count
        // leaves both hidden labels alone.
        if (Args.Kills is var (now, best))
        {
            currentKills.Text = Phrases.Labelled(Texts.Get("NowRecord"), Texts.Format("RecordKills", now));
            bestKills.Text = Phrases.Labelled(Texts.Get("BestRecord"), Texts.Format("RecordKills", best));
        }
        keysLeft.ShowAgainstHeld(Args.Dungeon.Price);
        // The cap is applied before the cast, as a large amount may not fit an int: 3 pieces give
        // 3 particles, 2,500 give 10.
        foreach (var slot in rewards.Show(Args.Rewards))
            UIVfxManager.Instance.PlayParticles(slot.Shown.Type, (int)Math.Min(slot.Shown.Amount, 10), slot.Object);
        if (Args.Rewards.Count == 0)
            return;
        confetti.Play();
        SoundManager.PlayInterface("SFX/Reward");
    }

    private void SetAutoTry(bool isOn)
    {
        Dungeons.TriesNextFloor = isOn;
        StopCountdown();
        // Without a next floor the choice is still stored above, but nothing counts down.
        if (isOn && Args.OffersNextFloor)
            countdown = Run(CountDown);
    }

    private void StopCountdown()
    {
        countdown.Stop();
        countdownText.Text = "";
    }

    private async Task CountDown(CancellationToken ct)
    {
        // Undisturbed, the label reads 3, 2, 1 and the next floor starts after three seconds. The
        // header has no step because the body may put the count back to 3; a player who closes the
        // covering popup therefore gets at least two more ticks.
        for (var seconds = CountdownSeconds; seconds > 0; )
        {
            countdownText.Text = Texts.Format("AutoTryModeInfo", seconds);
            await Frames.Delay(Clock.Real, 1, ct);
            // The next run closes what the player has opened over this popup to read, or has left open for the night.
            var isReading = PopupManager.Instance.GetCurrentPopup() != Object && Input.IdleSeconds < MaxReadingSeconds;
            seconds = isReading ? CountdownSeconds : seconds - 1;
        }
        TryNextFloor();
    }
}
