using static Game.Define.MoneyVisualType;

namespace Game;

/// <summary>Opens boxes of random gear, skills and companions, with draws that a restart cannot change.</summary>
public static class RandomRewards
{
    private const int StarsPerRank = 4;

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    /// <summary>The boxes that a plain grant opens; those of gear are opened only by <see cref="Rewards"/>.</summary>
    public static bool OpensWhenGranted(MoneyVisualType type) =>
        type is (>= B_RandomZirer and <= SSS_RandomZirer) or (>= SS_RandomWeapon_Mile and <= SS_RandomSkill_Mile);

    public static bool CanOpen(MoneyVisualType type) => OpensWhenGranted(type) || GearBox(type) != null;

    /// <summary>The box that stands for a random bow, or a core, of an item number up to rank SS.</summary>
    public static Reward BoxOf(int number, bool isCore, decimal amount = 0) =>
        new(
            Enum.Parse<MoneyVisualType>($"{(Rank)(number / StarsPerRank)}_Random{(isCore ? "Core" : "Weapon")}"),
            amount,
            number
        );

    /// <summary>Gives what the boxes hold and returns it. It stops at the first give that is refused.</summary>
    public static List<Reward> Open(MoneyVisualType box, int count)
    {
        List<Reward> given = [];
        while (given.Count < count && OpenOne(box) is { } reward)
            given.Add(reward);
        return given;
    }

    /// <summary>The kind of bow in a box. The boxes of ranks D and C hold short bows, without a draw.</summary>
    public static Weapon_type GetRandomSeedWeapon(MoneyVisualType box)
    {
        var seed = box switch
        {
            B_RandomWeapon => Data.b1WeaponSeed,
            B_Star4RandomWeapon => Data.b4WeaponSeed,
            A_RandomWeapon => Data.a1WeaponSeed,
            A_Star4RandomWeapon => Data.a4WeaponSeed,
            S_RandomWeapon => Data.s1WeaponSeed,
            S_Star4RandomWeapon => Data.s4WeaponSeed,
            SS_RandomWeapon => Data.ss1WeaponSeed,
            SS_Star4RandomWeapon => Data.ss4WeaponSeed,
            SS_RandomWeapon_Mile => Data.ssWeaponSeed,
            _ => null,
        };
        return (Weapon_type)(seed?.Int(0, 3) ?? 0);
    }

    /// <summary>Stars 0 to 3 for a draw of 1 to 10: chances of 40, 30, 20 and 10 percent.</summary>
    public static int StarOf(int draw) =>
        draw switch
        {
            <= 4 => 0,
            <= 7 => 1,
            <= 9 => 2,
            _ => 3,
        };

    /// <summary>The number of a bow or castle part of that rank, with a random star.</summary>
    public static int DrawGear(Rank rank, RandomSeed seed) => (int)rank * StarsPerRank + StarOf(seed.Int(1, 11));

    private static Reward? OpenOne(MoneyVisualType box)
    {
        if (Draw(box) is not { } drawn)
            return null;
        return GameManager.GrantItemByType(drawn.Type, 1, drawn.Index) ? drawn : null;
    }

    /// <summary>Draws what a box holds, without giving it.</summary>
    public static Reward? Draw(MoneyVisualType box)
    {
        if (box is (>= B_RandomZirer and <= SSS_RandomZirer) or SS_RandomSkill_Mile)
        {
            var item = box == SS_RandomSkill_Mile ? SkillSS : Zirer;
            return ItemKind.Of(item)!.Draw(box) is { } member ? new(item, 1, member) : null;
        }
        var gear = box switch
        {
            SS_RandomWeapon_Mile => (Short_bow, DrawGear(Rank.SS, Data.ssCoreSeed)),
            SS_RandomCore_Mile => (Core, DrawGear(Rank.SS, Data.ssCoreSeed)),
            _ => GearBox(box),
        };
        if (gear is not var (kind, number))
            return null;
        return new(kind == Short_bow ? Short_bow + (int)GetRandomSeedWeapon(box) : kind, 1, number);
    }

    private static (MoneyVisualType Kind, int Number)? GearBox(MoneyVisualType box) =>
        box switch
        {
            D_RandomWeapon => (Short_bow, 0),
            C_RandomWeapon => (Short_bow, StarsPerRank),
            D_RandomCore => (Core, 0),
            C_RandomCore => (Core, StarsPerRank),
            >= B_RandomWeapon and <= SS_Star4RandomWeapon => (Short_bow, NumberInRow(box - B_RandomWeapon)),
            >= B_RandomCore and <= SS_Star4RandomCore => (Core, NumberInRow(box - B_RandomCore)),
            >= B_RandomRampart and <= SS_Star4RandomRampart => (Rampart, NumberInRow(box - B_RandomRampart)),
            >= B_RandomFortress and <= SS_Star4RandomFortress => (Fortress, NumberInRow(box - B_RandomFortress)),
            _ => null,
        };

    // From rank B on, the boxes of a kind are numbered in tens: first star, fourth star, next rank.
    private static int NumberInRow(int offset) =>
        ((int)Rank.B + offset / 20) * StarsPerRank + (offset % 20 == 0 ? 0 : 3);
}
