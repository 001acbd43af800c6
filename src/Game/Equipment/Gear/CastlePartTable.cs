using static Game.Define.StatString;

namespace Game;

/// <summary>
/// The castle parts. The three kinds share their numbers, and use them for durability or for defense.
/// </summary>
internal static class CastlePartTable
{
    // By number: durability, defense, equipped bonus, owned bonus, archive bonus.
    // csharpier-ignore
    private static readonly Row[] Rows =
    [
        new(100,   10,   new(1, 7),           new(1, 0.1f),    5),
        new(150,   15,   new(2, 7),           new(1.5f, 0.1f), 5),
        new(200,   20,   new(3, 7),           new(2, 0.1f),    5),
        new(250,   25,   new(4, 7),           new(2.5f, 0.1f), 5),
        new(400,   30,   new(67, 6.9f),       new(3, 0.4f),    10),
        new(500,   40,   new(68, 6.9f),       new(4, 0.4f),    10),
        new(600,   50,   new(69, 6.9f),       new(5, 0.4f),    10),
        new(700,   60,   new(70, 6.9f),       new(6, 0.4f),    10),
        new(1000,  80,   new(187, 24.1f),     new(7, 0.7f),    15),
        new(1500,  100,  new(189, 24.1f),     new(8, 0.7f),    15),
        new(2000,  120,  new(191, 24.1f),     new(9, 0.7f),    15),
        new(2500,  150,  new(193, 24.1f),     new(10, 0.7f),   15),
        new(4000,  200,  new(824, 29.9f),     new(12, 1.25f),  20),
        new(5000,  250,  new(829, 29.9f),     new(14, 1.25f),  20),
        new(6000,  300,  new(834, 29.9f),     new(16, 1.25f),  20),
        new(7000,  350,  new(839, 29.9f),     new(18, 1.25f),  20),
        new(10000, 500,  new(1831, 70.15f),   new(20, 1.7f),   50),
        new(13000, 600,  new(1841, 70.15f),   new(25, 1.7f),   50),
        new(16000, 700,  new(1851, 70.15f),   new(30, 1.7f),   50),
        new(20000, 800,  new(1861, 70.15f),   new(35, 1.7f),   50),
        new(25000, 1000, new(5464, 132.7f),   new(40, 4),      100),
        new(30000, 1200, new(5484, 132.7f),   new(50, 4),      100),
        new(35000, 1500, new(5504, 132.7f),   new(60, 4),      100),
        new(40000, 2000, new(5524, 132.7f),   new(70, 4),      100),
        new(50000, 4000, new(14526, 176.74f), new(100, 7),     300),
        new(50000, 4000, new(14526, 176.74f), new(100, 7),     300),
        new(50000, 4000, new(14526, 176.74f), new(100, 7),     300),
    ];

    // By number: core, rampart, fortress.
    // csharpier-ignore
    private static readonly Engraving[][] Engravings =
    [
        [new(MaxHp, 10),        new(MaxHp, 5),         new(MaxHp, 5)],
        [new(Defense, 10),      new(Defense, 5),       new(Defense, 5)],
        [new(FeverT, 5),        new(DPenetration, 3),  new(NormalMonsterD, 2)],
        [new(FeverAmount, 5),   new(DamageReduce, 1),  new(BossMonsterD, 2)],
        [new(GoldAmount, 5),    new(FireZirerD, 3),    new(NormalTypeD, 3)],
        [new(ItemP, 5),         new(WaterZirerD, 3),   new(TankerTypeD, 3)],
        [new(ExpAmount, 5),     new(EarthZirerD, 3),   new(ArcherTypeD, 3)],
        [new(BuffT, 3),         new(WindZirerD, 3),    new(ThiefTypeD, 3)],
        [new(MaxHp, 15),        new(LightZirerD, 3),   new(MageTypeD, 3)],
        [new(Defense, 15),      new(DarkZirerD, 3),    new(Dexterity, 5)],
        [new(FeverT, 10),       new(MaxHp, 10),        new(MaxHp, 10)],
        [new(FeverAmount, 10),  new(Defense, 10),      new(Defense, 10)],
        [new(MaxHp, 20),        new(MaxHp, 10),        new(MaxHp, 10)],
        [new(Defense, 20),      new(Defense, 10),      new(Defense, 10)],
        [new(AttackPower, 10),  new(DPenetration, 5),  new(NormalMonsterD, 5)],
        [new(BuffT, 10),        new(DamageReduce, 3),  new(BossMonsterD, 5)],
        [new(GoldAmount, 20),   new(FireZirerD, 5),    new(NormalTypeD, 5)],
        [new(ItemP, 20),        new(WaterZirerD, 5),   new(TankerTypeD, 5)],
        [new(ExpAmount, 20),    new(EarthZirerD, 5),   new(ArcherTypeD, 5)],
        [new(FeverAmount, 20),  new(WindZirerD, 5),    new(ThiefTypeD, 5)],
        [new(MaxHp, 30),        new(LightZirerD, 5),   new(MageTypeD, 5)],
        [new(Defense, 30),      new(DarkZirerD, 5),    new(Dexterity, 10)],
        [new(AttackPower, 30),  new(MaxHp, 30),        new(MaxHp, 30)],
        [new(FeverT, 20),       new(Defense, 30),      new(Defense, 30)],
        [new(MaxHp, 300),       new(MaxHp, 300),       new(MaxHp, 300)],
        [new(Defense, 300),     new(Defense, 300),     new(Defense, 300)],
        [new(AttackPower, 100), new(AttackPower, 100), new(AttackPower, 100)],
    ];

    private static readonly string[] NameTerms = ["CoreName", "RampartName", "CastleName"];
    private static readonly string[] Materials =
    [
        "01_wood",
        "02_stone",
        "03_copper",
        "04_steel",
        "05_mithril",
        "06_magic",
    ];

    public static PartsData[] Build(Parts_type kind) =>
        [
            .. Rows.Select(
                (row, number) =>
                    new PartsData(
                        kind,
                        Durability: kind == Parts_type.Rampart ? 0 : row.Durability,
                        Defense: kind == Parts_type.Fortress ? 0 : row.Defense
                    )
                    {
                        Number = number,
                        NameTerm = NameTerms[(int)kind] + (number + 1),
                        Picture = Picture(kind, number),
                        Stars = number < Gear.FirstTopNumber ? number % 4 + 1 : 0,
                        Equipped = row.Equipped,
                        Owned = row.Owned,
                        ArchiveBonus = row.ArchiveBonus,
                        Engraving = Engravings[number][(int)kind],
                    }
            ),
        ];

    private static string Picture(Parts_type kind, int number) =>
        (kind, number) switch
        {
            (Parts_type.Core, _) => $"ui_core_icon_01_{number + 1:00}",
            (Parts_type.Rampart, >= Gear.FirstTopNumber) => $"castle_icon_wall_07_sss{number % 4 + 1}",
            (Parts_type.Rampart, _) => $"castle_icon_wall_{Materials[number / 4]}{number % 4:#}",
            (_, >= Gear.FirstTopNumber) => $"castle_icon_07_sss{number % 4 + 1}",
            _ => $"castle_icon_{Materials[number / 4]}",
        };

    private sealed record Row(int Durability, int Defense, LevelBonus Equipped, LevelBonus Owned, int ArchiveBonus);
}
