/*
 * Compares the numbers in the skill texts with the change that each buff makes to the stats. For
 * every skill it joins the texts unlocked at the level, records all stats, starts the buffs and
 * checks stat by stat.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Engine;
using Game.Battle;
using Game.Screens;
using Xunit;
using static Game.Define.StatString;

namespace Game.Tests.UI;

// What the buffs of the archer's skills say, and what they do.
public sealed partial class PromiseTests
{
    /// <summary>
    /// These are compared as a ratio: from 200 to 260 is 30 %. Other stats are compared by
    /// difference.
    /// </summary>
    private static readonly StatString[] RaisedInProportion =
    [
        AttackPower,
        CriticalD,
        SCriticalD,
        EAttackSpeed,
        DPenetration,
    ];

    [Theory, InlineData(0), InlineData(SkillLevels.FirstUpgradeLevel), InlineData(SkillLevels.SecondUpgradeLevel)]
    public void A_buff_skill_raises_the_stats_that_it_names_by_the_numbers_that_it_says(int level)
    {
        using var game = new TestGame(Players.Fresh);
        game.Frames(2);
        foreach (var skill in SkillBuffs.BySkill.Select(buffs => buffs.Key))
        {
            Data.skillLevel[skill - 1].Value = level;
            var texts = new SkillTexts(skill - 1);
            string[] upgrades = [texts.FirstUpgrade, texts.SecondUpgrade];
            var told = string.Join(' ', upgrades.Take(SkillLevels.UpgradeAt(level)).Prepend(texts.Description));
            told = Markup().Replace(told, "");

            var before = ValuesInPercent();
            var seconds = BuffManager.Instance.StartSkillBuffs(skill);
            // The position in the array is the StatString value. Stats that the text leaves out
            // are checked as well: their sum is 0, so an unannounced rise fails.
            foreach (var (stat, (was, now)) in before.Zip(ValuesInPercent()).Index())
            {
                var key = (StatString)stat;
                var risen = RaisedInProportion.Contains(key) ? 100 * (now / was - 1) : now - was;
                var named = Regex.Matches(told, $@"\b{GameManager.GetStatName(key)} \+(\d+(?:\.\d+)?)(%?)");
                // A number without a percent sign is a factor, so +0.5 counts as 50.
                var said = named.Sum(match => NumberOf(match) * (match.Groups[2].Length > 0 ? 1 : 100));
                // For 30 the margin is 0.1 + 0.6 = 0.7.
                Assert.True(Math.Abs(said - risen) < 0.1 + 0.02 * said, $"{skill}, {key}: {risen} for \"{told}\"");
            }
            if (Regex.Match(told, @"^For ([\d.]+) s") is { Success: true } time)
                Assert.Equal(NumberOf(time), seconds, 0.05);
            // Otherwise the next skill would be measured on top of this one.
            BuffManager.Instance.AllRemoveBuff();
        }
    }

    private static double NumberOf(Match match) => double.Parse(match.Groups[1].Value, CultureInfo.InvariantCulture);

    private static double[] ValuesInPercent() =>
        [.. Enumerable.Range(0, (int)Null).Select(stat => InPercent((StatString)stat))];
}
