namespace Game;

public static partial class Define
{
    /// <summary>The stat of a potential line, named like its <see cref="StatString"/>. Lines save the number.</summary>
    // csharpier-ignore
    public enum AbilityType
    {
        AttackPower, Defense, MaxHp, CriticalP, CriticalD, AttackSpeed, DamageReduce, Cooltime, GoldAmount, ExpAmount,
        SkillD, FeverAmount, FeverT, ItemP, SideArrowD, NormalMonsterD, BossMonsterD, NormalTypeD, TankerTypeD,
        ArcherTypeD, ThiefTypeD, MageTypeD, DPenetration, Dexterity, Null,
    }

    /// <summary>Whose potential is rolled. Each has a seeded sequence of its own.</summary>
    // csharpier-ignore
    public enum Ability_type
    {
        Player_1, Player_2, Player_3, Player_4,
        Short_S, Short_SS, Short_SSS, Short_UR,
        Long_S, Long_SS, Long_SSS, Long_UR,
        Magic_S, Magic_SS, Magic_SSS, Magic_UR,
        Core_S, Core_SS, Core_SSS, Core_UR,
        Rampart_S, Rampart_SS, Rampart_SSS, Rampart_UR,
        Fortress_S, Fortress_SS, Fortress_SSS, Fortress_UR,
        Zirer, Fighting,
    }
}
