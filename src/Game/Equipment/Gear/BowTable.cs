using static Game.Define.StatString;

namespace Game;

/// <summary>The bows. The three kinds share every number but the engraving.</summary>
internal static class BowTable
{
    // By number: attack, equipped bonus, ability, owned bonus, owned ability, archive bonus.
    // csharpier-ignore
    private static readonly Row[] Rows =
    [
        new(3,     new(1, 1),         10, new(1, 0.1f),    0,    1),
        new(5,     new(2, 1),         10, new(1.5f, 0.1f), 0,    1),
        new(7,     new(3, 1),         10, new(2, 0.1f),    0,    1),
        new(10,    new(4, 1),         10, new(2.5f, 0.1f), 0,    1),
        new(20,    new(13, 2.6f),     10, new(3, 0.4f),    0.5f, 3),
        new(30,    new(14, 2.6f),     10, new(4, 0.4f),    1,    3),
        new(40,    new(15, 2.6f),     10, new(5, 0.4f),    1.1f, 3),
        new(50,    new(16, 2.6f),     10, new(6, 0.4f),    1.2f, 3),
        new(80,    new(61, 3.3f),     15, new(7, 0.7f),    1.3f, 5),
        new(100,   new(63, 3.3f),     15, new(8, 0.7f),    1.4f, 5),
        new(120,   new(65, 3.3f),     15, new(9, 0.7f),    1.5f, 5),
        new(140,   new(67, 3.3f),     15, new(10, 0.7f),   2,    5),
        new(200,   new(148, 6.8f),    15, new(12, 1.25f),  2.5f, 10),
        new(250,   new(153, 6.8f),    15, new(14, 1.25f),  3,    10),
        new(300,   new(158, 6.8f),    15, new(16, 1.25f),  3.5f, 10),
        new(350,   new(163, 6.8f),    15, new(18, 1.25f),  4,    10),
        new(500,   new(391, 14.15f),  20, new(20, 1.7f),   4.5f, 30),
        new(600,   new(401, 14.15f),  20, new(25, 1.7f),   5,    30),
        new(700,   new(411, 14.15f),  20, new(30, 1.7f),   5.5f, 30),
        new(800,   new(421, 14.15f),  20, new(35, 1.7f),   6,    30),
        new(1000,  new(1144, 26.7f),  20, new(40, 4),      7,    50),
        new(1200,  new(1164, 26.7f),  20, new(50, 4),      8,    50),
        new(1500,  new(1184, 26.7f),  20, new(60, 4),      9,    50),
        new(2000,  new(1204, 26.7f),  20, new(70, 4),      10,   50),
        new(5000,  new(3006, 71.94f), 30, new(100, 7),     13,   100),
        new(5000,  new(3006, 71.94f), 30, new(100, 7),     13,   100),
        new(5000,  new(3006, 71.94f), 30, new(100, 7),     13,   100),
        new(10000, new(9180, 211.2f), 40, new(200, 10),    15,   100),
        new(10000, new(9180, 211.2f), 40, new(200, 10),    15,   100),
        new(10000, new(9180, 211.2f), 40, new(200, 10),    15,   100),
    ];

    // By number: short bow, long bow, magic bow.
    // csharpier-ignore
    private static readonly Engraving[][] Engravings =
    [
        [new(AttackPower, 3),     new(AttackPower, 3),     new(AttackPower, 3)],
        [new(AttackSpeed, 3),     new(AttackSpeed, 3),     new(AttackSpeed, 3)],
        [new(CriticalP, 1),       new(CriticalP, 1),       new(CriticalP, 1)],
        [new(CriticalD, 1),       new(CriticalD, 1),       new(CriticalD, 1)],
        [new(DPenetration, 1),    new(DPenetration, 1),    new(DPenetration, 1)],
        [new(SkillD, 3),          new(SkillD, 3),          new(SkillD, 3)],
        [new(SCriticalP, 1),      new(SCriticalP, 1),      new(SCriticalP, 1)],
        [new(SCriticalD, 1),      new(SCriticalD, 1),      new(SCriticalD, 1)],
        [new(Dexterity, 5),       new(Dexterity, 5),       new(Dexterity, 5)],
        [new(NormalMonsterD, 5),  new(NormalMonsterD, 5),  new(AttackPower, 5)],
        [new(BossMonsterD, 5),    new(BossMonsterD, 5),    new(AttackSpeed, 5)],
        [new(PowerAttackD, 5),    new(PowerAttackD, 5),    new(PowerAttackD, 5)],
        [new(AttackPower, 10),    new(AttackPower, 10),    new(AttackPower, 10)],
        [new(AttackSpeed, 10),    new(AttackSpeed, 10),    new(AttackSpeed, 10)],
        [new(CriticalP, 5),       new(CriticalP, 5),       new(CriticalP, 5)],
        [new(CriticalD, 5),       new(CriticalD, 5),       new(CriticalD, 5)],
        [new(DPenetration, 3),    new(DPenetration, 3),    new(DPenetration, 3)],
        [new(SkillD, 5),          new(SkillD, 5),          new(SkillD, 5)],
        [new(SCriticalP, 5),      new(SCriticalP, 5),      new(SCriticalP, 5)],
        [new(SCriticalD, 5),      new(SCriticalD, 5),      new(SCriticalD, 5)],
        [new(Dexterity, 10),      new(Dexterity, 10),      new(Dexterity, 10)],
        [new(NormalMonsterD, 10), new(NormalMonsterD, 10), new(NormalMonsterD, 10)],
        [new(BossMonsterD, 10),   new(BossMonsterD, 10),   new(BossMonsterD, 10)],
        [new(PowerAttackD, 10),   new(PowerAttackD, 10),   new(PowerAttackD, 10)],
        [new(AttackSpeed, 30),    new(BossMonsterD, 20),   new(SCriticalP, 20)],
        [new(AttackPower, 100),   new(AttackPower, 100),   new(SkillD, 40)],
        [new(NormalMonsterD, 20), new(CriticalD, 20),      new(SCriticalD, 20)],
        [new(AttackSpeed, 50),    new(BossMonsterD, 50),   new(SCriticalP, 50)],
        [new(AttackPower, 500),   new(AttackPower, 500),   new(SkillD, 80)],
        [new(NormalMonsterD, 50), new(CriticalD, 50),      new(SCriticalD, 50)],
    ];

    private static readonly string[] KindWords = ["shortbow", "longbow", "magicbow"];

    public static WeaponItemData[] Build(Weapon_type kind) =>
        [
            .. Rows.Select(
                (row, number) =>
                    new WeaponItemData(kind, row.Attack, row.Ability, row.OwnedAbility)
                    {
                        Number = number,
                        NameTerm = $"WeaponName{(int)kind * Rows.Length + number + 1}",
                        Picture = $"ui_equip_{KindWords[(int)kind]}_{number + 1:00}",
                        Stars = number < Gear.FirstTopNumber ? number % 4 + 1 : number % 3 + 2,
                        Equipped = row.Equipped,
                        Owned = row.Owned,
                        ArchiveBonus = row.ArchiveBonus,
                        Engraving = Engravings[number][(int)kind],
                    }
            ),
        ];

    private sealed record Row(
        int Attack,
        LevelBonus Equipped,
        float Ability,
        LevelBonus Owned,
        float OwnedAbility,
        int ArchiveBonus
    );
}
