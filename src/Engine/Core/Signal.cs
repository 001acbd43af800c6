namespace Engine;

/// <summary>A scene object or component, which can be destroyed.</summary>
public interface IDestroyable
{
    bool IsDestroyed { get; }
}

public static class DestroyableExtensions
{
    /// <summary>True when it is neither null nor destroyed.</summary>
    public static bool IsAlive([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] this IDestroyable? thing) =>
        thing is { IsDestroyed: false };
}

/// <summary>Listeners in order of addition. A listener may add, remove or raise while it runs.</summary>
public abstract class Listeners<THandler>
    where THandler : Delegate
{
    private readonly List<(THandler? Handler, IDestroyable? Life)> list = [];
    private int raiseDepth;
    private int pruneAtCount = 8;
    private bool hasGaps;

    /// <summary>Adds a listener. It is removed when <paramref name="life"/> is destroyed.</summary>
    public void Add(THandler handler, IDestroyable? life = null)
    {
        // In a signal that is never raised, dead listeners would pile up and keep whole scenes in memory.
        if (list.Count >= pruneAtCount && raiseDepth == 0)
        {
            list.RemoveAll(static l => l.Life is { IsDestroyed: true });
            pruneAtCount = Math.Max(8, list.Count * 2);
        }
        list.Add((handler, life));
    }

    public void Remove(THandler handler)
    {
        var i = list.FindIndex(l => handler.Equals(l.Handler));
        if (i >= 0)
            Drop(i);
    }

    public void Clear()
    {
        for (var i = list.Count - 1; i >= 0; i--)
            Drop(i);
    }

    protected int Begin()
    {
        raiseDepth++;
        return list.Count;
    }

    protected THandler? At(int i)
    {
        var (handler, life) = list[i];
        if (handler == null || life is not { IsDestroyed: true })
            return handler;
        Drop(i);
        return null;
    }

    protected void End()
    {
        if (--raiseDepth > 0 || !hasGaps)
            return;
        list.RemoveAll(l => l.Handler == null);
        hasGaps = false;
    }

    private void Drop(int i)
    {
        if (raiseDepth == 0)
        {
            list.RemoveAt(i);
            return;
        }
        list[i] = default;
        hasGaps = true;
    }
}

public sealed class Signal : Listeners<Action>
{
    public void Raise()
    {
        var end = Begin();
        for (var i = 0; i < end; i++)
        {
            if (At(i) is { } handler)
                Guard.Run(handler, handler.Target);
        }
        End();
    }
}

public sealed class Signal<T> : Listeners<Action<T>>
{
    public void Raise(T value)
    {
        var end = Begin();
        for (var i = 0; i < end; i++)
        {
            if (At(i) is { } handler)
                Guard.Run(handler, value, handler.Target);
        }
        End();
    }
}
