/*
 * Holds the rules of the bird game and draws nothing. The bird stays at BirdX while the gates move
 * left; Step applies gravity, adds and moves gates, scores those passed and then tests for a
 * touch. The first touch sets IsHit and raises Crashed. After that Step only lets the bird fall
 * and Tumble turn it, so gates and score stand still until Tumble sets IsOver.
 */
using Engine;

namespace Game;

/// <summary>Flap through the gaps of gates that come from the right. Each one passed is a point.</summary>
public sealed class BirdFlight(Random random) : MiniGame
{
    public const float BirdX = -2.2f;
    public const float Ceiling = 5.6f;
    private const float BirdHalfSize = 0.28f;
    private const float Gravity = 15;
    private const float FlapSpeed = 5;
    private const float FastestFall = 12;
    private const float ScrollSpeed = 3.2f;
    private const float GateSeconds = 1.6f;
    private const float GateWidth = 1.2f;
    private const float GapHeight = 3.5f;
    private const float GapRange = 2.4f;
    private const int MostGates = 12;
    private const float TumbleDegreesPerSecond = 480;
    private const float LongestTumbleSeconds = 1.5f;

    private readonly List<Gate> gates = [];
    /// <summary>
    /// Starting at FlapSpeed lets the bird rise at first, before the player has flapped.
    /// </summary>
    private float speed = FlapSpeed;
    private float secondsSinceGate;
    private float secondsSinceHit;

    /// <summary>Half the width of the view, beyond which gates come and go.</summary>
    public float HalfWidth { get; set; } = 8;
    public IReadOnlyList<Gate> Gates => gates;

    /// <summary>How far the gates have moved.</summary>
    public float Distance { get; private set; }
    public float Height { get; private set; }

    /// <summary>In degrees; the beak is up above 0.</summary>
    public float Angle { get; private set; }
    public bool IsHit { get; private set; }
    public Signal<Gate> Passed { get; } = new();
    public Signal Crashed { get; } = new();

    /// <returns>False once the bird is hit.</returns>
    public bool Flap()
    {
        // The speed is set and not added to, so a flap lifts the same from any fall: about 5 * 5 /
        // (2 * 15) = 0.83 units until gravity has used it up.
        if (!IsHit)
            speed = FlapSpeed;
        return !IsHit;
    }

    public override void Step(float seconds)
    {
        speed = Math.Max(speed - Gravity * seconds, -FastestFall);
        Height += speed * seconds;
        if (IsHit)
        {
            Tumble(seconds);
            return;
        }
        // Six degrees for each unit of speed: a fresh flap points the beak up by nearly 30, the
        // fastest fall down by 72.
        Angle = Math.Clamp(6 * speed, -75, 35);
        AddGateIfDue(seconds);
        MoveGates(ScrollSpeed * seconds);
        if (!TouchesAnything())
            return;
        IsHit = true;
        // Half a flap gives a small hop before the fall.
        speed = FlapSpeed / 2;
        Crashed.Raise();
    }

    private void Tumble(float seconds)
    {
        secondsSinceHit += seconds;
        Angle = Math.Max(-90, Angle - TumbleDegreesPerSecond * seconds);
        // The game ends when the bird is 2 below the lower bound, at -7.6, or after 1.5 seconds,
        // whichever comes first.
        IsOver = Height < -Ceiling - 2 || secondsSinceHit > LongestTumbleSeconds;
    }

    private void AddGateIfDue(float seconds)
    {
        secondsSinceGate += seconds;
        if (secondsSinceGate < GateSeconds || gates.Count >= MostGates)
            return;
        // Subtracting keeps the surplus, so uneven steps do not stretch the spacing: at 1.61
        // seconds 0.01 is carried over. Gates are thus about 3.2 * 1.6 = 5.12 apart.
        secondsSinceGate -= GateSeconds;
        // Placed a full gate width beyond the edge, so it enters from out of sight: at HalfWidth 8
        // its centre is at 9.2 and its left side at 8.6.
        gates.Add(new Gate(random.Between(-GapRange, GapRange)) { X = HalfWidth + GateWidth });
    }

    private void MoveGates(float way)
    {
        Distance += way;
        foreach (var gate in gates)
        {
            // A gate scores only in the step that takes its centre past BirdX: moving from -2.18
            // to -2.23 counts, and in the next step wasAhead is false.
            var wasAhead = gate.X >= BirdX;
            gate.X -= way;
            if (!wasAhead || gate.X >= BirdX)
                continue;
            Score++;
            Passed.Raise(gate);
        }
        // Gates are added at the end and move alike, so the first is the oldest. It is removed
        // after the loop because a list must not change while foreach runs over it.
        if (gates is [var first, ..] && first.X < -(HalfWidth + GateWidth + 1))
            gates.RemoveAt(0);
    }

    /// <summary>
    /// The bird counts as a square of half size 0.28. It is at a gate while the centres are less
    /// than 0.88 apart, and there its height may differ from GapY by 1.47 at most. Away from gates
    /// the limit is 5.32 up or down, so the floor is as deadly as the ceiling.
    /// </summary>
    private bool TouchesAnything()
    {
        foreach (var gate in gates)
        {
            var isAtGate = Math.Abs(gate.X - BirdX) < BirdHalfSize + GateWidth / 2;
            if (isAtGate && Math.Abs(Height - gate.GapY) + BirdHalfSize > GapHeight / 2)
                return true;
        }
        return Math.Abs(Height) + BirdHalfSize > Ceiling;
    }

    public sealed class Gate(float gapY)
    {
        public float X { get; set; }
        public float GapY => gapY;
    }
}
