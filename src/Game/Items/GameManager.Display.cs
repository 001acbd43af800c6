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
    private static readonly Color[] LightOutlineByRank =
    [
        new(0.6941177f, 0.6941177f, 0.6941177f),
        new(0.1960784f, 0.7058823f, 0.4588235f),
        new(0.2627451f, 0.6352941f, 0.9019608f),
        new(0.9215687f, 0.3568628f, 0.9294118f),
        new(0.9450981f, 0.8078432f, 0.3725490f),
        new(1, 0.5260378f, 0.2594340f),
        new(1, 0.1839623f, 0.4021543f),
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

    public static Color GetOldRareOutLineColor(int rare) =>
        rare >= 0 && rare < LightOutlineByRank.Length ? LightOutlineByRank[rare] : Color.White;
}
