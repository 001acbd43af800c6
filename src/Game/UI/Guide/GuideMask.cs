using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// A dark overlay with a hole around the control that the player should press. Only taps on that control and on allowed
/// boxes pass through. Repeated taps on the overlay close it.
/// </summary>
public sealed class GuideMask : Component, ITouchFilter, IPress
{
    private const int MaxExtraHoles = 3;
    private const float MaxTapGapSeconds = 1;

    [Wired(".")]
    private Dim sheet = null!;

    [Wired(".")]
    private Group fade = null!;

    [Wired]
    private Finger finger = null!;
    private readonly Hole hole = new();
    private readonly HashSet<Box> allowed = [];
    private readonly HashSet<Box> allowedForNow = [];
    private Vector2 margin;
    private Vector2 extra;
    private float radius;
    private Tween intro;
    private int escapeTaps;
    private double escapeFrom;
    private double lastTap;

    public Box? Target { get; private set; }
    public bool IsIntroPlaying => intro.IsActive;

    /// <summary>Darkens everything but the target; a null target darkens everything.</summary>
    /// <param name="introExtra">How much larger the hole starts on each side, before it shrinks to the target.</param>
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
        Target = target;
        margin = padding;
        radius = cornerRadius;
        hole.Softness = feather;
        hole.Around = target;
        if (target != null)
            sheet.Holes.Add(hole);
        escapeTaps = 0;
        escapeFrom = Time.RealNow + QVGameSetting.Ins.i_gq_shadow_locktime;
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

    /// <summary>Adds a hole that can be seen through but not pressed.</summary>
    public void AddHole(Box around, Vector2 padding, float cornerRadius, float feather)
    {
        if (sheet.Holes.Count(h => h != hole) < MaxExtraHoles)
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
            Log.Warn("GuideMask", $"There are {MaxExtraHoles} further holes already; none for this.", around);
    }

    /// <summary>Lets taps on a box through, always or until the next show or hide.</summary>
    public void Allow(Box box, bool always) => (always ? allowed : allowedForNow).Add(box);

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
        escapeTaps = Time.RealNow - lastTap > MaxTapGapSeconds ? 1 : escapeTaps + 1;
        lastTap = Time.RealNow;
        if (escapeTaps < QVGameSetting.Ins.i_gq_shadow_touchcount)
            return;
        Log.Info("GuideMask", $"Closed by {escapeTaps} taps beside the target.", Target);
        GuideMaskController.Instance.Hide(); // which also stops following the target
    }

    private static bool IsVisible(Box? box) => box.IsAlive() && box.Object.Active;

    private static bool IsOn(Box? box, Vector2 screen) => IsVisible(box) && box!.Contains(screen);

    private static bool IsOnOneOf(HashSet<Box> boxes, Vector2 screen)
    {
        foreach (var box in boxes) // no LINQ: hovering must not allocate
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
        hole.Margin = margin + extra;
        hole.Radius = radius + Math.Min(extra.X, extra.Y);
        fade.Alpha = IsVisible(Target) && !GuidePing.IsSeen(Target) ? 0 : 1; // a popup stays hidden while it loads
        finger.Object.SetActive(IsVisible(Target));
        if (IsVisible(Target))
            finger.PointAt(Target!);
    }
}
