using System.Numerics;

namespace Engine;

public enum MotionKind
{
    Scale,
    Move,
    Turn,
    Fade,
    Tint,
}

/// <summary>
/// A tween that a template describes: <c>&lt;Motion kind="scale" from="0.8" to="1" seconds="0.2" ease="OutBack"
/// auto="true"/&gt;</c>
/// </summary>
public sealed class Motion : Component
{
    // Kept between runs, so that a pooled effect plays without garbage.
    private TimedTween? run;
    private Action? onDone;
    private double stoppedAt;
    private Vector2 shift;

    public MotionKind Kind { get; set; }

    /// <summary>
    /// The start value: one number (degrees for "turn"), or two for "move", relative to the object's position.
    /// </summary>
    public float[] From { get; set; } = [];
    public float[] To { get; set; } = [];

    /// <summary>The start colour for "tint".</summary>
    public Color FromColor { get; set; } = Color.White;
    public Color ToColor { get; set; } = Color.White;

    public float Seconds { get; set; } = 0.2f;
    public float Delay { get; set; }

    /// <summary>Additional runs after the first; -1 repeats forever.</summary>
    public int Repeats { get; set; }
    public bool BackAndForth { get; set; }
    public Ease Ease { get; set; }
    public Clock Clock { get; set; }

    /// <summary>Whether it restarts each time it is enabled.</summary>
    public bool Auto { get; set; }

    public Signal Finished { get; } = new();
    public bool IsPlaying => run is { IsOver: false };

    /// <summary>The total seconds including the delay. An endless motion counts one run.</summary>
    public float Length => Delay + Seconds * (Math.Max(0, Repeats) + 1);

    public override void OnEnable()
    {
        if (Auto)
            Restart();
    }

    public override void OnDisable() => Stop();

    public void Restart()
    {
        Rewind();
        Play();
    }

    /// <summary>Resumes from where it was stopped.</summary>
    public void Play()
    {
        if (IsPlaying || IsDestroyed)
            return;
        var options = new TweenOptions(
            Ease.Linear,
            Clock,
            Delay,
            Repeats,
            BackAndForth,
            Until.Inactive,
            onDone ??= OnDone
        );
        if (run?.HasTiming(Seconds, options) != true)
            run = new ValueTween<float>(Object, Seconds, options, float.Lerp, Show, from: 0, to: 1);
        run!.StartAt(stoppedAt);
    }

    /// <summary>Stops and shows the start value.</summary>
    public void Rewind()
    {
        Stop();
        stoppedAt = 0;
        Show(0);
    }

    /// <summary>Stops at the current value.</summary>
    public void Stop()
    {
        if (!IsPlaying)
            return;
        stoppedAt = run!.Elapsed;
        run.End();
    }

    private void OnDone()
    {
        stoppedAt = 0;
        Finished.Raise();
    }

    private void Show(float t)
    {
        t = Ease.At(t);
        switch (Kind)
        {
            case MotionKind.Scale:
                Object.LocalScale = Between(t, 1);
                break;
            case MotionKind.Move:
                var next = Between(t, 0);
                Object.LocalPosition += next - shift;
                shift = next;
                break;
            case MotionKind.Turn:
                Object.LocalAngle = Between(t, 0).X;
                break;
            case MotionKind.Fade:
                if (Object.Get<IFaded>() is { } group)
                    group.Alpha = Between(t, 1).X;
                else if (Object.Get<ITinted>() is { } faded)
                    faded.Color = faded.Color with { A = Between(t, 1).X };
                break;
            case MotionKind.Tint:
                if (Object.Get<ITinted>() is { } tinted)
                    tinted.Color = Color.Lerp(FromColor, ToColor, t);
                break;
        }
    }

    private Vector2 Between(float t, float fallback) => Vector2.Lerp(Read(From, fallback), Read(To, fallback), t);

    private static Vector2 Read(float[] numbers, float fallback) =>
        numbers switch
        {
            [] => new Vector2(fallback),
            [var both] => new Vector2(both),
            [var x, var y, ..] => new Vector2(x, y),
        };
}
