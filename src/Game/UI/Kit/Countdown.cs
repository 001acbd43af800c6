using Engine;

namespace Game;

/// <summary>A label that counts down in hours, minutes and seconds.</summary>
public sealed class Countdown : Component
{
    [Wired("text")]
    private Label label = null!;

    [Wired]
    private float seconds = 3600;
    private double end;

    public override void OnStart()
    {
        base.OnStart();
        end = Time.RealNow + seconds;
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        label.Clock((float)(end - Time.RealNow), hours: true);
    }
}
