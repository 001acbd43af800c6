using System.Numerics;
using System.Runtime.InteropServices;
using Engine;
using SkiaSharp;

namespace Gallery;

/// <summary>A plain ground for single templates: a canvas for interface, a world for everything else.</summary>
internal static class Stage
{
    private const int Margin = 16;
    private static readonly Color Ground = Color.Parse("#52657d");

    public static void Show(string name)
    {
        var template = Templates.Find(name) ?? throw new InvalidOperationException("it cannot be made");
        var world = new SceneObject("stage").Add<World>();
        world.Camera.Clear = Ground;
        if (template.Sample<Box>() == null)
        {
            template.Create(world.Object, new Vector2(0, -1));
            return;
        }
        template.Create(new SceneObject("canvas").Add<Canvas>().Object);
    }

    /// <summary>As a popup stands: the battle lies without its interface under a dark sheet.</summary>
    public static void ShowOverBattle(string name)
    {
        if (Scenes.Find<Canvas>() is { } interfaceOfBattle)
            interfaceOfBattle.Enabled = false;
        var canvas = new SceneObject("popups").Add<Canvas>();
        canvas.Order = 100;
        var sheet = new SceneObject("sheet", canvas.Object).Add<Panel>();
        sheet.Color = Color.Parse("#0b0f1c").Fade(0.86f);
        sheet.Box.Fill(new Vector4(-400));
        Templates.Find(name)?.Create(canvas.Object);
    }

    /// <summary>The part of the picture that is not ground; null when all of it is.</summary>
    public static SKRectI? Crop(SKBitmap picture)
    {
        var pixels = MemoryMarshal.Cast<byte, uint>(picture.GetPixelSpan());
        var (left, top, right, bottom) = (picture.Width, picture.Height, 0, 0);
        for (var y = 0; y < picture.Height; y++)
        {
            var row = pixels.Slice(y * picture.Width, picture.Width);
            if (row.IndexOfAnyExcept(pixels[0]) is not (>= 0 and var first))
                continue;
            left = Math.Min(left, first);
            right = Math.Max(right, row.LastIndexOfAnyExcept(pixels[0]) + 1);
            top = Math.Min(top, y);
            bottom = y + 1;
        }
        if (right == 0)
            return null;
        return new SKRectI(
            Math.Max(0, left - Margin),
            Math.Max(0, top - Margin),
            Math.Min(picture.Width, right + Margin),
            Math.Min(picture.Height, bottom + Margin)
        );
    }
}
