using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// A dark sheet with an opening around what the player shall press. Only taps on that, and on what is allowed besides, go
/// through. Who taps the sheet again and again gets out.
/// </summary>
public sealed class GuideMask : Component, ITouchFilter, IPress
{
    private const int MostExtraHoles = 3;
    private const float LongestPause = 1;

    [Wired(".")]
    private Dim sheet = null!;

    [Wired]
    private Finger finger = null!;
    private readonly Hole hole = new();
    private readonly HashSet<Box> allowed = [],
        allowedForNow = [];
    private Vector2 margin,
        extra;
    private float radius;
    private Tween intro;
    private int escapeTaps;
    private double escapeFrom,
        lastTap;

    public Box? Target { get; private set; }
    public bool IsIntroPlaying => intro.IsActive;

    /// <summary>Darkens everything but the target; without one everything.</summary>
    /// <param name="introExtra">By how much more the opening begins on each side, before it closes in.</param>
    public void Show(
        Box? target,
        Vector2 padding,
        float cornerRadius,
        float feather,
        Vector2 introExtra,
        float introSeconds
    )
    {
        Clear();
        (Target, margin, radius, hole.Softness) = (target, padding, cornerRadius, feather);
        hole.Around = target;
        if (target != null)
            sheet.Holes.Add(hole);
        (escapeTaps, escapeFrom) = (0, Time.RealNow + QVGameSetting.Ins.i_gq_shadow_locktime);
        Object.SetActive(true);
        if (target != null && introSeconds > 0)
            intro = Tween.Value(
                Object,
                introExtra,
                Vector2.Zero,
                introSeconds,
                v => extra = v,
                new TweenOptions(Ease.InOutSine)
            );
        Follow();
    }

    public void Hide()
    {
        Clear();
        Object.SetActive(false);
    }

    /// <summary>Another opening to look through, not to press.</summary>
    public void AddHole(Box around, Vector2 padding, float cornerRadius, float feather)
    {
        if (sheet.Holes.Count(h => h != hole) < MostExtraHoles)
            sheet.Holes.Add(
                new Hole
                {
                    Around = around,
                    Margin = padding,
                    Radius = cornerRadius,
                    Softness = feather,
                }
            );
        else
            Log.Warn("GuideMask", $"There are {MostExtraHoles} further holes already; none for this.", around);
    }

    /// <summary>Lets taps on it through, until the next show or hide or for good.</summary>
    public void Allow(Box box, bool always) => (always ? allowed : allowedForNow).Add(box);

    public void Forbid(Box box) => allowed.Remove(box);

    public void ForbidAll()
    {
        allowed.Clear();
        allowedForNow.Clear();
    }

    public override void OnLateUpdate()
    {
        base.OnLateUpdate();
        Follow();
    }

    bool ITouchFilter.Takes(Vector2 screen)
    {
        if (IsOnOneOf(allowed, screen) || IsOnOneOf(allowedForNow, screen))
            return false;
        return IsIntroPlaying || !IsOn(Target, screen);
    }

    void IPress.OnDown(Pointer p)
    {
        if (Time.RealNow < escapeFrom)
            return;
        escapeTaps = Time.RealNow - lastTap > LongestPause ? 1 : escapeTaps + 1;
        lastTap = Time.RealNow;
        if (escapeTaps < QVGameSetting.Ins.i_gq_shadow_touchcount)
            return;
        Log.Info("GuideMask", $"Closed by {escapeTaps} taps beside the target.", Target);
        Hide();
    }

    private static bool IsSeen(Box? box) => box.IsAlive() && box.Object.Active;

    private static bool IsOn(Box? box, Vector2 screen) => IsSeen(box) && box!.Contains(screen);

    private static bool IsOnOneOf(HashSet<Box> boxes, Vector2 screen)
    {
        foreach (var box in boxes) // every frame for the mouse: no garbage
        {
            if (IsOn(box, screen))
                return true;
        }
        return false;
    }

    private void Clear()
    {
        intro.Cancel();
        extra = default;
        Target = null;
        allowedForNow.Clear();
        sheet.Holes.Clear();
    }

    private void Follow()
    {
        (hole.Margin, hole.Radius) = (margin + extra, radius + Math.Min(extra.X, extra.Y));
        finger.Object.SetActive(IsSeen(Target));
        if (IsSeen(Target))
            finger.PointAt(Target!);
    }
}
