/*
 * Builds the flat list of links from which RedDotManager.OnWake makes its nodes, parents and
 * groups. Links joins the table rows, the families and the links of each BadgeSet, and builds the
 * list anew on every read. Family appends consecutive numbers to a prefix: first 0 and count 10
 * give the endings 0 to 9.
 */
using Engine;
using static Game.DB_PlayerGameData;
using static Game.RedDotKey;

namespace Game;

/// <summary>A named badge and the one it lights.</summary>
public sealed class BadgeRow
{
    public RedDotKey Key { get; init; }
    public RedDotKey Parent { get; init; }
    /// <summary>
    /// A row without a group is left out when another group is evaluated, but a full evaluation
    /// still reaches it.
    /// </summary>
    public RedDotType Group { get; init; } = RedDotType.Null;
    /// <summary>
    /// Makes RedDotNode.Evaluate return at once, so the badge changes through SetActive only.
    /// </summary>
    public bool IsManual { get; init; }
}

/// <summary>
/// The key is text because numbered badges are built from a prefix. Each key should occur once: a
/// second link would add the same node again to a parent and a group, and overwrite IsManual. Order
/// is free, since GetNode creates a parent that is not there yet.
/// </summary>
public readonly record struct BadgeLink(string Key, RedDotKey Parent, RedDotType Group, bool IsManual);

/// <summary>Every link of the badge tree: the table of named badges, the numbered families, and what features add.</summary>
internal static class BadgeTree
{
    // csharpier-ignore
    public static IEnumerable<BadgeLink> Links =>
    [
        .. Assets.Table<BadgeRow>().Select(row => new BadgeLink($"{row.Key}", row.Parent, row.Group, row.IsManual)),
        .. Family("WEAPON_SLOT_SHORT_", 1, perWeaponNUm, EQUIP_WEAPON_SHORT),
        .. Family("WEAPON_SLOT_LONG_", 1, perWeaponNUm, EQUIP_WEAPON_LONG),
        .. Family("WEAPON_SLOT_MAGIC_", 1, perWeaponNUm, EQUIP_WEAPON_MAGIC),
        .. Family("CORE_SLOT_", 1, perPartNum, EQUIP_CASTLE_CORE, RedDotType.PartCarvingChange),
        .. Family("RAMPART_SLOT_", 1, perPartNum, EQUIP_CASTLE_RAMPART, RedDotType.PartCarvingChange),
        .. Family("FORTRESS_SLOT_", 1, perPartNum, EQUIP_CASTLE_FORTRESS, RedDotType.PartCarvingChange),
        .. Family("SKILL_SLOT_", 1, skillCount, SKILL_SKILL, RedDotType.SkillObtain),
        .. Family("SUMMON_SELECT_ZIRER_PICKUP_", 0, 10, SUMMON_SELECT_ZIRER, RedDotType.SummonRewardChange),
        .. Family("SUMMON_SELECT_ZIRER_ATTRIBUTE_", 0, 10, SUMMON_SELECT_ZIRER, RedDotType.SummonRewardChange),
        .. Family("SUMMON_SELECT_ZIRER_REISSUE_", 0, 10, SUMMON_SELECT_ZIRER, RedDotType.SummonRewardChange),
        .. Discover.All<BadgeSet>().SelectMany(set => set.Links),
    ];

    // A family without a group is set by the code that owns it.
    private static IEnumerable<BadgeLink> Family(
        string prefix,
        int first,
        int count,
        RedDotKey parent,
        RedDotType group = RedDotType.Null
    ) => Enumerable.Range(first, count).Select(n => new BadgeLink(prefix + n, parent, group, group == RedDotType.Null));
}
