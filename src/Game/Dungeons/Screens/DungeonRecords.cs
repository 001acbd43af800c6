/*
 * Show is the single entry and picks the layout by the dungeon's type: an opponent's stats for a
 * FloorDungeon, a best run for the rest. Whatever is neither a floor nor a trial dungeon falls to
 * the last branch and gets bounty figures and rules, so a new kind of dungeon needs a branch of
 * its own.
 */
using Engine;

namespace Game.Screens;

/// <summary>How a dungeon without a list of floors is played, and its best run or else its one opponent.</summary>
public sealed class DungeonRecords : Component
{
    [Wired]
    private SceneObject best = null!,
        opponent = null!;

    [Wired("opponent/health")]
    private StatRow health = null!;

    [Wired("opponent/attack")]
    private StatRow attack = null!;

    [Wired]
    private Label bestKills = null!,
        rules = null!;

    [Wired]
    private RewardRow bestRewards = null!;

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    public void Show(Dungeon dungeon)
    {
        best.SetActive(dungeon is not FloorDungeon);
        opponent.SetActive(dungeon is FloorDungeon);
        if (dungeon is FloorDungeon hunt)
        {
            var stats = Assets.Get<DungeonData>().WyvernStats;
            health.Show(NumberText.Short(stats.Hp));
            attack.Show(NumberText.Short(stats.AtkPower));
            rules.Text = Texts.Format("WyvernRules", hunt.Table.Seconds);
        }
        else if (dungeon is TrialDungeon)
        {
            ShowBest(
                Texts.Format("DungeonKills", Data.trialBestKill.Value),
                new(MoneyVisualType.Gold, Data.trialBestGold.Value),
                new(MoneyVisualType.Exp, Data.trialBestExp.Value)
            );
            rules.Text = Texts.Format("TrialRules", TrialDungeon.KillsPerBoss);
        }
        else
        {
            // The trial reads its best gold and experience from the save, but here only the kills
            // are read from a record. The rewards are worked out anew, as what one sweep of floor
            // 0 would pay.
            ShowBest(
                Texts.Format("DungeonKills", Dungeons.Bounty.Best.Sum),
                [.. dungeon.SweepPreview(floor: 0, runs: 1)]
            );
            rules.Text = Texts.Get("BountyRules");
        }
    }

    private void ShowBest(string kills, params Reward[] rewards)
    {
        bestKills.Text = kills;
        bestRewards.Show(rewards);
    }
}
