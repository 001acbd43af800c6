/*
 * Plays the guided quests as a player who only follows the arrow, from a given quest until a later
 * one is reached or the same one is complete. The options write the quest and the building ranks
 * before the first scene loads, so the game starts with them.
 */
using Engine;
using Xunit;

namespace Game.Tests.Territory;

public sealed class TerritoryQuestTests
{
    // Each row starts on the battle screen, as after a restart.
    [Theory]
    [InlineData(21, 0, 23), InlineData(22, 1, 23), InlineData(44, 1, 45)]
    [InlineData(60, 0, 60), InlineData(78, 0, 79), InlineData(79, 1, 80)]
    public void Following_the_arrow_completes_the_quests(int quest, int rank, int reachedQuest)
    {
        using var game = new TestGame(options =>
        {
            Players.Midway(options);
            options.BeforeFirstScene += () =>
            {
                var data = DB_PlayerGameData.Ins;
                (data.nowQuestNum.Value, data.nowQuestCount.Value) = (quest, 0);
                data.mineRank.Value = data.observatoryRank.Value = data.commandCenterRank.Value = rank;
                data.archivesRank.Value = data.observatoryLevel.Value = 0;
                QVTime.Ins.ResetTimeFrom(1_800_000_000);
            };
        });
        game.Seconds(1);
        var quests = QuestManager.Instance;

        // Each step does one thing, with dialogue before toast before arrow, and then waits; the
        // limit of 40 turns a stuck guide into a failure.
        for (var step = 0; step < 40 && !IsThere(); step++)
        {
            if (Talk.Instance.Line != null)
                Talk.Instance.NextDialogue();
            else if (BaseItemToast.Instance.IsOpen)
                BaseItemToast.Instance.Close();
            else if (Steps.GuidedControl is { } target)
                game.Tap(target);
            game.Seconds(1.5f);
        }

        Assert.True(IsThere(), $"Stuck at quest {quests.Current!.Id}, with the arrow on {GuidePing.Instance.Target}");

        // A row that names its own quest as the goal, such as 60, needs that quest complete;
        // otherwise arriving is enough.
        bool IsThere() => quests.Current!.Id >= reachedQuest && (reachedQuest > quest || quests.GetComplete());
    }
}
