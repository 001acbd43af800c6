using System.Reflection;

namespace Engine;

/// <summary>Who gets updates, in order of enabling. What is enabled during a pass joins in the next frame.</summary>
internal sealed class UpdateLists
{
    private readonly List<(Component Component, int Turn)> starts = [],
        updates = [],
        lates = [];
    private readonly Dictionary<Type, Wants> known = [];
    private int lateCount;

    [Flags]
    private enum Wants
    {
        Nothing = 0,
        Start = 1,
        Update = 2,
        Late = 4,
    }

    public void Add(Component component)
    {
        var wants = Of(component.GetType());
        if (wants == Wants.Nothing)
            return;
        var entry = (component, component.Turn);
        if (!component.IsStarted)
            starts.Add(entry);
        if (wants.HasFlag(Wants.Update))
            updates.Add(entry);
        if (wants.HasFlag(Wants.Late))
            lates.Add(entry);
    }

    public void Update()
    {
        (var count, lateCount) = (updates.Count, lates.Count);
        Pass(starts, starts.Count, static c => c.Start(), keep: false);
        Pass(updates, count, static c => c.OnUpdate(), keep: true);
    }

    public void LateUpdate() => Pass(lates, lateCount, static c => c.OnLateUpdate(), keep: true);

    private static void Pass(List<(Component Component, int Turn)> list, int count, Action<Component> hook, bool keep)
    {
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            var (component, turn) = list[i];
            if (component.Turn != turn)
                continue;
            if (keep)
                list[kept++] = list[i];
            Guard.Run(hook, component, component);
        }
        list.RemoveRange(kept, count - kept);
    }

    private Wants Of(Type type)
    {
        if (known.TryGetValue(type, out var wants))
            return wants;
        wants =
            (Overrides(type, nameof(Component.OnStart)) ? Wants.Start : 0)
            | (Overrides(type, nameof(Component.OnUpdate)) ? Wants.Update : 0)
            | (Overrides(type, nameof(Component.OnLateUpdate)) ? Wants.Late : 0);
        known.Add(type, wants);
        return wants;
    }

    private static bool Overrides(Type type, string hook) =>
        type.GetMethod(hook, BindingFlags.Public | BindingFlags.Instance, Type.EmptyTypes)!.DeclaringType
        != typeof(Component);
}
