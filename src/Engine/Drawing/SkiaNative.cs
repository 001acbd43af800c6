using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Direct calls into the native library, because the managed wrappers need exact-length arrays and allocate. They
/// depend on the pinned package version; a test draws through each.
/// </summary>
internal static unsafe partial class SkiaNative
{
    private const string Library = "libSkiaSharp";

    public const int Triangles = 0;
    public const int Modulate = (int)SKBlendMode.Modulate;
    public const int GlyphNumbers = 3;

    [LibraryImport(Library, EntryPoint = "sk_vertices_make_copy")]
    public static partial nint MakeVertices(
        int mode,
        int count,
        Vector2* places,
        Vector2* coordinates,
        uint* colors,
        int indexCount,
        ushort* indices
    );

    [LibraryImport(Library, EntryPoint = "sk_vertices_unref")]
    public static partial void FreeVertices(nint vertices);

    [LibraryImport(Library, EntryPoint = "sk_canvas_draw_vertices")]
    public static partial void DrawVertices(nint canvas, nint vertices, int blend, nint paint);

    /// <summary>With <see cref="GlyphNumbers"/> as the encoding, the text is an array of 16-bit glyph ids.</summary>
    [LibraryImport(Library, EntryPoint = "sk_canvas_draw_simple_text")]
    public static partial void DrawText(
        nint canvas,
        void* text,
        nuint bytes,
        int encoding,
        float x,
        float y,
        nint font,
        nint paint
    );
}
