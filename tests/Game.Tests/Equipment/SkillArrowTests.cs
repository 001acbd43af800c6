/*
 * Checks skills from the copies that pay for their levels, through the slots they are worn in, to
 * the texts that describe them. The tests write levels and slots straight into Data or act through
 * Gives, SkillArrows, SkillSlots and the popup, then compare slots, stats and texts with the
 * values expected or computed for the fight. Two numberings meet here: Data, SkillArrows and
 * SkillSlots take an index from 0, while SkillInstance, recipes, buffs and the stored slot values
 * use index + 1, with 0 for an empty slot.
 */
using Engine;
using Game.Battle;
using Game.Screens;
using Xunit;

namespace Game.Tests.Equipment;

public class SkillArrowTests
{
    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;
    private static int[] Slots => [.. SkillSlots.Current.Select(slot => slot.Value)];

    /// <summary>
    /// Of 13 D copies one opens the grade and twelve pay levels 1 to 5. Of 7 C copies one again
    /// only opens, five pay levels 6 to 8 and one is left. With C alone the twelve spare copies
    /// stay, as they cannot pay a level in D's band.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 0, 0)] // the first copy only opens its grade
    [InlineData(5, 0, 2, 1)]
    [InlineData(13, 0, 5, 0)]
    [InlineData(13, 1, 5, 0)]
    [InlineData(13, 7, 8, 1)]
    [InlineData(0, 13, 0, 12)] // a higher grade raises the cap, but pays no lower level
    public void Each_band_of_levels_is_paid_with_copies_of_its_own_grade(int d, int c, int level, int left)
    {
        using var game = new TestGame(Players.Fresh);
        Gives.GiveSkill(Rank.D, 7, d);
        if (c > 0)
            Gives.GiveSkill(Rank.C, 7, c);
        SkillArrows.LevelUpAll();
        Assert.Equal(level, SkillArrows.Level(7));
        Assert.Equal(left, SkillArrows.Copies(7, Rank.D) + SkillArrows.Copies(7, Rank.C));
    }

    [Fact]
    public void A_skill_stands_once_in_a_preset_and_only_in_open_slots()
    {
        using var game = new TestGame(Players.Fresh);
        game.Frames(2);
        Data.jobTier.Value = 2;
        Gives.GiveSkill(Rank.D, 7, 1);
        // Skill 8 is not owned, and at job tier 2 neither slot 3 nor preset 1 is open, so these
        // three must be refused.
        Assert.False(SkillSlots.Equip(8, preset: 0, slot: 0));
        Assert.False(SkillSlots.Equip(7, preset: 0, slot: 3));
        Assert.False(SkillSlots.Equip(7, preset: 1, slot: 0));
        SkillSlots.Equip(7, preset: 0, slot: 0);
        // A second place moves the skill, so slot 0 empties. Choosing the same place once more
        // takes it off.
        SkillSlots.Equip(7, preset: 0, slot: 2);
        Assert.Equal([0, 0, 8, 0, 0], Slots);
        SkillSlots.Equip(7, preset: 0, slot: 2);
        Assert.Equal([0, 0, 0, 0, 0], Slots);
        Assert.True(RedDotManager.Instance.GetNode(RedDotKey.SKILL).IsActive);
    }

    /// <summary>
    /// Indices 2, 15, 17 and 19 appear in the slots as 3, 16, 18 and 20. Skill 17 is worn from the
    /// start: with one slot it gives way to 19 at equal levels and stays when it is one level
    /// ahead.
    /// </summary>
    [Theory]
    [InlineData(0, 0, new[] { 20, 0, 0, 0, 0 })]
    [InlineData(0, 1, new[] { 18, 0, 0, 0, 0 })] // the new one has a lower level
    [InlineData(1, 0, new[] { 16, 20, 0, 0, 0 })] // the first promotion's gift keeps a place
    [InlineData(4, 0, new[] { 18, 20, 16, 3, 0 })]
    public void Auto_equip_takes_the_highest_skills_unless_a_worn_one_has_a_higher_level(
        int job,
        int level,
        int[] slots
    )
    {
        using var game = new TestGame(Players.Fresh);
        Data.jobTier.Value = job;
        foreach (var index in (int[])[2, 15, 17, 19])
            Gives.GiveSkill(Rank.D, index, 1);
        (Data.skillSlotA[0].Value, Data.skillLevel[17].Value) = (18, level);
        // AutoEquip tells whether it changed something. The case that ends with 18 alone is
        // already right at the start, so there false is expected; a second call finds nothing to
        // do.
        Assert.Equal(slots[0] != 18 || slots[1] > 0, SkillSlots.AutoEquip());
        Assert.False(SkillSlots.AutoEquip());
        Assert.Equal(slots, Slots);
    }

