using Engine;

namespace Game.Tests;

internal sealed class QuestShare : PlayerShare
{
    // Both stand at a hunt for thirty monsters.
    public override void Midway(DB_PlayerGameData data) => Reach(data, 246);

    public override void Veteran(DB_PlayerGameData data) => Reach(data, 2296);

    private static void Reach(DB_PlayerGameData data, int quest)
    {
        data.firstCastle.Value = 1;
        data.nowQuestNum.Value = quest;
        data.nowQuestCount.Value = 12;
    }
}

internal static class QuestSetUp
{
    /// <summary>Makes a quest the current one, with its talk read as far as it goes.</summary>
    public static void StartQuest(this TestGame game, int number)
    {
        DB_PlayerGameData.Ins.nowQuestNum.Value = number;
        QuestManager.Instance.FirstStart();
        game.ReadTalk();
    }

    public static void ReadTalk(this TestGame game)
    {
        while (Talk.Instance.Line != null)
            Talk.Instance.NextDialogue();
        game.Frames(2);
    }
}
