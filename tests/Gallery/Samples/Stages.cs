/*
 * Shows the stage selection, the last stage of the game and several kinds of defeat. The saved
 * progress and the current stage are set first, then the battle is either played for some seconds
 * or ended by a call or an event. The plain defeats only emit StageEvent.Defeated, so no battle
 * has to be lost for them.
 */
using Engine;
using Game;
using Game.Battle;
using Game.Tests;

namespace Gallery;

internal sealed class StageSamples : SampleSet
{
    public override IEnumerable<Sample> Samples =>
        [
            new("popups/StageSelectPopup", game => Open(game, GameScenePopupIndex.StageSelectPopup)),
            new("situations/last stage", PlayLastStage) { Player = Players.Veteran },
            new("situations/last stage, cleared", ClearLastStage) { Player = Players.Veteran, Seconds = 1.2f },
            new(
                "situations/defeat in a job challenge",
                game =>
                {
                    Stages.MoveTo(40);
                    StageManager.Instance.Enter(new JobChallenge());
                    // The challenge runs for five seconds, so the failure strikes a battle under
                    // way, and one more second lets the restart show.
                    game.Seconds(5);
                    StageManager.Instance.FailAndRestart();
                    game.Seconds(1);
                }
            ),
            new(
                "situations/first defeat",
                game =>
                {
                    (DB_PlayerGameData.Ins.nowQuestCount.Value, DB_PlayerGameData.Ins.gold.Value) = (0, 0);
                    game.StartQuest(33);
                    GlobalEventModule.EmitEvent(StageEvent.Defeated);
                }
            ),
            new(
                "situations/defeat",
                _ =>
                {
                    Stages.MoveTo(40);
                    GlobalEventModule.EmitEvent(StageEvent.Defeated);
                }
            ),
        ];

    private static void PlayLastStage(TestGame game)
    {
        // Progress is put one stage short of the end, so the last stage is the next to be cleared
        // when MoveTo goes there.
        var data = DB_PlayerGameData.Ins;
        (data.clearStage.Value, data.clearChapterBoss.Value) = (Stages.MaxNowStage - 1, Stages.LastChapter - 2);
        // Nine seconds of battle follow, and the castle must survive them for the stage to be
        // still running.
        Battlefield.Instance.castle.Entity.Invincibility = true;
        Stages.MoveTo(Stages.MaxNowStage);
        StageManager.Instance.ChallengeMode();
        game.Seconds(9);
    }

    private static void ClearLastStage(TestGame game)
    {
        PlayLastStage(game);
        // The monsters must have appeared before they can be killed, hence the full play of the
        // stage first.
        TrainingGround.KillAll();
    }
}
