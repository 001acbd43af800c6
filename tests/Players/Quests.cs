namespace Game.Tests;

internal sealed class QuestShare : PlayerShare
{
    // Both stand at a hunt for thirty monsters.
    public override void Midway(DB_PlayerGameData data) => Reach(data, 266);

    public override void Veteran(DB_PlayerGameData data) => Reach(data, 2566);

    private static void Reach(DB_PlayerGameData data, int quest)
    {
        data.firstCastle.Value = 1;
        data.nowQuestNum.Value = quest;
        data.nowQuestCount.Value = 12;
    }
}
