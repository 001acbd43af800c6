namespace Game;

/// <summary>
/// The fifty skill arrows, named as in the English texts. Slots, recipes and hits know them by these numbers, which count
/// from 1; indices count from 0.
/// </summary>
public static class SkillNumber
{
    // csharpier-ignore
    public const int
        DomeBreaker = 1, KnockoutShot = 2, BurstingArrow = 3, LuckyClover = 4, RockSplitter = 5,
        RisingVolley = 6, LeadenFeet = 7, Ricochet = 8, ShieldPiercer = 9, ArmorBreaker = 10,
        BlightFlame = 11, FrostArrow = 12, ShootingStar = 13, MendingWalls = 14, GuardianWings = 15,
        CrescentWave = 16, LeafStorm = 17, Thundercloud = 18, Pincushion = 19, SplitShot = 20,
        RapidFire = 21, HawkEye = 22, WarHorn = 23, FalconDive = 24, HuntersNet = 25,
        PoisonMire = 26, FullDraw = 27, MarkedPrey = 28, Whirlwind = 29, ArrowRain = 30,
        Bullseye = 31, BatteringRam = 32, ChargedTips = 33, FrogVenom = 34, IceSpires = 35,
        TollingBell = 36, BladeWheel = 37, BlackHole = 38, Firebird = 39, ThroughAndThrough = 40,
        SiegeBolt = 41, BattleFury = 42, Earthshaker = 43, Meteor = 44, WingedHour = 45,
        HeavensBow = 46, Coronation = 47, Judgement = 48, FivePetals = 49, LastHarvest = 50;
}
