/*
 * Keeps the lists of colliders and bodies that enabled components add themselves to, and steps
 * them once per Physics phase. Step prunes the lists and collects the distinct spaces; the
 * overload for one space then repeats moving, gathering and sweeping for each slice. The order
 * matters: displacements are measured before bodies move, and colliders are gathered after.
 */
using System.Numerics;

namespace Engine;

/// <summary>Moves bodies and finds contacts in each space, in time slices short enough to prevent tunnelling.</summary>
internal sealed class PhysicsSystem
{
    private const float MaxSliceSeconds = 0.02f;

    private readonly List<Collider> colliders = [];
    private readonly List<Body> bodies = [];
    private readonly List<ISpace?> spaces = [];
    private readonly Sweep sweep = new();
    /// <summary>
    /// Goes up with each sweep in any space and is not reset, so a contact stamped with the current
    /// number was found in this very sweep.
    /// </summary>
    private long slice;

    public PhysicsSystem() => App.Current.On(Phase.Physics, Step);

    /// <summary>The enabled colliders, oldest first. May still hold some that were disabled in this frame.</summary>
    public IReadOnlyList<Collider> Colliders => colliders;

    public void Add(Collider collider)
    {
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
        colliders.RemoveAll(static c => !(c.IsListed = c.IsLive));
        bodies.RemoveAll(static b => !(b.IsListed = b.IsLive));
        spaces.Clear();
        // The space is stored for the whole step, so an object that changes space in a callback is
        // not moved or checked in both.
        foreach (var collider in colliders)
            AddSpace(collider.Space = collider.Object.Space);
        foreach (var body in bodies)
            AddSpace(body.Space = body.Object.Space);
        foreach (var space in spaces)
            Step(space);
    }

    private void AddSpace(ISpace? space)
    {
        // Null is an entry like any other: objects without a space form one group, which runs on
        // the game clock.
        if (!spaces.Contains(space))
            spaces.Add(space);
    }

    private void Step(ISpace? space)
    {
        var time = Time.Step(space?.Clock ?? Clock.Game);
        // While the clock stands still there is no sweep, so contacts neither begin nor end.
        if (time <= 0)
            return;
        var count = (int)MathF.Ceiling(time / MaxSliceSeconds - 0.001f);
        // A single slice ends at the current positions, so there is nothing to spread.
        if (count > 1)
            MeasureDisplacements(space);
        for (var i = 1; i <= count; i++)
        {
            Move(space, time / count);
            Gather(space, left: 1 - i / (float)count);
            sweep.Run(++slice);
        }
    }

    // Movement by code is spread over the same slices as the movement of bodies.
    private void MeasureDisplacements(ISpace? space)
    {
        foreach (var collider in colliders)
        {
            // The last centre already includes the previous movement by bodies, so the difference
            // is what other code did since. Measured after Move, it would count the velocity as
            // well.
            if (collider.Space == space)
                collider.Displacement = collider.LastCenter is { } last
                    ? collider.Footprint.Center - last
                    : Vector2.Zero;
        }
    }

    private void Move(ISpace? space, float seconds)
    {
        for (var i = 0; i < bodies.Count; i++)
        {
            var body = bodies[i];
            // Callbacks in an earlier slice may have disabled the body, so this is checked again
            // in each slice.
            if (body.IsLive && body.Space == space && body.Velocity != Vector2.Zero)
                body.Object.Position += body.Velocity * seconds;
        }
    }

    // A contact callback may have enabled colliders since the first slice; those start at their current position.
    private void Gather(ISpace? space, float left)
    {
        sweep.Clear();
        foreach (var collider in colliders)
        {
            if (!collider.IsLive)
                continue;
            // Null means not checked since it was enabled, so there is no earlier position to come
            // from.
            if (collider.LastCenter == null)
            {
                collider.Space = collider.Object.Space;
                collider.Displacement = Vector2.Zero;
            }
            if (collider.Space != space)
                continue;
            var footprint = collider.Footprint;
            collider.LastCenter = footprint.Center;
            // Sets the shape back by the share still to go: in the first of two slices, a
            // displacement of 2 places it 1 behind.
            sweep.Add(collider, left > 0 ? footprint.MovedBy(-collider.Displacement * left) : footprint);
        }
    }
}
