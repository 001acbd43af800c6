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

/// <summary>The input state of the current frame.</summary>
public static class Input
{
    /// <summary>Whether the first pointer went down in this frame.</summary>
    public static bool Pressed => Queue.Pressed;
    public static bool Released => Queue.Released;

    /// <summary>
    /// Real seconds since the player last did anything, if only move the mouse, or since the start. While the computer
    /// sleeps they stand still.
    /// </summary>
    public static double IdleSeconds => Queue.IdleSeconds;

    /// <summary>The last position of the mouse or first finger.</summary>
    public static Vector2 Position => Queue.Position;

    public static Signal Back => Queue.Back;
    public static Signal<Key> KeyDown => Queue.KeyDown;
    public static Signal<string> Typed => Queue.Typed;

    /// <summary>Raised with the text that an input method is composing; empty when composition ends.</summary>
    public static Signal<string> Composing => Queue.Composing;

    public static bool IsDown(Key key) => Queue.Keys.Contains(key);

    /// <summary>
    /// For a control that a second press would undo, or whose meaning the first has changed: the second press of a double
    /// click then does nothing. Nor does it ever press what has only just come under the pointer.
    /// </summary>
    public static void IgnoreSecondPress() => Queue.IgnoreSecondPress();

    /// <summary>Whether the player has just pressed the same control for the second time, as in a double click.</summary>
    public static bool IsSecondPress => Queue.IsSecondPress;

    /// <summary>
    /// Makes all that the player does wait, for a short change back to a screen that he knows. Each call needs its end.
    /// </summary>
    public static void Hold(bool on) => Queue.Holds += on ? 1 : -1;

    /// <summary>Whether the current key event is an auto-repeat.</summary>
    internal static bool IsRepeat => Queue.IsRepeat;

    public static bool IsOverInterface(int pointer = 0) => Queue.Router?.IsOverInterface(pointer) ?? false;

    private static InputQueue Queue => App.Current.Shared<InputQueue>();
}

/// <summary>Routes pointer and key events to the interface.</summary>
internal interface IPointerRouter
{
    void OnPointer(Pointer pointer);
    void OnWheel(Vector2 at, float clicks);

    /// <summary>Called after this frame's pointer events. The mouse position is null on touch-only devices.</summary>
    void OnFrame(Vector2? mouse);
    bool IsOverInterface(int pointer);

    /// <summary>Returns true when the interface consumed the key.</summary>
    bool OnKey(Key key);

    /// <summary>The control that a press there would reach now.</summary>
    SceneObject? ControlAt(Vector2 position);

    /// <summary>The control that this key would reach now.</summary>
    SceneObject? ControlFor(Key key);
}

/// <summary>Queues the host's input events and dispatches them at the start of the next frame.</summary>
public sealed class InputQueue
{
    /// <summary>A longer frame was a sleep of the computer.</summary>
    private const double MaxFrameSeconds = 1;

    private readonly Queue<Action> events = new();
    private readonly List<Pointer> pointers = [];
    private PressEvent? lastPress;
    private SceneObject? seriesControl; // the last one that a series of presses has reached; it may hide for a moment
    private bool ignoresSecondPress;
    private int quickPresses; // of the same control, one soon after the other
    private double lastPressHandled; // by the game's clock; the window's began earlier
    private int firstPointerId;
    private bool hasMouse;

    public InputQueue() => App.Current.On(Phase.Input, Handle);

    /// <summary>
    /// When the events that are reported next have happened, in seconds. On a slow computer that may be several frames
    /// ago. Null stands for the current frame.
    /// </summary>
    public double? HappenedAt { get; set; }

    internal IPointerRouter? Router { get; set; }
    internal int Holds { get; set; }
    internal HashSet<Key> Keys { get; } = [];
    internal bool IsRepeat { get; private set; }
    internal Vector2 Position { get; private set; }
    internal bool Pressed { get; private set; }
    internal bool Released { get; private set; }
    internal double IdleSeconds { get; private set; }
    internal Signal Back { get; } = new();
    internal Signal<Key> KeyDown { get; } = new();
    internal Signal<string> Typed { get; } = new();
    internal Signal<string> Composing { get; } = new();

    public void Press(Vector2 at, int id = 0) => EnqueuePress(() => Begin(id, at), at);

    /// <summary>Reports a move of a pressed pointer or of the hovering mouse.</summary>
    public void Move(Vector2 to, int id = 0) => events.Enqueue(() => MoveTo(id, to));

    public void Lift(Vector2 at, int id = 0) => events.Enqueue(() => End(id, at, PointerPhase.Ended));

    /// <summary>Reports that the system cancelled the pointer.</summary>
    public void Cancel(int id = 0) => events.Enqueue(() => End(id, null, PointerPhase.Cancelled));

    public void Wheel(Vector2 at, float clicks) => events.Enqueue(() => Router?.OnWheel(at, clicks));

    public void Type(string text) =>
        events.Enqueue(() =>
        {
            lastPress = null; // whoever types between two presses of Enter means both
            Typed.Raise(text);
        });

    public void Compose(string text) => events.Enqueue(() => Composing.Raise(text));

    public void Press(Key key)
    {
        events.Enqueue(() => IsRepeat = !Keys.Add(key)); // an ignored key is down all the same
        EnqueuePress(
            () =>
            {
                if (Router?.OnKey(key) == true)
                    return;
                KeyDown.Raise(key);
                if (key == Key.Escape)
                    Back.Raise();
            },
            key: key
        );
    }

    public void Lift(Key key) => events.Enqueue(() => Keys.Remove(key));

    internal bool IsSecondPress => quickPresses == 2 && Time.RealNow < lastPressHandled + PressEvent.DoubleClickSeconds;

