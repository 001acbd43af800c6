using Game;

namespace Gallery;

internal sealed class QuestSamples : SampleSet
{
    public override IEnumerable<Sample> Samples =>
        [
            new("situations/quest done", _ => QuestManager.Instance.ProgressQuest("KillMonster", 30))
            {
                Seconds = 0.8f,
            },
            new("situations/quest with the nest", _ => StartAt(31)),
            new("situations/quest folded", game => game.Tap("questUIToggleButton")),
        ];

    private static void StartAt(int quest)
    {
        DB_PlayerGameData.Ins.nowQuestNum.Value = quest;
        DB_PlayerGameData.Ins.nowQuestCount.Value = 0;
        QuestManager.Instance.FirstStart();
    }
}
