using System.Numerics;

namespace Engine;

/// <content>Line breaking and measuring.</content>
public sealed partial class Label : IMeasured
{
    /// <summary>How far text may shrink before it wraps; never below <see cref="MinFontSize"/>.</summary>
    private const float MinShrinkFactor = 0.85f;
    private const float MinFontSize = 13;

    /// <summary>A tolerance for rounding: a box sized by its text may come out slightly too small.</summary>
    private const float Tolerance = 0.1f;

    private static TextLayouter Layouter => App.Current.Shared<TextLayouter>();

    /// <summary>The width of the text in one line.</summary>
    public float Width()
    {
        Read();
        return Layouter.Break(float.MaxValue) * FontSize + Margin.X + Margin.Z;
    }

    /// <summary>The width of the widest line when wrapped to at most this width.</summary>
    public float Width(float most)
    {
        Read();
        var available = (most - Margin.X - Margin.Z) / FontSize;
        Layouter.Break(available);
        return Layouter.Balance(available) * FontSize + Margin.X + Margin.Z;
    }

    /// <summary>The height of the text when wrapped to this width.</summary>
    public float Height(float width)
    {
        Read();
        Layouter.Break(Wrap ? (width - Margin.X - Margin.Z) / FontSize : float.MaxValue);
        return Layouter.Lines * LineHeight * FontSize + Margin.Y + Margin.W;
    }

    /// <summary>
    /// Whether the text leaves its box or a word is split. Half a font size is tolerated, as glyphs are lower than
    /// their line.
    /// </summary>
    public bool Overflows
    {
        get
        {
            laidOutFor = null;
            LayOut();
            var excess = block.Bounds.Size * pixel - Box.Size;
            return length > 0 && (Layouter.CutsWord || excess.X > 1 || (Layouter.Lines > 1 && excess.Y > FontSize / 2));
        }
    }

    Vector2 IMeasured.Measure(int axis) =>
        axis == 0 ? new Vector2(Wrap || Shrink ? 0 : Width(), Width()) : new Vector2(Height(Box.Length(0)));

    /// <summary>Lists the caret positions in local coordinates: before each character and after the last.</summary>
    internal void GetCaretPositions(List<Vector2> into)
    {
        if (block.CaretPositions == null)
        {
            block.CaretPositions = [];
            laidOutFor = null;
        }
        LayOut();
        into.Clear();
        foreach (var stop in block.CaretPositions)
            into.Add(Corner + stop * pixel);
    }

    private void Read() => Layouter.Read(chars.AsSpan(0, length), new TextStyle(Rich, Bold, Icons));

    private void LayOut()
    {
        var box = Box.Size;
        if (laidOutFor == box)
            return;
        laidOutFor = box;
        pixel = PixelSize;
        Read();
        var room = (box - new Vector2(Margin.X + Margin.Z, Margin.Y + Margin.W)) / pixel;
        var size = Fit(Layouter, room);
        Layouter.Write(block, size, LineHeight * size, room, Align.ToFractions());
    }

    // A single line shrinks before it wraps; wrapped text shrinks while it is too tall.
    private float Fit(TextLayouter layouter, Vector2 room)
    {
        var size = FontSize / pixel;
        var least = Shrink ? Math.Min(size, Math.Max(MinFontSize, size * MinShrinkFactor)) : size;
        if (!Wrap)
        {
            var longest = layouter.Break(float.MaxValue);
            if (!Shrink || longest * size <= room.X + Tolerance)
                return size;
            if (longest * least <= room.X)
                return MathF.Floor(room.X / longest * 4) / 4; // quarter steps, as each size caches a font
            if (Shorten != Shorten.Nothing)
            {
                layouter.Shorten(room.X / least, Shorten == Shorten.Middle);
                layouter.Break(float.MaxValue);
                return least;
            }
            if (room.Y < 2 * LineHeight * least)
                return least;
            // Smaller text is better than a split word.
            if (layouter.LongestWord * least > room.X)
                return MathF.Max(least * MinShrinkFactor, MathF.Floor(room.X / longest * 4) / 4);
        }
        for (; ; size = Math.Max(least, size - 1))
        {
            layouter.Break((room.X + Tolerance) / size);
            if (size > least && layouter.Lines * LineHeight * size > room.Y + Tolerance)
                continue;
            if (block.CaretPositions == null) // lines must not move while somebody types
                layouter.Balance((room.X + Tolerance) / size);
            return size;
        }
    }
}
