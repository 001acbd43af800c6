using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Finds the overlaps of one slice by sweep and prune: targets are sorted by x, so each seeker tests only a few.
/// </summary>
internal sealed class Sweep
{
    private readonly List<Proxy> seekers = [];
    private readonly List<Proxy> targets = [];

    /// <summary>
    /// The targets sorted by left edge: that edge, the running maximum of right edges, and the index in the target
    /// list.
    /// </summary>
    private float[] lefts = new float[64];
    private float[] reaches = new float[64];
    private int[] indices = new int[64];

    private readonly struct Proxy(Collider collider, in WorldShape footprint)
    {
        public readonly Collider Collider = collider;
        public readonly WorldShape Footprint = footprint;
        public readonly Vector2 Min = footprint.Center - footprint.Extents;
        public readonly Vector2 Max = footprint.Center + footprint.Extents;
        public readonly int EnableVersion = collider.EnableVersion;

        public bool IsValid => Collider.IsLive && Collider.EnableVersion == EnableVersion;
    }

    public void Clear()
    {
        seekers.Clear();
        targets.Clear();
    }

    public void Add(Collider collider, in WorldShape footprint)
    {
        var proxy = new Proxy(collider, footprint);
        if (collider.Seeks != 0)
            seekers.Add(proxy);
        if (collider.Kind != 0)
            targets.Add(proxy);
    }

    public void Run(long slice)
    {
        if (seekers.Count == 0)
            return;
        SortTargets();
        foreach (ref readonly var seeker in CollectionsMarshal.AsSpan(seekers))
            FindContacts(seeker, slice);
    }

    private void SortTargets()
    {
        var proxies = CollectionsMarshal.AsSpan(targets);
        if (lefts.Length < proxies.Length)
        {
            lefts = new float[proxies.Length * 2];
            reaches = new float[proxies.Length * 2];
            indices = new int[proxies.Length * 2];
        }
        for (var i = 0; i < proxies.Length; i++)
        {
            lefts[i] = proxies[i].Min.X;
            indices[i] = i;
        }
        Array.Sort(lefts, indices, 0, proxies.Length);
        var reach = float.NegativeInfinity;
        for (var i = 0; i < proxies.Length; i++)
            reaches[i] = reach = Math.Max(reach, proxies[indices[i]].Max.X);
    }

    // A contact callback may enable or disable colliders that this slice still lists.
    private void FindContacts(in Proxy seeker, long slice)
    {
        if (!seeker.IsValid)
            return;
        var proxies = CollectionsMarshal.AsSpan(targets);
        for (var i = First(seeker.Min.X, proxies.Length); i < proxies.Length && lefts[i] <= seeker.Max.X; i++)
        {
            ref readonly var other = ref proxies[indices[i]];
            if (other.Max.X < seeker.Min.X || other.Max.Y < seeker.Min.Y || other.Min.Y > seeker.Max.Y)
                continue;
            if (
                (seeker.Collider.Seeks & other.Collider.Kind) == 0
                || other.Collider == seeker.Collider
                || !other.IsValid
            )
                continue;
            if (!seeker.Footprint.Overlaps(other.Footprint))
                continue;
            seeker.Collider.RecordOverlap(other.Collider, slice);
            if (!seeker.IsValid)
                return;
        }
        seeker.Collider.EndStaleContacts(slice);
    }

    /// <summary>Binary search for the first sorted target that may reach this x.</summary>
    private int First(float left, int count)
    {
        var from = 0;
        while (from < count)
        {
            var middle = (from + count) / 2;
            if (reaches[middle] < left)
                from = middle + 1;
            else
                count = middle;
        }
        return from;
    }
}
