using Engine;
using Game.Battle;
using static Game.Define;
using static Game.Define.Tutorial;

namespace Game.Screens;

/// <summary>Shows a <see cref="DungeonResult"/> that has been paid, and leads on to the next run.</summary>
public sealed class DungeonResultPopup : PopupObjectParent
{
    private const int CountdownSeconds = 3;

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

    private DungeonResult result = null!;
    private Running countdown;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.DungeonResultPopup;
    public override PopupOpenMode OpenMode => PopupOpenMode.Overlay;

    public override void OnInitialize() => autoTry.Changed.Add(SetAutoTry, this);

    public override void OnShow()
    {
        if (_myArgs is not DungeonResult paid)
        {
            HidePopup();
            return;
        }
        result = paid;
        ShowResult();
        retryButton.Object.SetActive(result.OffersRetry);
        nextButton.Object.SetActive(result.OffersNextFloor);
        retryButton.LooksOff = nextButton.LooksOff = !result.Dungeon.Price.CanPay;
        nextButton.Words.Text = Texts.Format("ChallengeFloor", result.Floor + 2);
        autoTry.Object.SetActive(result.OffersNextFloor);
        autoTry.SetQuietly(Dungeons.TriesNextFloor);
        SetAutoTry(Dungeons.TriesNextFloor);
        Guide.React([
            new([ClearInfiltration, ClearFront, ClearFront2, ClearAncientMine], true, () => Guide.Ping(exitButton)),
            new([ClearBounty], true, () => Guide.Ping(result.OffersRetry ? retryButton : exitButton)),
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
        DungeonBattle.Enter(result.Dungeon, result.Floor);
    }

    public void TryNextFloor()
    {
        StopCountdown();
        if (!DungeonBattle.Enter(result.Dungeon, result.Floor + 1))
            HidePopup();
    }

    private void ShowResult()
    {
        dungeonName.Text = result.Dungeon.Title(result.Floor);
        dungeonName.Object.SetActive(result.Kills == null);
        currentKills.Object.SetActive(result.Kills != null);
        bestKills.Object.SetActive(result.Kills != null);
        recordNote.SetActive(result.IsRecord);
        if (result.Kills is var (now, best))
        {
            currentKills.Text = Phrases.Labelled(Texts.Get("NowRecord"), Texts.Format("RecordKills", now));
            bestKills.Text = Phrases.Labelled(Texts.Get("BestRecord"), Texts.Format("RecordKills", best));
        }
        keysLeft.ShowAgainstHeld(result.Dungeon.Price);
        foreach (var slot in rewards.Show(result.Rewards))
            UIVfxManager.Instance.PlayParticles(slot.Shown.Type, (int)Math.Min(slot.Shown.Amount, 10), slot.Object);
        if (result.Rewards.Count == 0)
            return;
        confetti.Play();
        SoundManager.PlayInterface("SFX/Reward");
    }

    private void SetAutoTry(bool isOn)
    {
        Dungeons.TriesNextFloor = isOn;
        StopCountdown();
        if (isOn && result.OffersNextFloor)
            countdown = Run(CountDown);
    }

    private void StopCountdown()
    {
        countdown.Stop();
        countdownText.Text = "";
    }

    private async Task CountDown(CancellationToken ct)
    {
        for (var seconds = CountdownSeconds; seconds > 0; )
        {
            countdownText.Text = Texts.Format("AutoTryModeInfo", seconds);
            await Frames.Delay(Clock.Real, 1, ct);
            // The next run would close what the player has opened over this popup to read.
            var isOnTop = PopupManager.Instance.GetCurrentPopup() == Object;
            seconds = isOnTop ? seconds - 1 : CountdownSeconds;
        }
        TryNextFloor();
    }
}
