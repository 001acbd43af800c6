/*
 * Stages moments of the open field: fever, tap attacks, a chosen target, elite loot and the
 * treasure goblin. The methods drive a running game by letting time pass, forcing an event and
 * then tapping or waiting. Their waits are part of the setup, while a sample's own Seconds sets
 * the time that follows it.
 */
using System.Numerics;
using Engine;
using Game;
using Game.Battle;
using Game.Tests;

namespace Gallery;

internal sealed class FeverSamples : SampleSet
{
    public override IEnumerable<Sample> Samples =>
        [
            new("situations/field in fever", game => StartFever(game, seconds: 4)),
            new("situations/field after fever", game => StartFever(game, seconds: 20)),
            new("situations/field, tap attack", TapField) { Player = Players.Fresh, Seconds = 0.08f },
            new("situations/field, chosen target", ChooseTarget) { Player = Players.Fresh },
            new("situations/field, chest and gifts", KillFirstElite) { Player = Players.Fresh, Seconds = 0.7f },
            new("situations/field, treasure goblin", CallGoblin),
            new("situations/field, first goblin's offer", game => OpenOffer(game, claims: -2)),
            new("situations/field, goblin's offer", game => OpenOffer(game, claims: 3)),
        ];

    /// <summary>
    /// The same steps serve both fever pictures: 4 seconds have to end within the fever and 20 have
    /// to outlast it, so a change to its length can spoil either one.
    /// </summary>
    private static void StartFever(TestGame game, float seconds)
    {
        game.Seconds(3);
        FeverSystem.Instance.ForceFeverStart();
        game.Seconds(seconds);
    }

    private static void TapField(TestGame game)
    {
        game.Seconds(4);
        game.Tap(new Vector2(700, 400));
        Guide.Mark(GuideMark.TapHint, isOn: true);
    }

    private static void ChooseTarget(TestGame game)
    {
        game.Seconds(2);
        // The stage is changed and emptied first, so that the two monsters placed below are the
        // only targets.
        StageManager.Instance.Enter(new EndlessRaid());
        TrainingGround.Clear(game);
        TrainingGround.Place(x: 0);
        var far = TrainingGround.Place(x: 3, number: 1).Enemy;
        game.Frames();
        // The world position is turned into a screen point, so the tap still hits the farther
        // monster if the camera or the placing changes.
        game.Tap(far.Object.Space!.ToScreen(far.AimPoint));
    }

    private static void KillFirstElite(TestGame game)
    {
        game.StartQuest(3);
        // Protects the castle through the nine seconds of challenge, before KillAll ends the
        // fight.
        Battlefield.Instance.castle.Entity.Invincibility = true;
        StageManager.Instance.ChallengeMode();
        game.Seconds(9);
        TrainingGround.KillAll();
    }

    private static void CallGoblin(TestGame game)
    {
        DB_PlayerGameData.Ins.treasureGoblinCount.Value = -2;
        game.Seconds(3);
    }

    private static void OpenOffer(TestGame game, int claims)
    {
        CallGoblin(game);
        // The goblin is called with a count of -2 in either case. The wanted count replaces it
        // only now, before the tap that opens the offer, so claims affects the offer and not the
        // arrival.
        DB_PlayerGameData.Ins.treasureGoblinCount.Value = claims;
        game.Tap("goblinBody");
    }
}
