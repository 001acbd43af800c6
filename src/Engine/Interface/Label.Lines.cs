using System.Numerics;

namespace Engine;

/// <content>How text becomes lines, and how much room they take.</content>
public sealed partial class Label : IMeasured
{
    /// <summary>How far text may shrink before it takes another line, and no further than that size.</summary>
    private const float MostShrunk = 0.85f,
        LeastSize = 13;

    /// <summary>A box that was measured by its text may come out a little smaller.</summary>
    private const float Slack = 0.1f;

    private static TextSetter Setter => App.Current.Shared<TextSetter>();

    /// <summary>The width of the text in one line.</summary>
    public float Width()
    {
        Read();
        return Setter.Break(float.MaxValue) * FontSize + Margin.X + Margin.Z;
    }

    /// <summary>The height of the text in lines of that width.</summary>
    public float Height(float width)
    {
        Read();
        Setter.Break(Wrap ? (width - Margin.X - Margin.Z) / FontSize : float.MaxValue);
        return Setter.Lines * LineHeight * FontSize + Margin.Y + Margin.W;
    }

    /// <summary>Whether the text leaves its box or a word of it is cut in two. Glyphs are lower than their line.</summary>
    public bool Overflows
    {
        get
        {
            laidOutFor = null;
            LayOut();
            var excess = block.Bounds.Size * pixel - Box.Size;
            return length > 0 && (Setter.CutsWord || excess.X > 1 || (Setter.Lines > 1 && excess.Y > FontSize / 2));
        }
    }

    Vector2 IMeasured.Measure(int axis) =>
        axis == 0 ? new Vector2(Wrap || Shrink ? 0 : Width(), Width()) : new Vector2(Height(Box.Length(0)));

    /// <summary>Where a caret may stand, in the label's own space: before each sign and behind the last.</summary>
    internal void Stops(List<Vector2> into)
    {
        if (block.Stops == null)
            (block.Stops, laidOutFor) = ([], null);
        LayOut();
        into.Clear();
        foreach (var stop in block.Stops)
            into.Add(Corner + stop * pixel);
    }

    private void Read() => Setter.Read(chars.AsSpan(0, length), new TextStyle(Rich, Bold, Icons));

    private void LayOut()
    {
        var box = Box.Size;
        if (laidOutFor == box)
            return;
        laidOutFor = box;
        pixel = PixelSize;
        Read();
        var room = (box - new Vector2(Margin.X + Margin.Z, Margin.Y + Margin.W)) / pixel;
        var size = Fit(Setter, room);
        Setter.Write(block, size, LineHeight * size, room, Align.Share());
    }

    // One line shrinks before it breaks, many lines shrink when they are too high.
    private float Fit(TextSetter setter, Vector2 room)
    {
        var size = FontSize / pixel;
        var least = Shrink ? Math.Min(size, Math.Max(LeastSize, size * MostShrunk)) : size;
        if (!Wrap)
        {
            var longest = setter.Break(float.MaxValue);
            if (!Shrink || longest * size <= room.X + Slack)
                return size;
            if (longest * least <= room.X)
                return MathF.Floor(room.X / longest * 4) / 4; // few sizes: each one is a font
            if (Shorten != Shorten.Nothing)
            {
                setter.Shorten(room.X / least, Shorten == Shorten.Middle);
                setter.Break(float.MaxValue);
                return least;
            }
            if (room.Y < 2 * LineHeight * least)
                return least;
            if (setter.LongestWord * least > room.X)
                return MathF.Max(least * MostShrunk, MathF.Floor(room.X / longest * 4) / 4); // rather small than cut
        }
        for (; ; size = Math.Max(least, size - 1))
        {
            setter.Break((room.X + Slack) / size);
            if (size <= least || setter.Lines * LineHeight * size <= room.Y + Slack)
                return size;
        }
    }
}
