/*
 * Sets level, job, kills, costumes, gold upgrades, stat trees, perks and the archer's potential
 * lines. Some values go through the data object, while Train, Perks and Roll write to cells
 * reached through static members. Those must therefore belong to the same player as the data.
 */
namespace Game.Tests;

internal sealed class GrowthShare : PlayerShare
{
    public override void Midway(DB_PlayerGameData data)
    {
        Reach(data, level: 380, job: 3, kills: 50_000);
        // Values go by position in GoldUpgrades.Lines, so reordering those lines would shift the
        // levels.
        Train(2000, 2000, 2000, 100, 130, 600, 112, 7, 0, 0);
        Spend(data, tree: 0, 50, 30, 50, 40, 50, 0, 0, 20, 0, 50, 0);
        Spend(data, tree: 3, 50, 0, 20);
        Perks.Slots[0].Value = Perks.DamageToWounded;
        Roll(0, AbilityType.AttackPower, Rank.A, 18.4f);
        Roll(1, AbilityType.MaxHp, Rank.B, 27.5f);
    }

    public override void Veteran(DB_PlayerGameData data)
    {
        Reach(data, level: 1430, job: 6, kills: 1_000_000);
        Train(41_500, 41_200, 41_300, 100, 1000, 10_000, 1000, 60, 500, 500);
        // Trees 0 to 2 share one spread; tree 3 gets its own below.
        for (var tree = 0; tree < 3; tree++)
            Spend(data, tree, 50, 50, 50, 50, 50, 50, 20, 50, 0, 50, 0);
        Spend(data, tree: 3, 50, 0, 50, 0, 0, 0, 0, 0, 0, 50, 0);
        Perks.Slots[0].Value = Perks.DamageAtHighSpeed;
        Perks.Slots[1].Value = Perks.SkillRaisesSkillDamage;
        // Adds to the costumes 0 to 6 that Reach gave for job 6.
        data.costumeHave[8].Value = data.costumeHave[11].Value = 1;
        // Steps by two to fill lines in pairs: attack 17, 19, 21 and critical 40, 42, 44.
        for (var line = 0; line < 6; line += 2)
        {
            Roll(line, AbilityType.AttackPower, Rank.A, 17 + line);
            Roll(line + 1, AbilityType.CriticalD, Rank.A, 40 + line);
        }
    }

    private static void Reach(DB_PlayerGameData data, int level, int job, long kills)
    {
        data.playerLevel.Value = level;
        data.jobTier.Value = job;
        data.allKillCount.Value = kills;
        // Inclusive, so job 3 owns four costumes, 0 to 3.
        for (var costume = 0; costume <= job; costume++)
            data.costumeHave[costume].Value = 1;
    }

    private static void Train(params int[] levels)
    {
        // Passing more levels than there are lines would throw.
        for (var i = 0; i < levels.Length; i++)
            GoldUpgrades.Lines[i].Cell.Value = levels[i];
    }

    private static void Spend(DB_PlayerGameData data, int tree, params int[] levels)
    {
        // The tree must be one that has a level list, since null is not handled here.
        Fill(data.GetStatLevelList(tree)!, levels);
    }

    private static void Roll(int line, AbilityType type, Rank grade, float value) =>
        GearShare.Roll(ArcherPotential.Lines[line], type, grade, value);
}
