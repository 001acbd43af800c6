/*
 * Plays the guided quests in order on one Computer and writes a line for each. Run owns the
 * computer and its folder, starts the game and calls PlayQuests; an InvalidOperationException from
 * any turn ends the play there, with a picture and the message, and the summary still follows. The
 * field claimed is both the result and the index of the next quest, so it must match the quest the
 * game is at.
 */
using Game;

namespace Autoplay;

/// <summary>One new game from the title through a number of quests, with a line of report for each.</summary>
public sealed class Playthrough(Plan plan, TextWriter report)
{
    private const int LatestRestartTurn = 6;

    /// <summary>For reading. With the clicks, a quest takes a minute beside its fights.</summary>
    private const double NewQuestSeconds = 46;

    /// <summary>
    /// Measured in the computer's played time, from the start of each quest.
    /// </summary>
    private static readonly TimeSpan Patience = TimeSpan.FromHours(1);

    private readonly Random whims = new(plan.Seed);
    private int claimed;

    /// <returns>Whether all the quests were claimed.</returns>
    public bool Run()
    {
        var folder = plan.Data ?? Directory.CreateTempSubdirectory("autoplay-").FullName;
        using (var computer = new Computer(folder, plan.Seed))
        {
            var hand = new Hand(computer);
            try
            {
                hand.StartGame();
                PlayQuests(computer, hand);
                if (plan.TriesBadges)
                    new BadgeTour(hand).Report(report);
            }
            catch (InvalidOperationException failure)
            {
                var picture = Path.Combine(plan.FaultPictures, $"stuck-seed-{plan.Seed}.png");
                hand.Report($"Stuck at quest {claimed + 1}: {failure.Message}", picture, report);
            }
            report.WriteLine(
                $"{claimed} of {plan.Quests} quests in {(int)computer.Played.TotalHours}:{computer.Played:mm} of play"
            );
        }
        // Only after the using block has disposed of the computer is its folder deleted, and only
        // if it was a temporary one.
        if (plan.Data == null)
            Directory.Delete(folder, recursive: true);
        return claimed == plan.Quests;
    }

    /// <summary>
    /// Catches nothing: a quest that gets stuck throws to the caller, and claimed keeps the number
    /// finished so far.
    /// </summary>
    internal void PlayQuests(Computer computer, Hand hand)
    {
        while (claimed < plan.Quests)
            PlayQuest(computer, hand);
    }

    private void PlayQuest(Computer computer, Hand hand)
    {
        var quest = QuestManager.Instance.tutorialQuestInfos[claimed];
        var began = computer.Played;
        // Next gives a turn from 0 to 5; -1 matches no turn and so means no restart.
        var restartTurn = plan.Restarts ? whims.Next(LatestRestartTurn) : -1;
        // Whims and restart turns draw from one Random, so an extra draw anywhere changes what
        // follows under the same seed.
        var player = new Player(hand, quest, plan.IsEager ? whims : null);
        hand.Wait(NewQuestSeconds);
        for (var turn = 0; IsCurrent(quest); turn++)
        {
            if (computer.Played - began > Patience)
                throw new InvalidOperationException("An hour of play has brought no progress.");
            if (turn == restartTurn)
                hand.RestartGame();
            // A later picture replaces an earlier one, so the last arrow of the quest stays.
            if (plan.Pictures != null && (turn == 0 || (Sight.Arrow != null && !QuestManager.Instance.GetComplete())))
                computer.SavePicture(Path.Combine(plan.Pictures, $"quest-{quest.Id + 1:000}.png"));
            player.TakeTurn();
            // The quest ended before its restart turn came, so the restart is made now. With
            // restart turn 4 and a quest over in turn 1, it happens here; each quest thus gets
            // one.
            if (turn < restartTurn && !IsCurrent(quest))
                hand.RestartGame();
        }
        claimed++;
        var data = DB_PlayerGameData.Ins;
        report.WriteLine(
            $"{claimed, 3} {computer.Played - began:mm\\:ss}  {quest.Text, -42} level {PlayerLevel.Level}, "
                + $"best stage {data.clearStage.Value + 1}"
        );
    }

    private static bool IsCurrent(QuestInfo quest) => QuestManager.Instance.Current?.Id == quest.Id;
}
