using Engine;
using static Game.Define;

namespace Game.Battle;

/// <summary>The arrows that the equipped bow shoots.</summary>
public static class BowArrows
{
    public static Template Normal => Templates.Find("battle/arrows/BowArrow")!;

    /// <summary>The colour of the plain arrow's trail: that of the bow's grade.</summary>
    public static Color TrailColor => Palette.Grades[Math.Min(DB_PlayerGameData.Ins.GetWeaponnum() / 4, (int)Rank.SSS)];

    public static Template Power(Weapon_type bow) =>
        Templates.Find(
            bow switch
            {
                Weapon_type.Long_bow => "battle/arrows/LongBowPower",
                Weapon_type.Magic_bow => "battle/arrows/MagicBowPower",
                _ => "battle/arrows/ShortBowPower",
            }
        )!;
}
