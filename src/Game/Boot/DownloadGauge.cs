/*
 * Shows a share as a bar with its percentage, and a number of bytes as a readable size.
 */
using Engine;

namespace Game.Boot;

/// <summary>How much is being downloaded, and how far that is.</summary>
public sealed class DownloadGauge : Component
{
    private static readonly string[] Units = ["Bytes", "KB", "MB", "GB"];

    [Wired]
    private Slider bar = null!;

    [Wired("bar/text")]
    private Label percent = null!;

    [Wired]
    private Label amount = null!;

    /// <summary>Never rounded up: 100 means done.</summary>
    public static string Percent(float share) => NumberText.Percent((int)(share * 100));

    public static string GetFileSize(long bytes)
    {
        // A negative count reads as 0. Each division by 1024 moves one unit up, ending at GB:
        // 5,242,880 bytes are divided twice and give "5 MB".
        var size = (double)Math.Max(0, bytes);
        var unit = 0;
        for (; size >= 1024 && unit < Units.Length - 1; unit++)
            size /= 1024;
        return $"{size:0} {Units[unit]}";
    }

    public void Show(float share)
    {
        bar.Value = Math.Clamp(share, 0, 1);
        // Uses the bar's clamped value, so that text and bar agree.
        percent.Text = Percent(bar.Value);
    }

    public void ShowSize(long bytes) => amount.Text = GetFileSize(bytes);
}
