using System.Numerics;
using Engine;
using Game.Battle;
using Xunit;

namespace Game.Tests.Battle;

/// <summary>The archer of a player midway fights five standing monsters: alone, then beside each species.</summary>
public sealed class ZirerWorthTests(ITestOutputHelper output)
{
    private const int FightSeconds = 60;

    // Without a skill, a passive adds more than its companion's attacks. So at rank S the median is a species whose
    // passive protects, loots or needs a partner, and those that give all that up for damage may lie further above it.
    [Theory, InlineData(ZirerRank.S, 3), InlineData(ZirerRank.SSS, 2.5)]
    public void With_its_passive_no_species_lies_far_above_the_median(ZirerRank rank, double limit)
    {
        var alone = Fight(ZirerParty.Empty).Archer;
        List<double> worths = [];
        output.WriteLine("number, own damage, archer's gain, sum: in percent of the archer alone");
        for (var number = (int)rank; number < 180; number += ZirerDatabase.RanksPerGroup)
        {
            var (archer, companion) = Fight(number);
            var (own, gain) = (100 * companion / alone, 100 * (archer / alone - 1));
            output.WriteLine($"{number, 3} {own, 6:0.0} {gain, 6:0.0} {own + gain, 6:0.0}");
            worths.Add(own + gain);
        }
        Assert.InRange(worths.Max() / worths.Order().ElementAt(worths.Count / 2), 1, limit);
    }

    private static (double Archer, double Companion) Fight(int number)
    {
        using var game = new TestGame(Players.Midway);
        TrainingGround.Clear(game);
        Battlefield.Instance.castle.Entity.Invincibility = true;
        DB_PlayerGameData.Ins.onAutoSkill.Value = 1;
        for (var place = 0; place < ZirerParty.PlaceCount; place++)
            ZirerParty.Instance.ChangeUnEquipZirer(place);
        foreach (var rate in (StatString[])[StatString.CriticalP, StatString.SCriticalP, StatString.ECriticalP])
        {
            var stat = StatManager.Instance.Stats.GetStat(rate);
            stat.Value -= stat.GetFinalValue() % 1; // a whole number of criticals leaves nothing to chance
        }
        if (number != ZirerParty.Empty)
            ZirerParty.Instance.ChangeEquipZirer(number, ZirerDatabase.IsMeleeZirer(number) ? 5 : 2);
        MonsterEntity[] crowd = [.. Enumerable.Range(0, 5).Select(_ => TrainingGround.Place(health: 1e40))];

        var meter = DamageMeterManager.Instance;
        meter.ResetAndStart();
        for (var second = 0; second < FightSeconds; second++)
        {
            foreach (var (i, monster) in crowd.Index())
                monster.Object.Position = new Vector2(0.8f * i, -1.5f); // undoes pushes and pulls
            game.Frames(20, 0.05f);
            TrainingGround.Place().TakeDamage(TrainingGround.Health, DamageKind.Plain); // some passives answer a kill
        }
        var own = TrainingGround.Dealt(source => source.Source == DamageSource.Zirer);
        return (meter.GrandTotal - own, own);
    }
}
