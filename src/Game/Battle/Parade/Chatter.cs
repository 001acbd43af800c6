/*
 * Passes the lines of ParadeData to chatPreview in order, one every 7 to 14 real seconds while it
 * is on, and begins again after the last.
 */
using Engine;

namespace Game.Battle.Parade;

/// <summary>A few players who talk.</summary>
public sealed class Chatter : Component
{
    [Wired]
    private ChatPreview chatPreview = null!;
    private double next;
    private int number;

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (Time.RealNow < next || !chatPreview.IsOn)
            return;
        next = Time.RealNow + Dice.Float(7, 14);
        var lines = Assets.Get<ParadeData>().Chat;
        var line = lines[number++ % lines.Length];
        chatPreview.Say(line.Who, line.What);
    }
}
