using System.Numerics;

namespace Engine;

/// <summary>
/// The space of interface objects, drawn above all worlds and measured in reference pixels from the lower left. A
/// nested canvas is drawn in tree order unless it has an <see cref="Order"/>.
/// </summary>
public sealed partial class Canvas : Component, ISpace, IDrawListOwner, ILayer
{
    private bool isListening;

    /// <summary>The sort order among all canvases.</summary>
    public int? Order
    {
        get;
        set
        {
            field = value;
            Object?.InvalidateDrawLists();
        }
    }

    /// <summary>The resolution that its content is designed for.</summary>
    public Vector2 Reference
    {
        get;
        set => Set(ref field, value);
    } = new(1280, 720);

    /// <summary>
    /// How it scales to other screens: 0 matches the reference width, 1 its height, 0.5 a mean of both.
    /// </summary>
    public float Match
    {
        get;
        set => Set(ref field, value);
    } = 0.5f;

    /// <summary>The viewport, in fractions of <see cref="Display.Frame"/>.</summary>
    public Rect Area
    {
        get;
        set => Set(ref field, value);
    } = new(0, 0, 1, 1);

    /// <summary>The area clear of display cut-outs and rounded corners.</summary>
    public Rect SafeArea
    {
        get
        {
            var safe = App.Current.Device.SafeArea;
            var whole = new Rect(0, 0, Box.Size.X, Box.Size.Y);
            return Rect.Between(
                Vector2.Max(FromScreen(safe.Min), whole.Min),
                Vector2.Min(FromScreen(safe.Max), whole.Max)
            );
        }
    }

    public Clock Clock => Clock.Real;

    /// <summary>The enclosing canvas, or null for a root canvas.</summary>
    internal Canvas? Outer => Object.Parent?.Space as Canvas;

    internal Box Box => (Box)Object.Placing!;

    /// <summary>The pixels that an outermost canvas fills.</summary>
    internal Rect Frame => Display.Frame.Part(Area);

    /// <summary>The size of an outermost canvas, in reference pixels.</summary>
    internal Vector2 ScreenSize
    {
        get
        {
            if (!isListening)
                App.Current.Device.Changed.Add(Resize, this);
            isListening = true;
            return Frame.Size / Scale;
        }
    }

    /// <summary>The transform from canvas coordinates to screen pixels.</summary>
    internal Matrix3x2 OnScreen =>
        ToOuter * (Outer?.OnScreen ?? Matrix3x2.CreateScale(Scale) * Matrix3x2.CreateTranslation(Frame.Min));

    /// <summary>The transform to the enclosing canvas. Like any box, it rotates and scales around its pivot.</summary>
    internal Matrix3x2 ToOuter
    {
        get
        {
            var pivot = Box.Pivot * Box.Size;
            var toPivot = Matrix3x2.CreateTranslation(-pivot);
            return Outer == null
                ? toPivot * Object.LocalMatrix(pivot + Object.LocalPosition)
                : toPivot * Object.LocalMatrix(Object.LocalPosition) * Object.Parent!.Matrix;
        }
    }

    // A geometric mean, so that half the width and double the height cancel out.
    internal float Scale
    {
        get
        {
            var scale = Vector2.Max(Frame.Size, Vector2.One) / Reference;
            return MathF.Pow(scale.X, 1 - Match) * MathF.Pow(scale.Y, Match);
        }
    }

    internal override void OnAdding()
    {
        if (Object.Get<Box>() == null)
            Object.Add<Box>().Fill();
    }

    public Vector2 ToView(Vector2 place) => place / Box.Size;

    public Vector2 FromView(Vector2 view) => view * Box.Size;

    public Vector2 ToScreen(Vector2 place) => Vector2.Transform(place, OnScreen);

    public Vector2 FromScreen(Vector2 screen) =>
        Matrix3x2.Invert(OnScreen, out var back) ? Vector2.Transform(screen, back) : Vector2.Zero;

    /// <summary>The outermost canvas above an object, or null.</summary>
    internal static Canvas? RootOf(SceneObject at)
    {
        var canvas = at.Space as Canvas;
        while (canvas?.Outer is { } outer)
            canvas = outer;
        return canvas;
    }

    private void Set<T>(ref T field, T value)
    {
        field = value;
        if (Object != null)
            Resize();
    }

    private void Resize() => (Object.Placing as Box)?.Reset();
}
