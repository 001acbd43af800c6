using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Finds who overlaps whom in one slice: the sought ones are sorted from left to right, so each seeker looks at few of them.</summary>
internal sealed class Sweep
{
    private readonly List<Spot> seekers = [];
    private readonly List<Spot> sought = [];

    /// <summary>The sought ones from left to right: where each begins, where it or one before it ends at the latest, and its place in the list.</summary>
    private float[] lefts = new float[64],
        reaches = new float[64];
    private int[] places = new int[64];

    private readonly struct Spot(Collider of, in Footprint footprint)
    {
        public readonly Collider Of = of;
        public readonly Footprint Footprint = footprint;
        public readonly Vector2 Min = footprint.Middle - footprint.Reach,
            Max = footprint.Middle + footprint.Reach;
        public readonly int Turn = of.Turn;

        public bool IsThere => Of.IsLive && Of.Turn == Turn;
    }

    public void Clear()
    {
        seekers.Clear();
        sought.Clear();
    }

    public void Add(Collider collider, in Footprint footprint)
    {
        var spot = new Spot(collider, footprint);
        if (collider.Seeks != 0)
            seekers.Add(spot);
        if (collider.Kind != 0)
            sought.Add(spot);
    }

    public void Run(long slice)
    {
        if (seekers.Count == 0)
            return;
        SortSought();
        foreach (ref readonly var seeker in CollectionsMarshal.AsSpan(seekers))
            Look(seeker, slice);
    }

    private void SortSought()
    {
        var spots = CollectionsMarshal.AsSpan(sought);
        if (lefts.Length < spots.Length)
            (lefts, reaches, places) = (
                new float[spots.Length * 2],
                new float[spots.Length * 2],
                new int[spots.Length * 2]
            );
        for (var i = 0; i < spots.Length; i++)
            (lefts[i], places[i]) = (spots[i].Min.X, i);
        Array.Sort(lefts, places, 0, spots.Length);
        var reach = float.NegativeInfinity;
        for (var i = 0; i < spots.Length; i++)
            reaches[i] = reach = Math.Max(reach, spots[places[i]].Max.X);
    }

    // Whoever hears of a contact may switch off or on what this slice still lists.
    private void Look(in Spot seeker, long slice)
    {
        if (!seeker.IsThere)
            return;
        var spots = CollectionsMarshal.AsSpan(sought);
        for (var i = First(seeker.Min.X, spots.Length); i < spots.Length && lefts[i] <= seeker.Max.X; i++)
        {
            ref readonly var other = ref spots[places[i]];
            if (other.Max.X < seeker.Min.X || other.Max.Y < seeker.Min.Y || other.Min.Y > seeker.Max.Y)
                continue;
            if ((seeker.Of.Seeks & other.Of.Kind) == 0 || other.Of == seeker.Of || !other.IsThere)
                continue;
            if (!seeker.Footprint.Overlaps(other.Footprint))
                continue;
            seeker.Of.Meet(other.Of, slice);
            if (!seeker.IsThere)
                return;
        }
        seeker.Of.Part(slice);
    }

    /// <summary>The first of the sorted ones that may reach a place.</summary>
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
