/*
 * Builds the passes at wake-up, ties each to the player counter that drives it and keeps them in a
 * list indexed by pass type. A change of a counter, of ownership or of a received record
 * re-evaluates the badge group of the pass and then raises Updated with its type. Counter changes
 * first meet a window between two goals, so a change that reaches no new step costs only a
 * comparison.
 */
using Engine;
using static Game.Define.RedDotType;
using static Game.PassType;
using static Game.RedDotKey;

namespace Game;

/// <summary>The eight passes. It announces a pass whose steps or claims have changed.</summary>
public sealed class PassService : Singleton<PassService>
{
    private readonly List<Pass> passes = [];

    public Signal<PassType> Updated { get; } = new();

    public static IReadOnlyList<Pass> All => Instance.passes;

    /// <summary>
    /// The number of the type is a position in the list, so the Add calls in OnWake must keep the
    /// order of PassType.
    /// </summary>
    public static Pass Get(PassType type) => Instance.passes[(int)type];

    /// <summary>The open pass that has this costume among its rewards, if any.</summary>
    public static Pass? FindWithCostume(int costume) =>
        Instance.passes.Find(pass =>
            pass.IsOpen && pass.Steps.Any(step => step.Premium.Contains(new(MoneyVisualType.PlayerCostume, 1, costume)))
        );

    // csharpier-ignore
    public override void OnWake()
    {
        base.OnWake();
        var data = DB_PlayerGameData.Ins;
        // This pass counts one more than the stored value: with tPlayDay at 0 it stands at 1.
        Add(data.tPlayDay, new(StartBoostPass, "pass_booster", PASS_START, PassAttendanceChange,
            () => data.tPlayDay.Value + 1L,
            data.startBoostPassIsPremium, data.startBoostPassFreeReceived, data.startBoostPassPremiumReceived));
        Add(data.dailyKillCount, new(DailyPass, "pass_daily", PASS_DAILY, PassKillChange,
            () => data.dailyKillCount.Value,
            data.dailyPassIsPremium, data.dailyPassFreeReceived, data.dailyPassPremiumReceived));
        Add(data.weaponSummonAllExp, new(WeaponSummonPass, "pass_weapon", PASS_WEAPON_SUMMON, PassSummonChange,
            () => data.weaponSummonAllExp.Value,
            data.weaponSummonPassIsPremium, data.weaponSummonPassFreeReceived, data.weaponSummonPassPremiumReceived));
        Add(data.coreSummonAllExp, new(CoreSummonPass, "pass_core", PASS_CORE_SUMMON, PassSummonChange,
            () => data.coreSummonAllExp.Value,
            data.coreSummonPassIsPremium, data.coreSummonPassFreeReceived, data.coreSummonPassPremiumReceived));
        Add(data.skillSummonAllExp, new(SkillSummonPass, "pass_skill", PASS_SKILL_SUMMON, PassSummonChange,
            () => data.skillSummonAllExp.Value,
            data.skillSummonPassIsPremium, data.skillSummonPassFreeReceived, data.skillSummonPassPremiumReceived));
        Add(data.zirerSummonAllExp, new(ZirerSummonPass, "pass_zirer", PASS_ZIRER_SUMMON, PassSummonChange,
            () => data.zirerSummonAllExp.Value,
            data.zirerSummonPassIsPremium, data.zirerSummonPassFreeReceived, data.zirerSummonPassPremiumReceived));
        Add(data.allKillCount, new(KillPass, "pass_kill", PASS_KILL_SUMMON, PassKillChange,
            () => data.allKillCount.Value,
            data.killPassIsPremium, data.killPassFreeReceived, data.killPassPremiumReceived));
        Add(data.chuseokPassKillCount, new(ChuseokPass, "pass_chuseok", PASS_CHUSEOK, PassKillChange,
            () => data.chuseokPassKillCount.Value,
            data.chuseokPassIsPremium, data.chuseokPassFreeReceived, data.chuseokPassPremiumReceived));
    }

    /// <summary>
    /// The counter must be the one that the pass reads its value from, or the window would be
    /// tested at the wrong moments.
    /// </summary>
    private void Add<T>(DB_Pref<T> counter, Pass pass)
        where T : IParsable<T>
    {
        passes.Add(pass);
        // Captured by OnProgress and kept between its calls, so each pass has a window of its own.
        var window = ProgressWindow.Of(pass);
        counter.reporter.Add(_ => OnProgress(), this);
        // These can alter what is claimable without any progress, so they announce the pass
        // without asking the window.
        foreach (var cell in (DB_PrefInt[])[pass.PremiumOwned, pass.FreeReceived, pass.PremiumReceived])
            cell.reporter.Add(_ => Announce(pass), this);

        // Runs at every kill.
        void OnProgress()
        {
            // With goals of 10 and 20 and a value of 12, the window runs from 10 up to but not
            // including 20. A rise to 19 is ignored, while 20 moves the window and announces the
            // pass, and so does a fall below 10.
            if (window.Contains(pass.CurrentValue))
                return;
            window = ProgressWindow.Of(pass);
            Announce(pass);
        }
    }

    private void Announce(Pass pass)
    {
        RedDotManager.Instance.ForceEvaluateAll(pass.BadgeGroup);
        Updated.Raise(pass.Type);
    }

    /// <summary>From the last goal met to the next one: progress within it changes no step.</summary>
    private readonly record struct ProgressWindow(long Lower, long Upper)
    {
        /// <summary>
        /// With no step reached the window is open below, and with all reached it is open above.
        /// ReachedSteps serves as the position of the next step, which needs the steps sorted by
        /// goal.
        /// </summary>
        public static ProgressWindow Of(Pass pass) =>
            new(
                pass.Steps.LastOrDefault(pass.IsReached)?.Goal ?? long.MinValue,
                pass.Steps.ElementAtOrDefault(pass.ReachedSteps)?.Goal ?? long.MaxValue
            );

        public bool Contains(long value) => Lower <= value && value < Upper;
    }
}
