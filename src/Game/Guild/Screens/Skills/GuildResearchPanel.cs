/*
 * Runs the research part of the skill page for the skill last given to Show. Once a second, while
 * active, Tick lets the manager finish research that is due and redraws if the shown skill is
 * being researched. The buttons start research or shorten it, by an ad or by diamonds, through the
 * manager, which holds all research state.
 */
using Engine;
using Protocol;

namespace Game.Screens;

/// <summary>Starts a skill's research, shows its progress, and offers the two accelerations.</summary>
public sealed class GuildResearchPanel : Component
{
    private const int AdPlacement = 4000;

    [Wired]
    private Slider gauge = null!;

    [Wired("gauge/text")]
    private Label time = null!;

    [Wired]
    private PushButton startButton = null!,
        adButton = null!,
        diamondButton = null!;

    [Wired]
    private Price coins = null!,
        adsLeft = null!,
        diamonds = null!;

    private GuildSkill? skill;

    private static GuildManager Guilds => GuildManager.Instance;

    public override void OnEnable()
    {
        base.OnEnable();
        Run(ct => Frames.Every(Clock.Real, 1, Tick, ct), Until.Inactive);
    }

    public void Show(GuildSkill shown)
    {
        skill = shown;
        // Only one skill is researched at a time; the start button gives way to the accelerations
        // when it is this one.
        var (next, isRunning) = (Guilds.NextResearchOf(skill), Guilds.ResearchingSkillNo == skill.Number);
        startButton.Object.SetActive(!isRunning && next != null);
        adButton.Object.SetActive(isRunning);
        diamondButton.Object.SetActive(isRunning);
        // Without a next research there is no duration to divide by and no price to show.
        if (next == null)
        {
            (gauge.Value, time.Text) = (0, "-");
            return;
        }
        // With 900 of 3600 seconds left the gauge stands at 0.75; before the start all seconds are
        // left, so it stands at 0.
        var secondsLeft = isRunning ? Guilds.ResearchSecondsLeft : next.Seconds;
        (gauge.Value, time.Text) = (1 - (float)secondsLeft / next.Seconds, Durations.Left(secondsLeft));
        startButton.RefuseBecause(Guilds.WhyNoResearch(skill));
        coins.Show(new Cost(MoneyVisualType.GuildCoin, next.Coins));
        ShowAcceleration(adButton, Guilds.AdAccelerations, GuildRules.AdAccelerationSeconds);
        ShowAcceleration(diamondButton, Guilds.DiamondAccelerations, GuildRules.DiamondAccelerationSeconds);
        adsLeft.Show(Sprites.Get("sign_play"), $"{Guilds.AdAccelerations.Left} / {Guilds.AdAccelerations.Limit}");
        if (Guilds.DiamondAccelerations.Left > 0)
            diamonds.Show(Guilds.AccelerationCost);
        else
            diamonds.Show(null, "-");
    }

    /// <summary>
    /// Needs a Show before it, which sets the skill.
    /// </summary>
    public void Begin() => Guilds.StartResearch(skill!);

    public void WatchAd()
    {
        if (QVServerAction.CheckOnline())
            QVAds.Ins.ShowRewardedAd(AdPlacement, Accelerate);

        static void Accelerate()
        {
            // Worked out before the acceleration, because the minutes that can be saved may differ
            // once it has been applied.
            var result = Texts.Format("ResearchBoostResult", Guilds.MinutesSaved(GuildRules.AdAccelerationSeconds));
            Guilds.AccelerateAfterAd(() =>
                Notices.Popup(Texts.Get("ResearchBoost"), result, window: GameScenePopupIndex.GuildPopup)
            );
        }
    }

    /// <summary>
    /// Puts the cost, the minutes saved and today's remaining uses into the question; the manager
    /// is called only from the payment popup.
    /// </summary>
    public void AskForDiamonds()
    {
        var today = Guilds.DiamondAccelerations;
        var question = Texts.Format(
            "DiaResearchBoost",
            NumberText.Full(Guilds.AccelerationCost.Amount),
            Guilds.MinutesSaved(GuildRules.DiamondAccelerationSeconds)
        );
        UI_PopUp.AskToPay(
            Texts.Get("ResearchBoost"),
            $"{question}\n{ProductLimitType.Daily.Left(today.Left, today.Limit)}",
            Guilds.AccelerateForDiamonds
        );
    }

    private static void ShowAcceleration(PushButton button, DailyCount used, int seconds)
    {
        button.Words.Text = Texts.Format("GuildResearchMinutes", Guilds.MinutesSaved(seconds));
        // With no uses left the refusal says that today's are done; any other obstacle is reported
        // as connecting.
        button.RefuseBecause(
            Guilds.CanAccelerate(used) ? null : Texts.Get(used.Left == 0 ? "GuildDoneForToday" : "ConnectingSever")
        );
    }

    private void Tick()
    {
        // Completion goes first, so that the redraw below is decided by the state after it.
        Guilds.CompleteResearchIfDue();
        if (skill != null && Guilds.ResearchingSkillNo == skill.Number)
            Show(skill);
    }
}
