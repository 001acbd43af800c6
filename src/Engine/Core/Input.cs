using System.Numerics;

namespace Engine;

public enum PointerPhase
{
    Began,
    Moved,
    Ended,
    Cancelled,
}

/// <summary>A finger or the pressed mouse, in screen pixels from the lower left.</summary>
public readonly record struct Pointer(int Id, PointerPhase Phase, Vector2 Position, Vector2 Delta, Vector2 Start);

/// <summary>What players do, as the game sees it in this frame.</summary>
public static class Input
{
    /// <summary>The pointers that are down, and those that were lifted in this frame.</summary>
    public static IReadOnlyList<Pointer> Pointers => Queue.Pointers;

    /// <summary>The first pointer went down in this frame.</summary>
    public static bool Pressed => Queue.Pressed;
    public static bool Released => Queue.Released;

    /// <summary>Where the mouse or the last first finger is.</summary>
    public static Vector2 Position => Queue.Position;

    public static Signal Back => Queue.Back;
    public static Signal<Key> KeyDown => Queue.KeyDown;
    public static Signal<string> Typed => Queue.Typed;

    /// <summary>The unfinished text of an input method; empty when it ends.</summary>
    public static Signal<string> Composing => Queue.Composing;

    public static bool IsDown(Key key) => Queue.Keys.Contains(key);

    /// <summary>The key that is reported now comes again because it is held.</summary>
    internal static bool IsRepeat => Queue.IsRepeat;

    public static bool IsOverInterface(int pointer = 0) => Queue.Touch?.IsOverInterface(pointer) ?? false;

    private static InputQueue Queue => App.Current.Shared<InputQueue>();
}

/// <summary>Hands pointers on to whoever lies beneath them: the interface.</summary>
internal interface ITouch
{
    void OnPointer(Pointer pointer);
    void OnWheel(Vector2 at, float clicks);

    /// <summary>After this frame's pointers. The mouse is none where only fingers are.</summary>
    void OnFrame(Vector2? mouse);
    bool IsOverInterface(int pointer);

    /// <summary>Whether something on the interface took the key for itself.</summary>
    bool OnKey(Key key);
}

/// <summary>The host's side of the input: what it reports waits here for the next frame's head.</summary>
public sealed class InputQueue
{
    private readonly Queue<Action> reports = new();
    private readonly List<Pointer> pointers = [];
    private int first;
    private bool hovers;

    public InputQueue() => App.Current.On(Phase.Input, Handle);

    internal ITouch? Touch { get; set; }
    internal IReadOnlyList<Pointer> Pointers => pointers;
    internal HashSet<Key> Keys { get; } = [];
    internal bool IsRepeat { get; private set; }
    internal Vector2 Position { get; private set; }
    internal bool Pressed { get; private set; }
    internal bool Released { get; private set; }
    internal Signal Back { get; } = new();
    internal Signal<Key> KeyDown { get; } = new();
    internal Signal<string> Typed { get; } = new();
    internal Signal<string> Composing { get; } = new();

    public void Press(Vector2 at, int id = 0) => reports.Enqueue(() => Begin(id, at));

    /// <summary>A pressed pointer moved, or the mouse hovers.</summary>
    public void Move(Vector2 to, int id = 0) => reports.Enqueue(() => MoveTo(id, to));

    public void Lift(Vector2 at, int id = 0) => reports.Enqueue(() => End(id, at, PointerPhase.Ended));

    /// <summary>The system took the pointer away.</summary>
    public void Cancel(int id = 0) => reports.Enqueue(() => End(id, null, PointerPhase.Cancelled));

    public void Wheel(Vector2 at, float clicks) => reports.Enqueue(() => Touch?.OnWheel(at, clicks));

    public void Type(string text) => reports.Enqueue(() => Typed.Raise(text));

    public void Compose(string text) => reports.Enqueue(() => Composing.Raise(text));

    public void Press(Key key) =>
        reports.Enqueue(() =>
        {
            IsRepeat = !Keys.Add(key);
            if (Touch?.OnKey(key) == true)
                return;
            KeyDown.Raise(key);
            if (key == Key.Escape)
                Back.Raise();
        });

    public void Lift(Key key) => reports.Enqueue(() => Keys.Remove(key));

    // Every pointer that is down is reported once a frame: a resting one without a way.
    private void Handle()
    {
        Pressed = Released = false;
        pointers.RemoveAll(p => p.Phase is PointerPhase.Ended or PointerPhase.Cancelled);
        for (var i = 0; i < pointers.Count; i++)
            pointers[i] = pointers[i] with { Phase = PointerPhase.Moved, Delta = default };
        for (var n = reports.Count; n > 0; n--)
            Guard.Run(reports.Dequeue(), null);
        for (var i = 0; i < pointers.Count; i++)
        {
            if (pointers[i].Phase == PointerPhase.Moved)
                Touch?.OnPointer(pointers[i]);
        }
        Touch?.OnFrame(hovers ? Position : null);
    }

    private void Begin(int id, Vector2 at)
    {
        End(id, null, PointerPhase.Cancelled);
        if (!pointers.Exists(IsDown))
        {
            first = id;
            Pressed = true;
        }
        Position = at;
        var pointer = new Pointer(id, PointerPhase.Began, at, default, at);
        pointers.Add(pointer);
        Touch?.OnPointer(pointer);
    }

    private void MoveTo(int id, Vector2 to)
    {
        if (id == 0)
            Position = to;
        var i = Down(id);
        if (id == 0 && i < 0)
            hovers = true;
        if (i >= 0)
            pointers[i] = pointers[i] with { Position = to, Delta = pointers[i].Delta + to - pointers[i].Position };
    }

    private void End(int id, Vector2? at, PointerPhase phase)
    {
        var i = Down(id);
        if (i < 0)
            return;
        Released |= id == first;
        var place = at ?? pointers[i].Position;
        pointers[i] = pointers[i] with { Phase = phase, Position = place, Delta = place - pointers[i].Position };
        Touch?.OnPointer(pointers[i]);
    }

    private int Down(int id) => pointers.FindIndex(p => p.Id == id && IsDown(p));

    private static bool IsDown(Pointer pointer) => pointer.Phase is PointerPhase.Began or PointerPhase.Moved;
}
