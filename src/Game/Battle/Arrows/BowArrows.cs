using Engine;

namespace Game.Battle;

/// <summary>The arrows that the equipped bow shoots.</summary>
public static class BowArrows
{
    /// <summary>Each top bow has its own trail; in the order of their skills.</summary>
    private static readonly Color[] TopBowTrails =
    [
        .. (
            "#a8f0b8 #7fe0f0 #63bf8f #dcf5c0 #f5cd5c #ff7fc0 "
            + "#3fa3cf #c08cff #ee6a38 #bfeef0 #b98645 #ffb347 "
            + "#fff0a8 #e2554a #86c23c #d9b3f0 #7752b4 #ffffff"
        )
            .Split(' ')
            .Select(Color.Parse),
    ];

    /// <summary>The shot of an attack, which a companion may turn into an exploding one.</summary>
    public static Template Normal =>
        Battlefield.Instance.player.IsAreaDamage ? Templates.Find("battle/arrows/CompressedArrow")! : Plain;

    public static Template Plain => Templates.Find("battle/arrows/BowArrow")!;

    /// <summary>The plain arrow's trail has the colour of the bow's grade.</summary>
    public static Color TrailColor =>
        ArrowData.WeaponSkill(Bows.InHand) is { } skill
            ? TopBowTrails[skill.num]
            : Palette.Grades[(int)Bows.InHand.Rank];

    /// <summary>
    /// The share of attack power that a heavy attack deals: a plain hit until the first quest has given the player a
    /// bow.
    /// </summary>
    public static float PowerFactor =>
        Inventory.Bow(DB_PlayerGameData.Ins.weapon.Value + 1) is { } bow ? ArrowData.HeavyAttack(bow).damagePer : 1;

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