    internal void IgnoreSecondPress() => ignoresSecondPress = true;

    private void EnqueuePress(Action press, Vector2 at = default, Key? key = null)
    {
        var time = HappenedAt ?? Time.RealNow;
        events.Enqueue(() =>
        {
            var now = new PressEvent(time, at, key, ControlOf(at, key));
            if (IsStray(now))
                return;
            var isSecond = now.Control == lastPress?.Control && now.Repeats(lastPress, PressEvent.DoubleClickSeconds);
            if (isSecond && ignoresSecondPress)
                return;
            quickPresses = isSecond ? quickPresses + 1 : 1;
            seriesControl = now.Control ?? (now.Repeats(lastPress, PressEvent.SeriesSeconds) ? seriesControl : null);
            lastPressHandled = Time.RealNow;
            (lastPress, ignoresSecondPress) = (now, false);
            press();
        });
    }

    /// <summary>
    /// Nobody means to press what has only just come under the pointer, nor to pay for it as long as he taps on.
    /// </summary>
    private bool IsStray(PressEvent now)
    {
        if (lastPress is not { } last || ControlOf(last.At, last.Key) == last.Control)
            return false;
        if (now.Repeats(last, PressEvent.DoubleClickSeconds))
            return true;
        if (now.Button is not { IgnoresStrayTaps: true } button || now.Control == seriesControl)
            return false;
        if (!now.Repeats(last, PressEvent.SeriesSeconds))
            return false;
        lastPress = last with { Time = now.Time }; // the series goes on
        button.Refused.Raise(); // for who means it, or the button would seem broken
        return true;
    }

    private SceneObject? ControlOf(Vector2 at, Key? key) =>
        key is { } pressed ? Router?.ControlFor(pressed) : Router?.ControlAt(at);

    // Every pointer that is down is reported once per frame, a resting one with a zero delta.
    private void Handle()
    {
        Pressed = Released = false;
        IdleSeconds = events.Count > 0 ? 0 : IdleSeconds + Math.Min(Time.RealDelta, MaxFrameSeconds);
        pointers.RemoveAll(p => p.Phase is PointerPhase.Ended or PointerPhase.Cancelled);
        for (var i = 0; i < pointers.Count; i++)
        {
            // What moved in the frame of its press was not reported then.
            var delta = pointers[i].Phase == PointerPhase.Began ? pointers[i].Delta : default;
            pointers[i] = pointers[i] with { Phase = PointerPhase.Moved, Delta = delta };
        }
        for (var n = events.Count; n > 0 && Holds == 0; n--)
            Guard.Run(events.Dequeue(), null);
        for (var i = 0; i < pointers.Count; i++)
        {
            if (pointers[i].Phase == PointerPhase.Moved)
                Router?.OnPointer(pointers[i]);
        }
        Router?.OnFrame(hasMouse ? Position : null);
    }

    private void Begin(int id, Vector2 at)
    {
        End(id, null, PointerPhase.Cancelled);
        if (!pointers.Exists(IsDown))
        {
            firstPointerId = id;
            Pressed = true;
        }
        Position = at;
        var pointer = new Pointer(id, PointerPhase.Began, at, default, at);
        pointers.Add(pointer);
        Router?.OnPointer(pointer);
    }

    private void MoveTo(int id, Vector2 to)
    {
        if (id == 0)
            Position = to;
        var i = IndexOfDown(id);
        if (id == 0 && i < 0)
            hasMouse = true;
        if (i >= 0)
            pointers[i] = pointers[i] with { Position = to, Delta = pointers[i].Delta + to - pointers[i].Position };
    }

    private void End(int id, Vector2? at, PointerPhase phase)
    {
        var i = IndexOfDown(id);
        if (i < 0)
            return;
        Released |= id == firstPointerId;
        MoveTo(id, at ?? pointers[i].Position);
        if (lastPress?.IsNear(pointers[i].Position) == false)
            lastPress = null; // it was a drag, as of a list: the next press is meant for what lies there by then
        // What has moved in this frame counts before the end.
        if (pointers[i].Delta != default)
            Router?.OnPointer(pointers[i] with { Phase = PointerPhase.Moved });
        pointers[i] = pointers[i] with { Phase = phase, Delta = default };
        Router?.OnPointer(pointers[i]);
    }

    private int IndexOfDown(int id) => pointers.FindIndex(p => p.Id == id && IsDown(p));

    private static bool IsDown(Pointer pointer) => pointer.Phase is PointerPhase.Began or PointerPhase.Moved;

    /// <param name="Control">What it reached.</param>
    private readonly record struct PressEvent(double Time, Vector2 At, Key? Key, SceneObject? Control)
    {
        public const double DoubleClickSeconds = 0.35;

        /// <summary>Whoever taps slower than once a second looks at what he presses.</summary>
        public const double SeriesSeconds = 1.1;
        private const float DoubleClickDistance = 30;

        /// <summary>The button that was tapped. Keys are pressed on purpose.</summary>
        public Button? Button => Key == null ? Control?.Get<Button>() : null;

        /// <summary>
        /// Whether it belongs to a double click or a series. A press elsewhere, or of another key, is one of its own; so is
        /// each of Escape and Tab, which go from one thing to the next.
        /// </summary>
        public bool Repeats(PressEvent? earlier, double seconds) =>
            earlier is { } last
            && Time < last.Time + seconds
            && Key == last.Key
            && Key is not (Engine.Key.Escape or Engine.Key.Tab)
            && IsNear(last.At);

        public bool IsNear(Vector2 other) => Vector2.Distance(At, other) < DoubleClickDistance;
    }
}
