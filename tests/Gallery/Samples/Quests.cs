using Engine;
using Game;

namespace Gallery;

internal sealed class QuestSamples : SampleSet
{
    public override IEnumerable<Sample> Samples =>
        [
            new("situations/quest done", Finish) { Seconds = 0.8f },
            new("situations/quest with the nest", game => StartAt(game, 31)),
            new("situations/quest folded", Fold),
        ];

    private static void Finish(TestGame game)
    {
        game.Frames();
        QuestManager.Instance.ProgressQuest("KillMonster", 30);
    }

    private static void Fold(TestGame game)
    {
        game.Seconds(1);
        game.Tap("questUIToggleButton");
    }

    private static void StartAt(TestGame game, int quest)
    {
        game.Frames();
        DB_PlayerGameData.Ins.nowQuestNum.Value = quest;
        DB_PlayerGameData.Ins.nowQuestCount.Value = 0;
        QuestManager.Instance.FirstStart();
    }
}
