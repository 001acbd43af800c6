/*
 * Derives dungeon records from a few reached floors and kills, so that clears, waves, gold and
 * experience agree with each other.
 */
namespace Game.Tests;

// Floor n is meant for stage 10 n. Both lag a little behind the stages that they have cleared.
internal sealed class DungeonShare : PlayerShare
{
    public override void Midway(DB_PlayerGameData data) => Reach(data, floors: 7, spiritFloors: 0, trialKills: 27);

    public override void Veteran(DB_PlayerGameData data)
    {
        Reach(data, floors: 97, spiritFloors: 44, trialKills: 60);
        data.wyvernClear.Value = 1;
    }

    private static void Reach(DB_PlayerGameData data, int floors, int spiritFloors, int trialKills)
    {
        data.infiltrationClear.Value = data.frontClear.Value = data.mineClear.Value = floors;
        data.spiritLandClear.Value = spiritFloors;
        // Integer division: 7 floors give 3 waves, 97 give 48.
        var waves = floors / 2;
        data.bountyGoldBestKill.Value = 10 * waves + 4;
        data.bountyDiaBestKill.Value = waves;
        // The cap matters for the veteran only: 250 * 48 = 12,000 becomes 10,000, while midway
        // keeps 750.
        data.bountyBestDiamond.Value = Math.Min(250 * waves, 10_000);
        data.trialBestKill.Value = trialKills;
        // Rounds down, so 27 kills give no boss and 60 give 2.
        data.trialBestBossKill.Value = trialKills / 30;
        // Gold at the stage that matches the floor: 7 floors read stage 70.
        var killsWorth = Drops.CalGoldByStage(10 * floors);
        data.bountyBestGold.Value = 231 * waves * killsWorth;
        data.trialBestGold.Value = 8 * trialKills * killsWorth;
        data.trialBestExp.Value = 8 * trialKills * Drops.CalExpByStage(10 * floors);
    }
}
