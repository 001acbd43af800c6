/*
 * Supplies pictures of the battle at chosen moments. Challenge is the common way in: it protects
 * the castle, moves to a stage, starts the challenge and lets the fight run, and the helpers for
 * the chapter's boss and the cleared stage build on it. The moment in a picture is the time spent
 * in the fill plus the sample's Seconds, so both have to be looked at when one is changed.
 */
using Engine;
using Game;
using Game.Battle;
using Game.Tests;

namespace Gallery;

internal sealed class BattleSamples : SampleSet
{
    /// <summary>
    /// With the default of 1.5 seconds, the elite is drawn 7 + 1.5 = 8.5 seconds into its
    /// challenge. The warning sets Seconds to 0 and is drawn at exactly 2.6.
    /// </summary>
    public override IEnumerable<Sample> Samples =>
        [
            new("situations/battle, first stage", game => game.Seconds(4)) { Player = Players.Fresh },
            new(
                "situations/battle with the menu open",
                game =>
                {
                    game.Seconds(2);
                    MainMenu.Instance.SetHotDeal(true);
                    game.Tap("menu/expandMenuButton");
                }
            ),
            new(
                "situations/battle, a newer game is out",
                game =>
                {
                    game.Seconds(1);
                    game.Find<Button>("updateButton").Object.SetActive(true);
                }
            ),
            new("situations/battle against an elite", game => Challenge(game, 126, seconds: 7)),
            new("situations/battle against a boss", game => Challenge(game, 779, seconds: 7)),
            new("situations/battle, warning", game => ChallengeChapterBoss(game, seconds: 2.6f)) { Seconds = 0 },
            new("situations/battle against a chapter's boss", game => ChallengeChapterBoss(game, seconds: 6)),
            new("situations/battle, stage cleared", ClearStage) { Seconds = 0.6f },
            new(
                "situations/battle, change of scenery",
                game =>
                {
                    ChallengeChapterBoss(game, seconds: 6);
                    SpawnManager.ClearAllStageMonsters();
                    // The stage ends some time after its monsters are gone. Waiting for the idle
                    // stage ties the 0.8 seconds that follow to the change itself.
                    game.Until(() => StageManager.Instance.stageType == Stage_type.Idle);
                }
            )
            {
                Seconds = 0.8f,
            },
            new(
                "situations/battle for a promotion",
                game =>
                {
                    StageManager.Instance.Enter(new JobChallenge());
                    game.Seconds(5);
                }
            )
            {
                Player = Players.Fresh,
            },
        ];

    private static void Challenge(TestGame game, int stage, float seconds)
    {
        // An invincible castle cannot fall and end the fight before the picture is taken.
        Battlefield.Instance.castle.Entity.Invincibility = true;
        Stages.MoveTo(stage);
        StageManager.Instance.ChallengeMode();
        game.Seconds(seconds);
    }

    private static void ChallengeChapterBoss(TestGame game, float seconds)
    {
        // The progress is set to the same stage that is then challenged, and before the challenge
        // reads it.
        DB_PlayerGameData.Ins.clearStage.Value = 149;
        Challenge(game, 149, seconds);
    }

    private static void ClearStage(TestGame game)
    {
        Challenge(game, 126, seconds: 8);
        // Killing everything at a fixed time makes the stage end on cue, however strong the player
        // is.
        TrainingGround.KillAll();
    }
}