    [Fact]
    public void The_mastered_draining_skill_counts_only_in_the_current_preset()
    {
        using var game = new TestGame(Players.Veteran);
        game.Frames(2);
        Data.skillLevel[4].Value = 35;
        var before = Drain();
        // Preset 0 is the current one, so the same skill adds 0.03 there and nothing here.
        SkillSlots.Equip(4, preset: 1, slot: 0);
        Assert.Equal(before, Drain());
        SkillSlots.Equip(4, preset: 0, slot: 0);
        Assert.Equal(before + 0.03f, Drain(), 0.0001f);

        static float Drain() => StatManager.Instance.Stats.Final(StatString.NomalDrain);
    }

    [Theory, InlineData(-1), InlineData(20), InlineData(35)]
    public void Every_skill_is_described_and_tells_the_damage_that_its_hit_deals(int level)
    {
        using var game = new TestGame(Players.Veteran);
        for (var index = 0; index < DB_PlayerGameData.skillCount; index++)
        {
            Data.skillLevel[index].Value = level;
            var texts = new SkillTexts(index);
            Assert.DoesNotContain("{", texts.Description + texts.FirstUpgrade + texts.SecondUpgrade);
            if (SkillInstance.Of(index + 1).GetEffect("DamageP") is not { } damage || (index, level) == (42, 35))
                continue; // the bonus of the mastered Earthshaker stands in its upgrade's text
            // Takes the damage from a real Cast and looks for it between > and <, so the number
            // must fill its tag whole: 12 would not match 112.
            var hit = new Cast(new SkillRecipe(), new SkillShot(index + 1, damage.baseValue)).Shot.Skill!.Value;
            Assert.Contains($">{NumberText.Decimal(hit.Percent, 1)}<", texts.Description);
        }
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Every_step_of_a_buff_skill_changes_the_fight_of_new_and_old_players(bool isOld)
    {
        using var game = new TestGame(isOld ? Players.Veteran : Players.Midway);
        List<string> idle = [];
        foreach (var step in SkillBuffs.BySkill.SelectMany(rows => rows.GroupBy(row => (row.Skill, row.Upgrade))))
        {
            var level = new[] { 0, SkillLevels.FirstUpgradeLevel, SkillLevels.SecondUpgradeLevel }[step.Key.Upgrade];
            var skill = new SkillInstance(SkillData.Of(step.Key.Skill), level);
            // A step passes if one of its rows has no stat to measure or raises its stat by more
            // than 2 %. Failing steps are collected, so one run names them all.
            if (!step.Any(row => row.Stat == StatString.Null || Rise(row.EffectOf(skill)) > 0.02))
                idle.Add($"skill {step.Key.Skill} at level {level}");
        }
        Assert.Equal("", string.Join(", ", idle));

        static double Rise(in BuffEffect effect)
        {
            var stats = StatManager.Instance.Stats;
            // Counted stops at the stat's limit, so a buff on a stat that is already full rises by
            // 0. The effect is removed again afterwards, so the next row starts from the same
            // stats.
            var before = Counted(effect.Stat);
            effect.AddTo(stats);
            var after = Counted(effect.Stat);
            effect.RemoveFrom(stats);
            return after / before - 1;
        }

        // Only the skills of top bows and of mastered arrows follow the hit effect rate.
        static double Counted(StatString stat) =>
            stat == StatString.AddEffectP
                ? 1
                : Math.Min(StatManager.Instance.Stats.Final(stat), StatLimits.Of(stat) ?? double.MaxValue);
    }

    [Fact]
    public void An_upgrade_tells_how_long_the_skill_will_then_last()
    {
        using var game = new TestGame(Players.Veteran);
        Assert.True(StatManager.Instance.Stats.Final(StatString.BuffT) > 0);
        foreach (var (skill, level) in new[] { (9, 20), (42, 20), (23, 35), (34, 35), (45, 35) })
        {
            // The text is read one level below the upgrade and the duration at the upgrade itself,
            // so the promise is compared with what then holds.
            Data.skillLevel[skill - 1].Value = level - 1;
            var texts = new SkillTexts(skill - 1);
            var told = level == SkillLevels.FirstUpgradeLevel ? texts.FirstUpgrade : texts.SecondUpgrade;
            Data.skillLevel[skill - 1].Value = level;
            var upgraded = SkillInstance.Of(skill);
            var seconds = upgraded.GetEffectValue(upgraded.data.effects[0], isValue: false);
            Assert.Contains(FormattableString.Invariant($">{seconds:#,0.#}<"), told);
        }
    }

    [Theory, InlineData(0, 0), InlineData(20, 1), InlineData(35, 2)]
    public void A_skill_names_every_status_that_it_leaves_and_every_stat_that_it_raises(int level, int upgrade)
    {
        using var game = new TestGame(Players.Veteran);
        for (var index = 0; index < DB_PlayerGameData.skillCount; index++)
        {
            Data.skillLevel[index].Value = level;
            var texts = new SkillTexts(index);
            string[] told = [texts.Description, texts.FirstUpgrade, texts.SecondUpgrade];
            // The loop also ends when the chain does, because null compared with <= is false.
            for (var step = SkillRecipes.OfSkill(index + 1); step?.fromUpgrade <= upgrade; step = step.then)
            {
                // With fewer types than upgrades the last one goes on, so a single entry serves
                // upgrade 2 as well. The status may be named in the text of this or a lower
                // upgrade, while a stat below must be named in the text of its own.
                var left = step.statuses.Select(status => status.type[Math.Min(upgrade, status.type.Length - 1)]);
                foreach (var type in left.Where(type => type != StatusEffectType.Null))
                    Assert.Contains(Texts.Get(StatusLook.Of(type).Name), string.Join(' ', told[..(upgrade + 1)]));
            }
            var buffs = SkillBuffs.BySkill[index + 1].Where(buff => buff.Upgrade == upgrade);
            foreach (var buff in buffs.Where(buff => buff.Type == $"{buff.Stat}"))
                Assert.Contains(GameManager.GetStatName(buff.Stat), told[upgrade]);
        }
    }

    [Fact]
    public void The_popup_raises_and_equips_the_selected_skill()
    {
        using var game = new TestGame(Players.Midway);
        Data.skillLevel[2].Value = 11;
        Data.skill3HaveCount[2].Value = 3;
        game.Frames(2);
        game.TapEach("popupButtonController/skill", "grid/skill2", "levelButton", "levelButton");
        // The first tap takes two of the three copies for level 12; the one left cannot pay the
        // second tap.
        Assert.Equal((12, 1), (SkillArrows.Level(2), SkillArrows.Copies(2, Rank.B)));
        game.TapEach("equipButton", "preset1/slot0", "preset0/slot3");
        // The tap on preset 1 puts nothing there and the choice stays open, so the next tap still
        // places the skill, stored as 3.
        Assert.Equal((3, 0), (Slots[3], Data.skillSlotB[0].Value));
    }

    [Theory, InlineData(16), InlineData(88)]
    public void Auto_equip_completes_its_quest_even_when_nothing_is_left_to_change(int quest)
    {
        using var game = new TestGame(Players.Midway);
        game.Frames(2);
        // Equips the best beforehand, so the tap made during the quest has nothing to change and
        // must count all the same.
        SkillSlots.AutoEquip();
        game.StartQuest(quest);
        game.TapEach("popupButtonController/skill", "autoEquipButton");
        Assert.True(QuestManager.Instance.GetComplete());
    }
}
