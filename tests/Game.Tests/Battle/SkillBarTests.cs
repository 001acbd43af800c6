/*
 * Tests the skill slots of the archer: firing by a press, automatic use, cooldowns and presets.
 * The constructor puts skill 4 into slot 0 and skill 44 into slot 2 with automatic use off, then
 * starts the attack. The tests press buttons or let time pass and read the cooldown of a slot,
 * where 0 means ready.
 */
using Game.Battle;
using Xunit;

namespace Game.Tests.Battle;

public sealed class SkillBarTests : SkillArena
{
    public SkillBarTests()
    {
        Data.nowQuestNum.Value = 100;
        Data.onAutoSkill.Value = 0;
        Equip(0, 4);
        Equip(2, 44);
        Archer.StartAttack();
    }

    private static ArcherSkills Skills => Archer.Skills;

    /// <summary>
    /// A reduction of 0.9 counts as 0.4, hence 10 * 0.6 = 6, and a negative one counts as none. A
    /// cooldown of 0.1 stays at 0.1 instead of falling to 0.06.
    /// </summary>
    [Theory, InlineData(10, 0.25f, 7.5f), InlineData(10, 0.9f, 6), InlineData(10, -1, 10), InlineData(0.1f, 0.4f, 0.1f)]
    public void The_reduction_of_a_cooldown_has_limits(float seconds, float reduction, float expected) =>
        Assert.Equal(expected, ArcherSkills.ReducedCooldown(seconds, reduction), 1e-5f);

    [Fact]
    public void A_press_fires_once_and_the_slot_cools_until_a_restart()
    {
        MakeImmune();
        Game.Tap("slot2");
        Game.Tap("slot2");
        // Two presses must leave the damage of one, since the second finds the slot cooling.
        Assert.Equal(SkillData.Of(44).effects[0].baseValue, Dealt(DamageSource.Skill, 44), 1);
        Skills.AllSkillCoolTimeDown(0.5f);
        Assert.InRange(Skills.Cooldown(2), 9, 10);
        GlobalEventModule.EmitEvent(StageEvent.Restarted);
        Assert.Equal(0, Skills.Cooldown(2));
    }

    [Fact]
    public void Auto_uses_one_slot_at_a_time_and_only_within_range()
    {
        Archer.attack_range = 1;
        Game.Tap("skillAutoButton");
        Game.Seconds(1);
        Assert.Equal((1, 0), (Data.onAutoSkill.Value, Skills.Cooldown(0)));

        Archer.attack_range = Player.UsualAttackRange;
        Game.Until(() => Skills.Cooldown(0) > 0);
        Assert.Equal(0, Skills.Cooldown(2));
        // The second slot has to follow within 0.3 seconds, but not together with the first.
        Game.Until(() => Skills.Cooldown(2) > 0, 0.3f);
    }

    [Fact]
    public void No_skill_is_used_in_a_storm()
    {
        CastSkill(SkillNumber.Coronation, 0);
        Assert.False(Skills.TryUse(2));
    }

    /// <summary>
    /// Tier 4 leaves preset 0 in place with its slot ready. Tier 5 opens preset 1, whose skill 2
    /// starts with a cooldown that rounds up to 10.
    /// </summary>
    [Theory, InlineData(4, 0, 0), InlineData(5, 1, 10)]
    public void An_open_preset_is_chosen_with_its_skills_cooling(int job, int preset, int cooldown)
    {
        Data.jobTier.Value = job;
        Data.skillSlotB[0].Value = 2;
        Game.Tap("ground1");
        Assert.Equal((preset, cooldown), (Data.skillPreset.Value, (int)Math.Ceiling(Skills.Cooldown(0))));
    }
}
