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
    public static string GetStatName(StatString stat) =>
        stat switch
        {
            StatString.AttackPower => Texts.Get("AttackPower"),
            StatString.MaxHp => Texts.Get("Durability"),
            StatString.CriticalP => Texts.Get("CriticalRate"),
            StatString.CriticalD => Texts.Get("CriticalDMG"),
            StatString.AttackSpeed => Texts.Get("AttackSpeed"),
            StatString.DamageReduce => Texts.Get("DmgTakenRedu"),
            StatString.Cooltime => Texts.Get("CoolTimeRedu"),
            StatString.GoldAmount => Texts.Get("GoldGain"),
            StatString.ExpAmount => Texts.Get("EXPGain"),
            StatString.SkillD => Texts.Get("SkillDMG"),
            StatString.FeverAmount => Texts.Get("FeverGain"),
            StatString.FeverT => Texts.Get("FeverTimeDuration"),
            StatString.ItemP => Texts.Get("ItemDropRate"),
            StatString.BuffT => Texts.Get("BuffDuration"),
            StatString.AddEffectP => Texts.Get("HitEffectRate"),
            StatString.EDamage => Texts.Get("ZirerATK"),
            StatString.EAttackSpeed => Texts.Get("ZirerAttackSpeed"),
            StatString.ECriticalP => Texts.Get("ZirerCritRate"),
            StatString.ECriticalD => Texts.Get("ZirerCritDMG"),
            StatString.SCriticalP => Texts.Get("SkillCritRate"),
            StatString.SCriticalD => Texts.Get("SkillCritDMG"),
            StatString.BarrierDmg => Texts.Get("StaggerIncrease"),
            StatString.BadEffectT => Texts.Get("CloudControlDuration"),
            StatString.BarrierDmgR => Texts.Get("StaggerTakenIncrease"),
            StatString.NormalMonsterD => Texts.Get("NormalBonus"),
            StatString.BossMonsterD => Texts.Get("BossBonus"),
            StatString.SideArrowD => Texts.Get("SubArrowDMG"),
            StatString.NormalTypeD => Texts.Get("NormalTypeBonus"),
            StatString.TankerTypeD => Texts.Get("TankTypeBonus"),
            StatString.ArcherTypeD => Texts.Get("ArcharTypeBonus"),
            StatString.ThiefTypeD => Texts.Get("ThiefTypeBonus"),
            StatString.MageTypeD => Texts.Get("MageTypeBonus"),
            StatString.DPenetration => Texts.Get("DefPenet"),
            StatString.Defense => Texts.Get("DefencePower"),
            StatString.Dexterity => Texts.Get("Agility"),
            StatString.PowerAttackD => Texts.Get("HeavyATKDMG"),
            StatString.FireZirerD => Texts.Get("FireZirerDMG"),
            StatString.WaterZirerD => Texts.Get("WaterZirerDMG"),
            StatString.EarthZirerD => Texts.Get("EarthZirerDMG"),
            StatString.WindZirerD => Texts.Get("WindZirerDMG"),
            StatString.LightZirerD => Texts.Get("LightZirerDMG"),
            StatString.DarkZirerD => Texts.Get("DarkZirerDMG"),
            StatString.FeverCoolR => Texts.Get("FeverCoolTimeRedu"),
            StatString.EActiveCool => Texts.Get("ZirerActiveCool"),
            StatString.DungeonReward => Texts.Get("DungeonRewardAmount"),
            StatString.SkillRange => Texts.Get("SkillRadius"),
            StatString.IdleWaveDelay => Texts.Get("WaveCoolTime"),
            _ => stat.ToString(),
        };

    /// <summary>White for a text that is no colour.</summary>
    public static Color HexColor(string hexCode) => Color.TryParse(hexCode, out var color) ? color : Color.White;

    public static string RareOutlineHex(int rare) => OutlineByRarity.ElementAtOrDefault(rare) ?? "";
}
