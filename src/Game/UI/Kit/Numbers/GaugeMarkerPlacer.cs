/*
 * Fills its object with markers on waking, in place of the children it had, by stepping a
 * percentage up to 100 and anchoring a copy at each stop.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Places copies of a marker along a vertical gauge, at even percentages.</summary>
public sealed class GaugeMarkerPlacer : Component
{
    private const int DefaultStep = 20;

    [Wired("check")]
    private Template checkTemplate = null!;

    [Wired]
    private float xAnchor = 0.5f;

    [Wired]
    private float xOffset;

    [Wired]
    private bool includeZero;

    [Wired]
    private int stepPercent = DefaultStep;

    /// <summary>Whether 0 % is at the top.</summary>
    [Wired]
    private bool invertY = true;

    public override void OnWake()
    {
        base.OnWake();
        Object.DestroyChildren();
        // With a step of 0 or less the loop below would never end.
        if (stepPercent < 1)
            stepPercent = DefaultStep;
        // A step of 30 gives 30, 60 and 90, with no mark at 100.
        for (var percent = includeZero ? 0 : stepPercent; percent <= 100; percent += stepPercent)
        {
            var mark = checkTemplate.Create(Object).Get<Box>()!;
            mark.AnchorMin = mark.AnchorMax = new Vector2(xAnchor, invertY ? 1 - percent / 100f : percent / 100f);
            mark.Pivot = new Vector2(0.5f);
            mark.Place = new Vector2(xOffset, 0);
        }
    }
}
