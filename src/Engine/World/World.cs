using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// A space with a camera that holds all its descendants. Its object is the origin, wherever that is in the tree.
/// </summary>
public sealed class World : Component, IWorldSpace, IDrawListOwner, ILayer
{
    private readonly DrawList drawList = new();
    private readonly List<Cover> covers = [];
    private BackdropCache? backdropCache;
    private Camera? camera;
    private bool isOutdated = true;

    /// <summary>The sort order among worlds. All worlds are drawn below all canvases.</summary>
    public int Order { get; set; }

    /// <summary>Whether, within one order, lower objects are drawn in front.</summary>
    public bool SortByHeight { get; set; }

    public Clock Clock { get; set; } = Clock.Game;

    /// <summary>The first camera beneath it, created if there is none.</summary>
    public Camera Camera =>
        camera.IsAlive() ? camera : camera = FindCamera(Object) ?? new SceneObject("camera", Object).Add<Camera>();

    /// <summary>Its rectangle on the screen, in pixels from the lower left.</summary>
    public Rect Screen
    {
        get
        {
            if (Window is { } window)
                return window.OnScreen;
            return Display.Frame.Part(Camera.Area);
        }
    }

    /// <summary>The view that shows this world on a canvas; null when it is drawn to the screen.</summary>
    internal IWorldWindow? Window { get; set; }

    bool ILayer.IsInterface => false;

    public override void OnEnable()
    {
        base.OnEnable();
        App.Current.Shared<Renderer>().Layers.Add(this);
    }

    public override void OnDisable()
    {
        App.Current.Shared<Renderer>().Layers.Remove(this);
        backdropCache?.Dispose();
        backdropCache = null;
        base.OnDisable();
    }

    public Vector2 ToView(Vector2 place) => (place - Camera.View.Min) / Camera.View.Size;

    public Vector2 FromView(Vector2 view) => Camera.View.Min + view * Camera.View.Size;

    public Vector2 ToScreen(Vector2 place) => Screen.Min + ToView(place) * Screen.Size;

    public Vector2 FromScreen(Vector2 screen) => FromView((screen - Screen.Min) / Screen.Size);

    void IDrawListOwner.OnStructureChanged() => isOutdated = true;

    void ILayer.Draw(Painter painter)
    {
        if (Window != null || !Camera.IsLive)
            return;
        var to = Screen;
        var height = App.Current.Device.Size.Y;
        var scale = Display.RenderScale;
        var bloom = Display.Bloom && Camera.Bloom;
        if (scale == 1 && !bloom)
        {
            painter.Canvas.Concat(new SKMatrix(1, 0, 0, 0, -1, height, 0, 0, 1));
            DrawIn(painter, to);
            return;
        }
        var postProcessor = App.Current.Shared<Renderer>().PostProcessor;
        var size = to.Size * scale;
        var screen = painter.Canvas;
        painter.SwitchCanvas(postProcessor.Begin(screen, size.X, size.Y));
        var saved = painter.Canvas.Save();
        painter.Canvas.Concat(new SKMatrix(1, 0, 0, 0, -1, size.Y, 0, 0, 1));
        DrawIn(painter, new Rect(0, 0, size.X, size.Y));
        painter.Canvas.RestoreToCount(saved);
        painter.SwitchCanvas(screen);
        postProcessor.Present(
            screen,
            new SKRect(to.Left, height - to.Top, to.Right, height - to.Bottom),
            Display.SharpScale,
            bloom
        );
    }

    /// <summary>Draws the camera's view into a rectangle in the painter's current coordinates.</summary>
    internal void DrawIn(Painter painter, Rect to)
    {
        if (!IsLive || !Camera.IsLive || to.Width <= 0 || to.Height <= 0)
            return;
        if (isOutdated)
        {
            isOutdated = false;
            drawList.Fill(Object);
            covers.Clear();
            Object.InChildren(covers, activeOnly: true);
        }
        var view = Camera.View;
        var x = to.Width / view.Width;
        var y = to.Height / view.Height;
        var canvas = painter.Canvas;
        var saved = canvas.Save();
        canvas.ClipRect(new SKRect(to.Left, to.Bottom, to.Right, to.Top));
        if (Camera.Clear is { } color)
            painter.Fill(to, color);
        canvas.Concat(new SKMatrix(x, 0, to.Left - view.Left * x, 0, y, to.Bottom - view.Bottom * y, 0, 0, 1));
        drawList.Draw(new DrawContext(painter, view, SortByHeight, covers), backdropCache ??= new BackdropCache());
        painter.Flush();
        canvas.RestoreToCount(saved);
    }

    private Camera? FindCamera(SceneObject at)
    {
        if (at.OwnSpace is { } space && space != this)
            return null;
        if (at.Get<Camera>() is { } own)
            return own;
        foreach (var child in at.Children)
        {
            if (FindCamera(child) is { } found)
                return found;
        }
        return null;
    }
}

/// <summary>Shows a world somewhere on a canvas. That world is then drawn nowhere else.</summary>
internal interface IWorldWindow
{
    /// <summary>The view's screen rectangle, in pixels from the lower left.</summary>
    Rect OnScreen { get; }
}
