/*
 * Dispatches each frame's start, update and late calls. Add finds out which hooks the component's
 * type overrides and queues the component with its current EnableVersion. Update runs the starts
 * before the updates, and LateUpdate runs the late calls, up to the count that Update stored
 * earlier in the frame. Entries leave the lists only in Pass, which drops those whose version no
 * longer matches.
 */
using System.Reflection;

namespace Engine;

/// <summary>
/// The components that receive updates, in order of enabling. One enabled during a pass joins in the next frame.
/// </summary>
internal sealed class UpdateLists
{
    private readonly List<(Component Component, int Turn)> starts = [];
    private readonly List<(Component Component, int Turn)> updates = [];
    private readonly List<(Component Component, int Turn)> lateUpdates = [];
    private readonly Dictionary<Type, Hooks> hooksByType = [];
    private int lateCount;

    [Flags]
    private enum Hooks
    {
        Nothing = 0,
        Start = 1,
        Update = 2,
        Late = 4,
    }

    public void Add(Component component)
    {
        var hooks = Of(component.GetType());
        if (hooks == Hooks.Nothing)
            return;
        var entry = (component, component.EnableVersion);
        if (!component.IsStarted)
            starts.Add(entry);
        if ((hooks & Hooks.Update) != 0)
            updates.Add(entry);
        if ((hooks & Hooks.Late) != 0)
            lateUpdates.Add(entry);
    }

    public void Update()
    {
        // Both counts are taken before the starts run, because a start may enable more components.
        var count = updates.Count;
        lateCount = lateUpdates.Count;
        Pass(starts, starts.Count, static c => c.Start(), keep: false);
        Pass(updates, count, static c => c.OnUpdate(), keep: true);
    }

    public void LateUpdate() => Pass(lateUpdates, lateCount, static c => c.OnLateUpdate(), keep: true);

    /// <summary>
    /// Compacts the list while it runs. With a count of 3 and entry 1 outdated, entries 0 and 2 end
    /// up in slots 0 and 1, and one leftover slot is removed. Entries appended meanwhile lie beyond
    /// the count and survive.
    /// </summary>
    private static void Pass(List<(Component Component, int Turn)> list, int count, Action<Component> hook, bool keep)
    {
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            var (component, version) = list[i];
            if (component.EnableVersion != version)
                continue;
            if (keep)
                list[kept++] = list[i];
            Guard.Run(hook, component, component);
        }
        list.RemoveRange(kept, count - kept);
    }

    private Hooks Of(Type type)
    {
        if (hooksByType.TryGetValue(type, out var hooks))
            return hooks;
        hooks =
            (Overrides(type, nameof(Component.OnStart)) ? Hooks.Start : 0)
            | (Overrides(type, nameof(Component.OnUpdate)) ? Hooks.Update : 0)
            | (Overrides(type, nameof(Component.OnLateUpdate)) ? Hooks.Late : 0);
        hooksByType.Add(type, hooks);
        return hooks;
    }

    private static bool Overrides(Type type, string hook) =>
        type.GetMethod(hook, BindingFlags.Public | BindingFlags.Instance, Type.EmptyTypes)!.DeclaringType
        != typeof(Component);
}
