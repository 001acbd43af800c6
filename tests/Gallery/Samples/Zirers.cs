/*
 * Shows the companions beside the archer: at rest, with gaps between them, and fighting. Both
 * fights share one routine and differ only in the companions they equip; it runs the time itself,
 * so those samples add no seconds.
 */
using Engine;
using Game;
using Game.Battle;
using Game.Tests;

namespace Gallery;

internal sealed class ZirerSamples : SampleSet
{
    public override IEnumerable<Sample> Samples =>
        [
            new("situations/companions in their places", TrainingGround.Clear) { Player = Players.Veteran },
            new("situations/companions, empty places", LeavePlacesEmpty) { Player = Players.Veteran },
            new("situations/companions fight", game => Fight(game, 4, 54, 149, 89, 174))
            {
                Player = Players.Veteran,
                Seconds = 0,
            },
            new("situations/companions fight, other attacks", game => Fight(game, 22, 44, 79, 142, 109))
            {
                Player = Players.Veteran,
                Seconds = 0,
            },
        ];

    private static void LeavePlacesEmpty(TestGame game)
    {
        TrainingGround.Clear(game);
        foreach (var place in (int[])[0, 2, 4, 6, 7])
            ZirerParty.Instance.ChangeUnEquipZirer(place);
    }

    private static void Fight(TestGame game, params int[] ranged)
    {
        TrainingGround.Clear(game);
        // The position in the argument list is the place: in the first fight 4 goes to place 0 and
        // 54 to place 1.
        foreach (var (place, number) in ranged.Index())
            ZirerParty.Instance.ChangeEquipZirer(number, place);
        game.Seconds(3.5f); // until the note about the party's power has gone
        Battlefield.Instance.player.ForceStopAttack();
        // Six monsters from x 2 to 4.5, with y repeating -0.8, -1.45, -2.1.
        for (var i = 0; i < 6; i++)
            TrainingGround.Place(2 + 0.5f * i, -0.8f - 0.65f * (i % 3), i, health: 1e40);
        game.Seconds(2.62f);
    }
}
