/*
 * Shows one companion skill per sample: the field and the party are emptied, one companion is
 * equipped, four monsters are placed, and the skill is cast once a target is found. Cast runs the
 * time up to the moment to be shown, which is why the samples ask for zero seconds more.
 */
using Engine;
using Game;
using Game.Battle;
using Game.Tests;

namespace Gallery;

internal sealed class ZirerSkillSamples : SampleSet
{
    /// <summary>One species of each element.</summary>
    private static readonly int[] Shown = [1, 9, 14, 22, 24, 34];

    public override IEnumerable<Sample> Samples =>
        Shown.Select(species => new Sample($"companion skills/{species:00}", game => Cast(game, species))
        {
            Player = Players.Veteran,
            Seconds = 0,
        });

    private static void Cast(TestGame game, int species)
    {
        var number = ZirerDatabase.GetSSSNumber(species);
        TrainingGround.Clear(game);
        for (var place = 0; place < ZirerParty.PlaceCount; place++)
            ZirerParty.Instance.ChangeUnEquipZirer(place);
        var home = ZirerDatabase.IsMeleeZirer(number) ? ZirerParty.FirstMeleePlace : 0;
        ZirerParty.Instance.ChangeEquipZirer(number, home);
        game.Seconds(3.5f); // until the note about the party's power has gone
        Battlefield.Instance.player.ForceStopAttack();
        // Gives x of 0.6, 1.2, 1.8 and 2.4 with y of -1.5, -1, -2 and -1.5. The huge health keeps
        // them standing.
        for (var i = 0; i < 4; i++)
            TrainingGround.Place(0.6f + 0.6f * i, -1.5f + 0.5f * ((i + 1) % 3 - 1), i, health: 1e40);
        var unit = ZirerManager.Instance.Party[home]!;
        game.Seconds(1.5f);
        game.Until(() => unit.Target != null);
        unit.ActiveSkill!.Announce(unit);
        unit.ActiveSkill.Execute(unit);
        game.Seconds(unit.ActiveSkill is ZirerShotSkill ? 0.55f : 0.3f);
    }
}
