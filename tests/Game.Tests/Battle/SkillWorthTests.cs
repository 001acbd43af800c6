/*
 * Guards the balance of the skills by measuring each one against the archer's plain attacks. For
 * every skill from FirstJobSkill on, Fight starts a new game, equips that skill alone and lets the
 * archer fight a crowd for 60 seconds of game time. The damage meter then splits the total into
 * the skill's share and the rest. The test writes a table of the ratios and fails when one exceeds
 * 3.
 */
using System.Numerics;
using Engine;
using Game.Battle;
using Xunit;

namespace Game.Tests.Battle;

/// <summary>An archer midway, without companions, uses one skill of the top level on a standing crowd.</summary>
public sealed class SkillWorthTests(ITestOutputHelper output)
{
    private const int FirstJobSkill = 16;
    private const int FightSeconds = 60;
    private const int CrowdSize = 12;

    [Fact]
    public void No_skill_deals_more_than_three_times_the_damage_of_the_archers_attacks()
    {
        output.WriteLine("skill, its damage in percent of the archer's attacks");
        for (var skill = FirstJobSkill; skill <= DB_PlayerGameData.skillCount; skill++)
        {
            var (attacks, own) = Fight(skill);
            output.WriteLine($"{skill, 3} {100 * own / attacks, 6:0}");
            Assert.InRange(own / attacks, 0, 3);
        }
    }

    private static (double Attacks, double Skill) Fight(int skill)
    {
        using var game = new TestGame(Players.Midway);
        TrainingGround.Clear(game);
        // A fallen castle would cut the measurement short.
        Battlefield.Instance.castle.Entity.Invincibility = true;
        var data = DB_PlayerGameData.Ins;
        data.onAutoSkill.Value = 1;
        data.skillLevel[skill - 1].Value = SkillLevels.SecondUpgradeLevel;
        data.skillGrade[skill - 1].Value = (int)Rank.SSS;
        // Empties the slots first, so that automatic use finds just the one skill under test.
        foreach (var slot in SkillSlots.Current)
            slot.Value = 0;
        SkillSlots.Current[0].Value = skill;
        // Companions would add their damage to the total and be counted as the archer's attacks.
        for (var place = 0; place < ZirerParty.PlaceCount; place++)
            ZirerParty.Instance.ChangeUnEquipZirer(place);
        // With this much health the crowd should outlast the fight, so its size stays the same.
        MonsterEntity[] crowd = [.. Enumerable.Range(0, CrowdSize).Select(_ => TrainingGround.Place(health: 1e40))];

        var meter = DamageMeterManager.Instance;
        meter.ResetAndStart();
        for (var second = 0; second < FightSeconds; second++)
        {
            // Monster 7 goes to x = 0.8 and, as 7 % 5 is 2, to y = -1.5.
            foreach (var (i, monster) in crowd.Index())
                monster.Object.Position = new Vector2(-2 + 0.4f * i, -2.2f + 0.35f * (i % 5)); // undoes pushes and pulls
            // 20 frames of 0.05 seconds make the one second of this round.
            game.Frames(20, 0.05f);
        }
        // Damage over time is counted as the skill's, and whatever remains of the total as the
        // attacks'.
        var own = TrainingGround.Dealt(source => source.Source is DamageSource.Skill or DamageSource.Dot);
        return (meter.GrandTotal - own, own);
    }
}
