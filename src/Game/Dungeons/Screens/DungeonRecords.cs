using Engine;
using static Game.Define;

namespace Game.Screens;

/// <summary>The best run of a dungeon without floors, and how it is played.</summary>
public sealed class DungeonRecords : Component
{
    [Wired]
    private Label bestKills = null!,
        rules = null!;

    [Wired]
    private RewardRow bestRewards = null!;

    public void Show(Dungeon dungeon)
    {
        var data = DB_PlayerGameData.Ins;
        var isTrial = dungeon is TrialDungeon;
        bestKills.Number(Texts.Get("DungeonKills"), isTrial ? data.trialBestKill.Value : Dungeons.Bounty.Best.Sum);
        bestRewards.Show(
            isTrial
                ?
                [
                    new(MoneyVisualType.Gold, data.trialBestGold.Value),
                    new(MoneyVisualType.Exp, data.trialBestExp.Value),
                ]
                :
                [
                    new(MoneyVisualType.Gold, data.bountyBestGold.Value),
                    new(MoneyVisualType.Diamond, data.bountyBestDiamond.Value),
                ]
        );
        rules.Text = isTrial ? Texts.Format("TrialRules", TrialDungeon.KillsPerBoss) : Texts.Get("BountyRules");
    }
}
