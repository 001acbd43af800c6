/*
 * Shows the level of spirit fighting with its bonuses, the set bonus for each rank, and the panel
 * that rerolls the lines. Redraw covers all but the lines and is requested through the watch on
 * FightingCost, since UpgradeLevel does not ask for it. ShowLines builds the reroll panel apart
 * from that: when the page is enabled, and when a level-up reaches a multiple of LevelsPerLine.
 */
using Engine;
using Game.Battle;

namespace Game.Screens;

/// <summary>The page that raises the level of spirit fighting and rerolls its lines.</summary>
public sealed class FightingPopup : RedrawnView
{
    private const string MaxMark = " <color=#FFEA47>(MAX)</color>";
    private const float InactiveAlpha = 0.75f;
    /// <summary>
    /// Paired by position with the maxLevelBonus rows. Each of these stats shows the same
    /// Fighting.MaxLevelBonus.
    /// </summary>
    private static readonly StatString[] MaxLevelStats = [StatString.CriticalD, StatString.DPenetration];

    [Wired]
    private Slider levelGauge = null!;

    [Wired]
    private Label level = null!;

    [Wired]
    private StatRow levelBonus = null!;

    [Wired]
    private Group maxLevelBonuses = null!;

    [Wired]
    private StatRow[] maxLevelBonus = null!;

    [Wired]
    private Label rankSetInfo = null!;

    [Wired]
    private RankSetCell[] rankSet = null!;

    [Wired]
    private SceneObject offNote = null!;

    [Wired]
    private PushButton levelUpButton = null!;

    [Wired("levelUpButton")]
    private HoldButton hold = null!;

    [Wired]
    private Price levelPrice = null!;

    [Wired]
    private RerollPanel lines = null!;

    public override void OnWake()
    {
        base.OnWake();
        hold.Action = UpgradeLevel;
        Items.Watch(MoneyVisualType.FightingCost, Invalidate, this);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        // Runs before ShowLines, which reads Fighting.Lines and must see the lines opened here.
        Fighting.OpenLines();
        ShowLines();
    }

    protected override void Redraw()
    {
        var isMax = Fighting.IsMaxLevel;
        levelGauge.Value = (float)Fighting.Level / Fighting.MaxLevel;
        level.Text = LevelText.Of(Fighting.Level);
        levelBonus.Name.Text = GameManager.GetStatName(StatString.EDamage);
        levelBonus.Show($"<color=#21D87B>+{Percent(Fighting.CompanionDamage)}</color>{(isMax ? MaxMark : "")}");
        foreach (var (row, stat) in maxLevelBonus.Zip(MaxLevelStats))
        {
            row.Name.Text = GameManager.GetStatName(stat);
            row.Show($"+{Percent(Fighting.MaxLevelBonus)}");
        }
        // Full strength needs both the top level and fighting switched on; otherwise the rows stay
        // readable but dimmed.
        maxLevelBonuses.Alpha = isMax && Fighting.IsOn ? 1 : InactiveAlpha;
        offNote.SetActive(!Fighting.IsOn);
        ShowRankSet();

        if (isMax)
            levelPrice.Show(null, "-");
        else
            levelPrice.Show(Fighting.LevelCost);
        levelUpButton.Words.Text = isMax ? "MAX" : Texts.Get("Enhance");
        // At the top level the reason is the maximum itself; below it, the reason comes from what
        // the cost is short of.
        levelUpButton.RefuseBecause(isMax ? Texts.Get("StatStarMaxLevel") : Fighting.LevelCost.Shortage);
    }

    /// <summary>
    /// Takes a fraction and keeps one decimal: 0.1234 becomes 12.34 and is rounded to 12.3.
    /// </summary>
    private static string Percent(float fraction) => NumberText.Percent(MathF.Round(fraction * 100, 1));

    private static string OpensAt(int level) => Texts.Format("UnlockStatLevel", Texts.Get("SpiritFighting"), level);

    private void UpgradeLevel()
    {
        if (!Fighting.UpgradeLevel())
            return;
        SoundManager.PlayInterface("SFX/Touch_to_stat_up");
        // The panel is rebuilt only when a line's level is reached. With 10 levels per line, the
        // step from 19 to 20 does so and the step from 20 to 21 does not.
        if (Fighting.Level % Fighting.LevelsPerLine == 0)
            ShowLines();
    }

    /// <summary>
    /// Makes a new reroll each time, so the formation listener has to be added to each one.
    /// </summary>
    private void ShowLines()
    {
        var reroll = Fighting.CreateReroll();
        reroll.Rolled.Add(StageManager.NotifyFormationChanged);
        // Rows count from 0 and levels from LevelsPerLine: with 10 levels per line, row 0 opens at
        // 10 and row 2 at 30.
        lines.Show(reroll, Fighting.Lines.Length, row => OpensAt(Fighting.LevelsPerLine * (row + 1)));
    }

    private void ShowRankSet()
    {
        // Without a held rank, the text names the level that opens the set, on a line of its own;
        // with one, the bonus follows on the same line.
        var held = Fighting.RankSet;
        var bonus = held == null ? $"\n{OpensAt(Fighting.MaxLevel)}" : $" +{Percent(Fighting.RankSetBonus(held))}";
        rankSetInfo.Text = Texts.Get("CriticalDMG") + bonus;
        // The numeric value of a rank is the index of its cell, so the cells must stand in the
        // order of the enum. At most one glows, that of the held rank, and none while fighting is
        // off.
        for (var rank = Rank.D; rank <= Rank.SSS; rank++)
            rankSet[(int)rank].Show(rank, Percent(Fighting.RankSetBonus(rank)), Fighting.IsOn && rank == held);
    }
}

/// <summary>What one grade gives when no line is below it.</summary>
public sealed class RankSetCell : Component
{
    [Wired]
    private Image grade = null!;

    [Wired]
    private Label bonus = null!;

    [Wired]
    private SceneObject glow = null!;

    /// <summary>
    /// The caller decides which cell is active and formats the percentage; the cell compares
    /// nothing itself.
    /// </summary>
    public void Show(Rank rank, string percent, bool isActive)
    {
        grade.Sprite = rank.Icon();
        bonus.Text = percent;
        glow.SetActive(isActive);
    }
}
