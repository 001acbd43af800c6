using Game;

namespace Autoplay;

/// <summary>Finds badges that lag behind their condition, because a change did not evaluate their group.</summary>
internal static class BadgeAudit
{
    public static IEnumerable<string> Faults() =>
        from link in BadgeTree.Links
        let node = RedDotManager.Instance.GetNode(link.Key)
        where node is { IsManual: false, Children: [], Condition: not null } && node.Condition() != node.IsActive
        select $"A badge under {link.Parent} is {(node.IsActive ? "lit for nothing" : "dark though due")}.\n{link.Key}";
}
