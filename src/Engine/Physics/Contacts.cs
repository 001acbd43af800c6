/*
 * In the Physics phase, drops what is no longer live, notes the space of each collider and body,
 * and then steps the spaces one after another, each on its own clock. A space's time is cut into
 * equal slices; in each, bodies move first, then Gather places the colliders, then the sweep looks
 * for overlaps. Last and Way on the colliders carry positions from one slice or frame to the next.
 */
using System.Numerics;

namespace Engine;

/// <summary>Moves bodies and finds contacts, space by space, in slices so short that nothing flies through anything.</summary>
internal sealed class Contacts
{
    /// <summary>
    /// In seconds. At 10 units per second, a body moves about 0.2 units between two checks.
    /// </summary>
    private const float LongestSlice = 0.02f;

    private readonly List<Collider> colliders = [];
    private readonly List<Body> bodies = [];
    private readonly List<ISpace?> spaces = [];
    private readonly Sweep sweep = new();
    private long slice;

    public Contacts() => App.Current.On(Phase.Physics, Step);

    /// <summary>All that are on, and some that were; older ones first.</summary>
    public IReadOnlyList<Collider> Colliders => colliders;

    public void Add(Collider collider)
    {
        // The flag stays set after disabling until the next step, so switching off and on within a
        // frame does not list a collider twice.
        if (!collider.IsListed)
            colliders.Add(collider);
        collider.IsListed = true;
    }

    public void Add(Body body)
    {
        if (!body.IsListed)
            bodies.Add(body);
        body.IsListed = true;
    }

    private void Step()
    {
        // The predicate also writes: it copies IsLive to IsListed, so whatever is removed here can
        // be added again later.
        colliders.RemoveAll(static c => !(c.IsListed = c.IsLive));
        bodies.RemoveAll(static b => !(b.IsListed = b.IsLive));
        spaces.Clear();
        foreach (var collider in colliders)
            Note(collider.Space = collider.Object.Space);
        foreach (var body in bodies)
            Note(body.Space = body.Object.Space);
        foreach (var space in spaces)
            Step(space);
    }

    private void Note(ISpace? space)
    {
        if (!spaces.Contains(space))
            spaces.Add(space);
    }

    private void Step(ISpace? space)
    {
        var time = Time.Step(space?.Clock ?? Clock.Game);
        if (time <= 0)
            return;
        // 0.05 seconds give 2.5 and thus 3 slices. The small deduction keeps rounding errors from
        // adding a slice when the time is a multiple of the longest one.
        var count = (int)MathF.Ceiling(time / LongestSlice - 0.001f);
        if (count > 1)
            MeasureWays(space);
        for (var i = 1; i <= count; i++)
        {
            Move(space, time / count);
            // The share of the way still ahead: 0.75, 0.5, 0.25 and 0 for four slices.
            Gather(space, left: 1 - i / (float)count);
            sweep.Run(++slice);
        }
    }

    // What code moved takes its way in the same slices as the bodies.
    private void MeasureWays(ISpace? space)
    {
        foreach (var collider in colliders)
        {
            if (collider.Space == space)
                collider.Way = collider.Last is { } last ? collider.Footprint.Middle - last : Vector2.Zero;
        }
    }

    private void Move(ISpace? space, float seconds)
    {
        for (var i = 0; i < bodies.Count; i++)
        {
            var body = bodies[i];
            if (body.IsLive && body.Space == space && body.Velocity != Vector2.Zero)
                body.Object.Position += body.Velocity * seconds;
        }
    }

    // Hooks may have switched colliders on since the frame's first slice: those start where they are.
    private void Gather(ISpace? space, float left)
    {
        sweep.Clear();
        foreach (var collider in colliders)
        {
            if (!collider.IsLive)
                continue;
            if (collider.Last == null)
            {
                collider.Space = collider.Object.Space;
                collider.Way = Vector2.Zero;
            }
            if (collider.Space != space)
                continue;
            var footprint = collider.Footprint;
            // Stores the real middle, not the one set back below, so that the next frame measures
            // only what code has moved since.
            collider.Last = footprint.Middle;
            // Code has already put the object at its goal, so it is set back: with a way of 4 and
            // 0.75 left, by 3.
            sweep.Add(collider, left > 0 ? footprint.MovedBy(-collider.Way * left) : footprint);
        }
    }
}
