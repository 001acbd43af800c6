using System.Numerics;
using Engine;

namespace Game.Screens;

/// <summary>Drags and zooms a chart, which always covers its window.</summary>
public sealed class ConquestMapZoom : PanZoom
{
    /// <summary>The chart's scale at zoom 1.</summary>
    private const float UnitScale = 1.5f;

    [Wired]
    private Box contentToZoom = null!;

    [Wired]
    private float maxZoom = 3;

    private Tween focusing;

    public float Zoom => Scale / UnitScale;

    protected override Box Content => contentToZoom;

    protected override (float Least, float Most) ScaleLimits
    {
        get
        {
            var covering = Window.Size / contentToZoom.Size;
            return (Math.Max(covering.X, covering.Y), maxZoom * UnitScale);
        }
    }

    /// <summary>Moves a point of the chart to a place in the window.</summary>
    /// <param name="point">From the chart's middle.</param>
    /// <param name="share">Of the window's width and height, from its lower left corner.</param>
    public void FocusNode(Vector2 point, Vector2 share, float zoom, float seconds = 0)
    {
        Halt();
        SetScale(zoom * UnitScale);
        var to = (share - new Vector2(0.5f)) * Window.Size - point * Scale;
        focusing = Tween.Value(Object, contentToZoom.Place, to, seconds, MoveTo, new TweenOptions(Ease.OutCubic));
    }

    public override void OnEnable()
    {
        base.OnEnable();
        Halt();
    }

    public override void OnStart()
    {
        base.OnStart();
        App.Current.Device.Changed.Add(FitWindow, this);
    }

    protected override void Halt()
    {
        base.Halt();
        focusing.Cancel();
    }

    private void FitWindow()
    {
        SetScale(Scale);
        MoveTo(contentToZoom.Place);
    }
}
