using System.Numerics;

namespace Engine;

/// <summary>
/// A sheet in front of the worlds, measured in reference pixels from its lower left. One that stands on another keeps its
/// place in the tree, unless it has an order of its own.
/// </summary>
public sealed partial class Canvas : Component, ISpace, IStage, ILayer
{
    private bool listens;

    /// <summary>Its place among all canvases.</summary>
    public int? Order
    {
        get;
        set
        {
            field = value;
            Object?.Restructure();
        }
    }

    /// <summary>The size that its content is made for.</summary>
    public Vector2 Reference
    {
        get;
        set => Set(ref field, value);
    } = new(1280, 720);

    /// <summary>What other screens keep of the reference: 0 its width, 1 its height, 0.5 the middle of both.</summary>
    public float Match
    {
        get;
        set => Set(ref field, value);
    } = 0.5f;

    /// <summary>Its share of the game's part of the screen, from 0 to 1.</summary>
    public Rect Area
    {
        get;
        set => Set(ref field, value);
    } = new(0, 0, 1, 1);

    /// <summary>The part without cut-outs and round corners.</summary>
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

    /// <summary>The canvas that it stands on.</summary>
    internal Canvas? Outer => Object.Parent?.Space as Canvas;

    internal Box Box => (Box)Object.Placing!;

    /// <summary>The pixels that an outermost canvas fills.</summary>
    internal Rect Frame => Display.Frame.Part(Area);

    /// <summary>The size of an outermost canvas, in reference pixels.</summary>
    internal Vector2 ScreenSize
    {
        get
        {
            if (!listens)
                App.Current.Device.Changed.Add(Resize, this);
            listens = true;
            return Frame.Size / Scale;
        }
    }

    /// <summary>From its places to pixels of the screen.</summary>
    internal Matrix3x2 OnScreen =>
        ToOuter * (Outer?.OnScreen ?? Matrix3x2.CreateScale(Scale) * Matrix3x2.CreateTranslation(Frame.Min));

    /// <summary>To the canvas that it stands on. It turns and grows around its pivot, like every box.</summary>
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

    // The middle of both sides' scales is the one of their logarithms: half and double cancel out.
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

    /// <summary>The outermost canvas that something stands on.</summary>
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
