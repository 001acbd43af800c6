using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Collects quads of one atlas page and draws them with one call.</summary>
internal sealed unsafe class QuadBatch(PagePaintCache paintCache)
{
    /// <summary>More quads would overflow the 16-bit vertex indices.</summary>
    private const int MaxQuads = ushort.MaxValue / 4;

    private static readonly ushort[] Indices = BuildIndices();

    private Vector2[] positions = Allocate<Vector2>(256);
    private Vector2[] coordinates = Allocate<Vector2>(256);
    private uint[] colors = Allocate<uint>(256);
    private int count;
    private bool hasEffects;
    private Page? page;

    public required SKCanvas Canvas { get; set; }

    /// <summary>The page of the pending quads; null when there are none.</summary>
    public Page? Page => count > 0 ? page : null;

    /// <summary>Reserves one quad and returns its vertex data to fill, clockwise from the top left.</summary>
    public void Next(Page from, bool hasCode, out Span<Vector2> corners, out Span<Vector2> parts, out Span<uint> tints)
    {
        if (from != page || count == MaxQuads)
        {
            Flush();
            page = from;
        }
        var at = count * 4;
        if (at == positions.Length)
            Grow();
        count++;
        hasEffects |= hasCode;
        corners = new Span<Vector2>(positions, at, 4);
        parts = new Span<Vector2>(coordinates, at, 4);
        tints = new Span<uint>(colors, at, 4);
    }

    public void Flush()
    {
        if (count == 0)
            return;
        var quads = count;
        var hasCodes = hasEffects;
        count = 0;
        hasEffects = false; // reset first, so that an unreadable page fails only once
        var paints = paintCache.Of(page!, Canvas);
        fixed (Vector2* at = positions)
        fixed (Vector2* parts = coordinates)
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
                (hasCodes ? paints.Effects : paints.Plain).Handle
            );
            SkiaNative.FreeVertices(vertices);
        }
    }

    private void Grow()
    {
        var size = Math.Min(positions.Length * 2, MaxQuads * 4);
        Array.Resize(ref positions, size);
        Array.Resize(ref coordinates, size);
        Array.Resize(ref colors, size);
    }

    private static T[] Allocate<T>(int quads) => new T[quads * 4];

    private static ushort[] BuildIndices()
    {
        var indices = new ushort[MaxQuads * 6];
        ReadOnlySpan<int> corners = [0, 1, 2, 0, 2, 3];
        for (var i = 0; i < indices.Length; i++)
            indices[i] = (ushort)(i / 6 * 4 + corners[i % 6]);
        return indices;
    }
}
