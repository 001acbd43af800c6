using SkiaSharp;

namespace ContentBuilder;

/// <summary>
/// Finds places for rectangles on a page: each goes where its lower edge comes highest. Best fed from tall to low.
/// </summary>
internal sealed class Packer(int width, int height)
{
    // The lower edge of what lies on the page so far, as steps from left to right.
    private readonly List<(int X, int Y, int Width)> steps = [(0, 0, width)];

    /// <summary>The upper left corner, or null when the page is full.</summary>
    public SKPointI? Add(int w, int h)
    {
        var best = -1;
        var y = int.MaxValue;
        for (var i = 0; i < steps.Count; i++)
        {
            if (Top(i, w) is { } top && top + h <= height && top < y)
                (best, y) = (i, top);
        }
        if (best < 0)
            return null;
        var x = steps[best].X;
        Cover(best, new(x, y + h, w));
        return new(x, y);
    }

    private int? Top(int from, int w)
    {
        if (steps[from].X + w > width)
            return null;
        var top = 0;
        for (var i = from; w > 0; w -= steps[i++].Width)
            top = Math.Max(top, steps[i].Y);
        return top;
    }

    private void Cover(int at, (int X, int Y, int Width) step)
    {
        steps.Insert(at, step);
        var end = step.X + step.Width;
        while (at + 1 < steps.Count && steps[at + 1].X < end)
        {
            var (x, y, w) = steps[at + 1];
            steps.RemoveAt(at + 1);
            if (x + w > end)
                steps.Insert(at + 1, (end, y, x + w - end));
        }
        if (at + 1 < steps.Count && steps[at + 1].Y == step.Y)
            Merge(at);
        if (at > 0 && steps[at - 1].Y == step.Y)
            Merge(at - 1);
    }

    private void Merge(int at)
    {
        steps[at] = steps[at] with { Width = steps[at].Width + steps[at + 1].Width };
        steps.RemoveAt(at + 1);
    }
}
