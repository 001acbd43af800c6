using Engine;
using static Game.Define;

namespace Game;

// Names of stats and colours of ranks, which screens of every kind show.
public static partial class GameManager
{
    private static readonly string[] OutlineByRarity =
    [
        "#B0B0B0",
        "#32B374",
        "#3D98DD",
        "#E14EE2",
        "#E6C251",
        "#F5773C",
        "#F02D60",
        "#B0B0B0",
    ];

    /// <summary>A stat that players never see has no term, and is called by its key.</summary>
    public static string GetStatName(StatString stat) => TermOf(stat) is { } term ? Texts.Get(term) : stat.ToString();

    /// <summary>White for a text that is no colour.</summary>
    public static Color HexColor(string hexCode) => Color.TryParse(hexCode, out var color) ? color : Color.White;

    public static string RareOutlineHex(int rare) => OutlineByRarity.ElementAtOrDefault(rare) ?? "";

    private static string? TermOf(StatString stat) =>
        stat switch
        {
            StatString.AttackPower => "AttackPower",
            StatString.MaxHp => "Durability",
            StatString.CriticalP => "CriticalRate",
            StatString.CriticalD => "CriticalDMG",
            StatString.AttackSpeed => "AttackSpeed",
            StatString.DamageReduce => "DmgTakenRedu",
            StatString.Cooltime => "CoolTimeRedu",
            StatString.GoldAmount => "GoldGain",
            StatString.ExpAmount => "EXPGain",
            StatString.SkillD => "SkillDMG",
            StatString.FeverAmount => "FeverGain",
            StatString.FeverT => "FeverTimeDuration",
            StatString.ItemP => "ItemDropRate",
            StatString.BuffT => "BuffDuration",
            StatString.AddEffectP => "HitEffectRate",
            StatString.EDamage => "ZirerATK",
            StatString.EAttackSpeed => "ZirerAttackSpeed",
            StatString.ECriticalP => "ZirerCritRate",
            StatString.ECriticalD => "ZirerCritDMG",
            StatString.SCriticalP => "SkillCritRate",
            StatString.SCriticalD => "SkillCritDMG",
            StatString.BarrierDmg => "StaggerIncrease",
            StatString.BadEffectT => "CloudControlDuration",
            StatString.BarrierDmgR => "StaggerTakenIncrease",
            StatString.NormalMonsterD => "NormalBonus",
            StatString.BossMonsterD => "BossBonus",
            StatString.SideArrowD => "SubArrowDMG",
            StatString.NormalTypeD => "NormalTypeBonus",
            StatString.TankerTypeD => "TankTypeBonus",
            StatString.ArcherTypeD => "ArcharTypeBonus",
            StatString.ThiefTypeD => "ThiefTypeBonus",
            StatString.MageTypeD => "MageTypeBonus",
            StatString.DPenetration => "DefPenet",
            StatString.Defense => "DefencePower",
            StatString.Dexterity => "Agility",
            StatString.PowerAttackD => "HeavyATKDMG",
            StatString.FireZirerD => "FireZirerDMG",
            StatString.WaterZirerD => "WaterZirerDMG",
            StatString.EarthZirerD => "EarthZirerDMG",
            StatString.WindZirerD => "WindZirerDMG",
            StatString.LightZirerD => "LightZirerDMG",
            StatString.DarkZirerD => "DarkZirerDMG",
            StatString.FeverCoolR => "FeverCoolTimeRedu",
            StatString.EActiveCool => "ZirerActiveCool",
            StatString.DungeonReward => "DungeonRewardAmount",
            StatString.SkillRange => "SkillRadius",
            StatString.IdleWaveDelay => "WaveCoolTime",
            _ => null,
        };
}
