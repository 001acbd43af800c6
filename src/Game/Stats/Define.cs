/*
 * Holds the enums that the stat and combat code shares as keys and categories. StatString doubles
 * as an array index: CharacterStats sizes its table by StatString.Null and creates each stat on
 * first use, while BattlePower loops over a range of keys. The order of its members is therefore
 * part of how the code works.
 */
namespace Game;

public static partial class Define
{
    /// <summary>The keys of every stat table. Saved values hold their numbers.</summary>
    public enum StatString
    {
        /// <summary>
        /// Numbers follow from position, starting at 0. A key inserted or moved shifts those behind
        /// it, and saved numbers would then mean other stats.
        /// </summary>
        AttackPower,
        MaxHp,
        CriticalP,
        CriticalD,
        AttackSpeed,
        DamageReduce,
        Cooltime,
        GoldAmount,
        ExpAmount,
        SkillD,
        FeverAmount,
        FeverT,
        ItemP,
        BuffT,
        AddEffectP,
        EDamage,
        ECriticalP,
        ECriticalD,
        SCriticalP,
        SCriticalD,
        BarrierDmg,
        BadEffectT,
        BarrierDmgR,
        NormalMonsterD,
        BossMonsterD,
        SideArrowD,
        NormalTypeD,
        TankerTypeD,
        ArcherTypeD,
        ThiefTypeD,
        MageTypeD,
        DPenetration,
        Defense,
        MonsterDefense,
        MonsterDefenseM,
        AttackRange,
        MoveSpeed,
        Dexterity,
        NomalDrain,
        AddSideArrow,
        EAttackSpeed,
        ClickD,
        Barrier,
        PowerAttackD,
        AutoClickSpeed,
        /// <summary>
        /// The six keys from here to DarkZirerD, 45 to 50, must stay together because BattlePower
        /// sums them as one range.
        /// </summary>
        FireZirerD,
        WaterZirerD,
        EarthZirerD,
        WindZirerD,
        LightZirerD,
        DarkZirerD,
        FeverCoolR,
        EActiveCool,
        DungeonReward,
        SkillRange,
        IdleWaveDelay,
        /// <summary>
        /// Stands at 56, which gives CharacterStats slots 0 to 55. It must stay last, and passing
        /// it to GetStat is out of range.
        /// </summary>
        Null,
    }

    /// <summary>The stat trees, in the order of their saved lists.</summary>
    public enum StatPerkType
    {
        Marksmanship,
        Focus,
        Command,
        Recon,
        Null,
    }

    /// <summary>The kind of attack that an arrow belongs to.</summary>
    public enum AttackType
    {
        Normal,
        Skill,
        Zirer,
        Dot,
        Reflect,
        TrueDamage,
        Sub,
        Power,
        Weapon,
        Null,
    }

    /// <summary>What a hit can leave on a unit.</summary>
    public enum StatusEffectType
    {
        /// <summary>
        /// First here, unlike in the other enums that have it, so a default value means no effect.
        /// </summary>
        Null,
        Bleed,
        Poison,
        Burn,
        Frostbite,
        Stun,
        Slow,
        Flinch,
        Airborne,
        Bind,
        Rupture,
        Toxic,
        Ignite,
        Freeze,
        Coma,
        Knockback,
        Pull,
        StatChange,
        PosionSec,
    }

    /// <summary>What the damage meter books a hit under.</summary>
    public enum DamageSource
    {
        Normal,
        Power,
        /// <summary>
        /// Skill is 2 here but 1 in AttackType, so the two enums can't be cast into each other.
        /// </summary>
        Skill,
        Sub,
        Zirer,
        Dot,
        Weapon,
        Click,
        Perk,
    }

    /// <summary>Who gave a timed buff.</summary>
    public enum Buff_Type
    {
        PlayerSkill,
        Zirer,
        Perk,
    }

    public enum Monster_type
    {
        Normal,
        Tanker,
        Thief,
        Mage,
        Archer,
        MeleeBoss,
        RangeBoss,
        Null,
    }

    /// <summary>
    /// SpawnDataSO.GetKnockbackValue pushes back only Normal, Elite and Boss; a new rank gets zero
    /// distance and speed until it has a case there.
    /// </summary>
    public enum Monster_rank
    {
        Normal,
        Elite,
        Boss,
        Invasion,
        World,
        Mission,
        Chapter,
        Null,
    }
}
