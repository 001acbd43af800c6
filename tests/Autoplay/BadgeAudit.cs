using Game;

namespace Autoplay;

/// <summary>Finds badges that mislead.</summary>
internal static class BadgeAudit
{
    /// <summary>How late a badge may be: some follow the clock.</summary>
    public const double DelaySeconds = 1.1;

    public static IEnumerable<string> OnRefusingButtons() =>
        from box in Sight.Boxes(control => Sight.HasBadge(control.Object))
        where Sight.IsOff(box) && Sight.IsInReach(box)
        select $"A badge is lit on {box.Object}, which refuses.";

    /// <summary>Those that differ from their condition, because a change did not evaluate their group.</summary>
    public static IEnumerable<string> Lagging() =>
        from link in BadgeTree.Links
        let node = RedDotManager.Instance.GetNode(link.Key)
        where node is { IsManual: false, Children: [], Condition: not null } && node.Condition() != node.IsActive
        select $"A badge under {link.Parent} is {(node.IsActive ? "lit for nothing" : "dark though due")}.\n{link.Key}";
}
