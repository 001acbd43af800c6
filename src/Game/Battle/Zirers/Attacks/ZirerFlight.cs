using System.Numerics;

namespace Game.Battle;

public enum FlightPath
{
    /// <summary>To its aim, where it is spent.</summary>
    Straight,

    /// <summary>Through its aim, where it strikes its target once more, and on without harm.</summary>
    Through,

    /// <summary>Through its aim and out of the view. It hits only what it touches.</summary>
    Pierce,

    /// <summary>Over a raised midpoint to its aim.</summary>
    Arc,

    /// <summary>Backward first, then in a curve to its aim.</summary>
    Bezier,
}

/// <summary>The way of a companion's shot, as a function of its age.</summary>
/// <param name="Speed">In units a second, measured along the straight line.</param>
/// <param name="Height">How far the control point of a curve is raised.</param>
public readonly record struct ZirerFlight(FlightPath Path, Vector2 From, Vector2 To, float Speed, float Height = 0)
{
    private const float MinArcSeconds = 0.5f;
    private const float MinDistance = 0.001f;
    private const float BackDistance = 1.5f;

    /// <summary>Until it reaches its aim.</summary>
    public float Seconds =>
        Distance < MinDistance ? 0 : Math.Max(Distance / Speed, Path == FlightPath.Arc ? MinArcSeconds : 0);

    public bool LeavesView => Path is FlightPath.Through or FlightPath.Pierce;

    private float Distance => Vector2.Distance(From, To);
    private Vector2 Direction => Distance < MinDistance ? Vector2.UnitX : (To - From) / Distance;

    private Vector2 Control =>
        Path switch
        {
            FlightPath.Arc => (From + To) / 2 + new Vector2(0, Height),
            FlightPath.Bezier => From - Direction * BackDistance + new Vector2(0, Height),
            _ => (From + To) / 2,
        };

    public Vector2 At(float age)
    {
        if (age < Seconds)
        {
            var share = age / Seconds;
            return Vector2.Lerp(Vector2.Lerp(From, Control, share), Vector2.Lerp(Control, To, share), share);
        }
        return LeavesView ? To + Direction * Speed * (age - Seconds) : To;
    }
}
