using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Collects quads of one atlas page and draws them with one call.</summary>
internal sealed unsafe class QuadBatch(PageInks inks)
{
    /// <summary>Beyond this a vertex number no longer fits into its two bytes.</summary>
    private const int Most = ushort.MaxValue / 4;

    private static readonly ushort[] Indices = NumberCorners();

    private Vector2[] places = Room<Vector2>(256),
        coordinates = Room<Vector2>(256);
    private uint[] colors = Room<uint>(256);
    private int count;
    private bool coded;
    private Page? page;

    /// <summary>How many calls were made since the start, for tests and benches.</summary>
    public int Calls { get; private set; }

    public required SKCanvas Canvas { get; set; }

    /// <summary>The open run's page.</summary>
    public Page? Page => count > 0 ? page : null;

    /// <summary>Room for one more quad: its corners go clockwise from the top left.</summary>
    public void Next(Page from, bool hasCode, out Span<Vector2> corners, out Span<Vector2> parts, out Span<uint> tints)
    {
        if (from != page || count == Most)
        {
            Flush();
            page = from;
        }
        var at = count * 4;
        if (at == places.Length)
            Grow();
        count++;
        coded |= hasCode;
        corners = new Span<Vector2>(places, at, 4);
        parts = new Span<Vector2>(coordinates, at, 4);
        tints = new Span<uint>(colors, at, 4);
    }

    public void Flush()
    {
        if (count == 0)
            return;
        var (quads, hasCodes) = (count, coded);
        (count, coded) = (0, false); // first, for a page that cannot be read must not fail again
        var ink = inks.Of(page!);
        fixed (
            Vector2* at = places,
                parts = coordinates
        )
        fixed (uint* tints = colors)
        fixed (ushort* indices = Indices)
        {
            var vertices = SkiaNative.MakeVertices(
                SkiaNative.Triangles,
                quads * 4,
                at,
                parts,
                tints,
                quads * 6,
                indices
            );
            SkiaNative.DrawVertices(
                Canvas.Handle,
                vertices,
                SkiaNative.Modulate,
                (hasCodes ? ink.Effects : ink.Plain).Handle
            );
            SkiaNative.FreeVertices(vertices);
        }
        Calls++;
    }

    private void Grow()
    {
        var size = Math.Min(places.Length * 2, Most * 4);
        Array.Resize(ref places, size);
        Array.Resize(ref coordinates, size);
        Array.Resize(ref colors, size);
    }

    private static T[] Room<T>(int quads) => new T[quads * 4];

    private static ushort[] NumberCorners()
    {
        var indices = new ushort[Most * 6];
        ReadOnlySpan<int> corners = [0, 1, 2, 0, 2, 3];
        for (var i = 0; i < indices.Length; i++)
            indices[i] = (ushort)(i / 6 * 4 + corners[i % 6]);
        return indices;
    }
}
