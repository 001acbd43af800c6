/*
 * Shows the week's scores, a slot for each reward tier and the start button that fits the attempts
 * left. Show redraws it all from the service, both on enabling and at each change that Watch
 * reports.
 */
using Engine;
using static Game.GoblinRushService;

namespace Game.Screens;

/// <summary>The week's score with its rewards, and the attempts that are left today.</summary>
public sealed class GoblinRushWindow : Component
{
    private readonly List<GoblinRushRewardSlot> slots = [];

    [Wired]
    private GameFact weekScore = null!,
        bestScore = null!;

    [Wired]
    private SceneObject tiers = null!;

    [Wired]
    private Template tier = null!;

    [Wired]
    private PushButton freeStartButton = null!,
        adStartButton = null!;

    [Wired]
    private SceneObject noAttempts = null!;

    public override void OnWake()
    {
        base.OnWake();
        Watch(Show, this);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        Show();
    }

    private void Show()
    {
        weekScore.Value.Number("{0:,}", WeeklyScore);
        bestScore.Value.Number("{0:,}", BestScore);
        // Slots get indexes and not rows, because a tier's claim is looked up by its index.
        tier.ShowEach([.. Enumerable.Range(0, Tiers.Count)], slots, tiers, (slot, i) => slot.Show(i));
        freeStartButton.Object.SetActive(CanPlayFree);
        freeStartButton.Words.Text = $"{Texts.Get("GameStart")}  {FreeAttemptsLeft} / {DailyFreeAttempts}";
        // CanPlayWithAd demands that the free attempts are used up, so the two start buttons never
        // show together.
        adStartButton.Object.SetActive(CanPlayWithAd);
        adStartButton.Words.Text = $"{Texts.Get("GoblinRushAdStart")}  {AdAttemptsLeft} / {DailyAdAttempts}";
        noAttempts.SetActive(!CanPlayFree && !CanPlayWithAd);
    }
}
