namespace Engine;

/// <summary>Something that ends: an object or a component.</summary>
public interface IDestroyable
{
    bool IsDestroyed { get; }
}

public static class DestroyableExtensions
{
    /// <summary>Whether it is there and not destroyed.</summary>
    public static bool IsAlive([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] this IDestroyable? thing) =>
        thing is { IsDestroyed: false };
}

/// <summary>Listeners in order of adding. They may come, go and raise again while they run.</summary>
public abstract class Listeners<THandler>
    where THandler : Delegate
{
    private readonly List<(THandler? Handler, IDestroyable? Life)> list = [];
    private int raising,
        crowd = 8;
    private bool gaps;

    /// <summary>Adds a listener that drops out with its life, an object or a component.</summary>
    public void Add(THandler handler, object? life = null)
    {
        // Where nobody raises it, dead listeners would pile up, and whole scenes with them.
        if (list.Count >= crowd && raising == 0)
        {
            list.RemoveAll(static l => l.Life is { IsDestroyed: true });
            crowd = Math.Max(8, list.Count * 2);
        }
        list.Add((handler, life as IDestroyable));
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
        raising++;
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
        if (--raising > 0 || !gaps)
            return;
        list.RemoveAll(l => l.Handler == null);
        gaps = false;
    }

    private void Drop(int i)
    {
        if (raising == 0)
        {
            list.RemoveAt(i);
            return;
        }
        list[i] = default;
        gaps = true;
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
