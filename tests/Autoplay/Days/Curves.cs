/*
 * Turns the diary's days into one PNG of 1280 by 720 pixels, with four charts in two rows. The
 * public Draw gathers the values of each curve, moves the canvas to a chart's tile and hands over
 * to the private Draw, which scales and paints within that tile. At least one day is needed,
 * because the first day names the curves of damage.
 */
using SkiaSharp;

namespace Autoplay;

/// <summary>Draws the days as four charts: stage, battle power, income and shares of damage.</summary>
internal static class Curves
{
    private const int Width = 640;
    private const int Height = 360;

    private static readonly SKRect Plot = new(64, 40, Width - 130, Height - 36);
    private static readonly string[] ShownIncome = ["Gold", "EnchantStone", "Part", "Diamond", "CastleStone"];
    /// <summary>
    /// Taken by a curve's place in its chart, so a chart can hold at most five curves.
    /// </summary>
    private static readonly uint[] Inks = [0xFF1D66DC, 0xFFAE1D3B, 0xFF13895A, 0xFFB07A00, 0xFF7A3FC0];

    public static void Draw(IReadOnlyList<DayRecord> days, string path)
    {
        // Income that a day lacks counts as 0, but each day must hold all the damage names of the
        // first, or the lookup throws.
        Chart[] charts =
        [
            new("Best stage", IsLogarithmic: false, [Of("stage", day => day.Stage)]),
            new("Battle power", IsLogarithmic: true, [Of("power", day => day.Power)]),
            new(
                "Income of a day",
                IsLogarithmic: true,
                [.. ShownIncome.Select(name => Of(name, day => day.Income.GetValueOrDefault(name)))]
            ),
            new(
                "Share of damage, %",
                IsLogarithmic: false,
                [.. days[0].DamagePercent.Keys.Select(name => Of(name, day => day.DamagePercent[name]))]
            ),
        ];
        using var picture = new SKBitmap(2 * Width, 2 * Height);
        using var canvas = new SKCanvas(picture);
        canvas.Clear(SKColors.White);
        foreach (var (index, chart) in charts.Index())
        {
            // Replaces the last shift instead of adding to it: chart 3 starts at (640, 360).
            canvas.SetMatrix(SKMatrix.CreateTranslation(index % 2 * Width, index / 2 * Height));
            Draw(chart, days.Count, canvas);
        }
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        using var file = File.Create(path);
        picture.Encode(file, SKEncodedImageFormat.Png, 100);

        Curve Of(string name, Func<DayRecord, double> value) => new(name, [.. days.Select(value)]);
    }

    private static void Draw(Chart chart, int dayCount, SKCanvas canvas)
    {
        const int GridLines = 4;
        using var font = new SKFont { Size = 13 };
        using var paint = new SKPaint { IsAntialias = true };
        var highest = Scale(chart.Curves.Max(curve => curve.Values.Max()));
        // A multiple of four, so that the grid's labels are whole: 37 gives 4 * 10 = 40. It is at
        // least 4, which keeps Y from dividing by zero.
        var top = GridLines * Math.Max(1, Math.Ceiling(highest / GridLines));

        canvas.DrawText(chart.Title, Plot.Left, Plot.Top - 16, SKTextAlign.Left, font, paint);
        // Thirty days are labelled in steps of five; below twelve days the step is 1.
        for (var day = 0; day < dayCount; day += Math.Max(1, dayCount / 6))
            canvas.DrawText($"day {day + 1}", X(day), Plot.Bottom + 20, SKTextAlign.Center, font, paint);
        for (var line = 0; line <= GridLines; line++)
        {
            var level = top * line / GridLines;
            paint.Color = SKColors.LightGray;
            canvas.DrawLine(Plot.Left, Y(level), Plot.Right, Y(level), paint);
            paint.Color = SKColors.Black;
            var label = chart.IsLogarithmic ? $"1e{level}" : $"{level}";
            canvas.DrawText(label, Plot.Left - 8, Y(level) + 4, SKTextAlign.Right, font, paint);
        }
        paint.StrokeWidth = 2;
        foreach (var (index, curve) in chart.Curves.Index())
        {
            paint.Color = Inks[index];
            SKPoint[] points = [.. curve.Values.Select((value, day) => new SKPoint(X(day), Y(Scale(value))))];
            canvas.DrawPoints(SKPointMode.Polygon, points, paint);
            canvas.DrawText(curve.Name, Plot.Right + 14, Plot.Top + 4 + 20 * index, SKTextAlign.Left, font, paint);
        }

        // Values below 1 are raised to 1, since zero has no logarithm; they lie on the bottom
        // line.
        double Scale(double value) => chart.IsLogarithmic ? Math.Log10(Math.Max(value, 1)) : value;
        // A single day would divide by zero without the Max; it lands on the left edge.
        float X(int day) => Plot.Left + Plot.Width * day / Math.Max(dayCount - 1, 1);
        float Y(double level) => Plot.Bottom - (float)(Plot.Height * level / top);
    }

    private sealed record Chart(string Title, bool IsLogarithmic, Curve[] Curves);

    private sealed record Curve(string Name, double[] Values);
}
