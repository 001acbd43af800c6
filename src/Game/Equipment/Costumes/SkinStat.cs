using static Game.Define;

namespace Game;

/// <summary>A costume counts for being owned, worn or not.</summary>
internal sealed class SkinStat : PStatCalculator
{
    // csharpier-ignore
    public static readonly (int Costume, StatString Stat, float Percent)[] Bonuses =
    [
        (1,  StatString.AttackSpeed, 50),
        (2,  StatString.CriticalP,   10),
        (3,  StatString.AttackPower, 30),
        (4,  StatString.CriticalD,   30),
        (5,  StatString.AttackPower, 50),
        (6,  StatString.AttackPower, 100),
        (7,  StatString.AttackPower, 200),
        (8,  StatString.GoldAmount,  20),
        (9,  StatString.CriticalP,   5),
        (10, StatString.CriticalD,   10),
        (11, StatString.Cooltime,    5),
        (12, StatString.SkillD,      10),
        (13, StatString.EDamage,     5),
    ];

    public override void SumStat(PlayerStats stats)
    {
        foreach (var (costume, stat, percent) in Bonuses)
        {
            if (DB_PlayerGameData.Ins.costumeHave[costume].Value > 0)
                stats.AddPercent(stat, percent);
        }
    }
}
