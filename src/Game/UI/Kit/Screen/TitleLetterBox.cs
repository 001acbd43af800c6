using Engine;

namespace Game;

/// <summary>
/// Keeps the camera on its object at 16:9 with side bars on wider screens. Bars above and below are not its concern:
/// <see cref="Display.Frame"/> leaves those in every scene.
/// </summary>
public sealed class TitleLetterBox : Component
{
    private const float TargetAspect = 16 / 9f;

    [Wired(".")]
    private Camera camera = null!;

    public override void OnWake()
    {
        base.OnWake();
        App.Current.Device.Changed.Add(ApplyLetterBox, this);
        ApplyLetterBox();
    }

    public void ApplyLetterBox()
    {
        var frame = Display.Frame;
        var width = Math.Min(1, TargetAspect * frame.Height / frame.Width);
        camera.Area = new Rect((1 - width) / 2, 0, width, 1);
    }
}
