/*
 * Puts the quest display and the guide marks into the states worth seeing. StartAt moves the saved
 * progress to a chosen quest, Show switches a guide mark on, and the other setups build on these
 * or tap a control. Each lets the game run before it touches quests or marks.
 */
using Engine;
using Game;

namespace Gallery;

internal sealed class QuestSamples : SampleSet
{
    public override IEnumerable<Sample> Samples =>
        [
            new("situations/quest done", Finish) { Seconds = 0.8f },
            new("situations/quest with the nest", game => StartAt(game, 43)),
            new("situations/quest folded", Fold),
            new("situations/talk", game => StartAt(game, QuestTable.FixedCount)), // a story, which is never left out
            new("situations/talk in a bubble", game => StartAt(game, 34)),
            new("situations/talk about a review", game => Show(game, GuideMark.Review)),
            new("situations/guide gift", game => Show(game, GuideMark.SkillGift)),
            new("situations/guide egg", game => Show(game, GuideMark.SecondEgg)),
            new("situations/guide egg hatched", Hatch),
            new("situations/guide unlock", Unlock) { Seconds = 2 },
        ];

    private static void Finish(TestGame game)
    {
        game.Frames();
        QuestManager.Instance.ProgressQuest("KillMonster", 30);
    }

    private static void Show(TestGame game, GuideMark effect)
    {
        game.Frames();
        Guide.Mark(effect, true);
    }

    private static void Hatch(TestGame game)
    {
        Show(game, GuideMark.SecondEgg);
        game.Tap("greenButton");
    }

    private static void Unlock(TestGame game)
    {
        // The quest starts first, so the mark is set on top of a scene that already stands at
        // quest 28.
        StartAt(game, 28);
        Guide.Mark(GuideMark.Unlock, true);
    }

    private static void Fold(TestGame game)
    {
        game.Seconds(1);
        game.Tap("questUIToggleButton");
    }

    private static void StartAt(TestGame game, int quest)
    {
        game.Frames();
        // FirstStart comes last because it starts from the saved values. The count is reset with
        // the number, so progress on the former quest does not count towards this one.
        DB_PlayerGameData.Ins.nowQuestNum.Value = quest;
        DB_PlayerGameData.Ins.nowQuestCount.Value = 0;
        QuestManager.Instance.FirstStart();
    }
}
