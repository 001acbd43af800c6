using Engine;

namespace Game;

/// <summary>The guide's arrow. It waits for its target, follows it, and hides while that is covered.</summary>
public sealed class GuidePing : Singleton<GuidePing>, ISingletonPrefab
{
    private const float CoverCheckSeconds = 0.1f;
    private const float CoveredGraceSeconds = 0.3f;
    private const float LeastAlpha = 0.01f;

    [Wired]
    private Canvas canvas = null!;

    [Wired]
    private Finger finger = null!;
    private readonly List<Visual> hits = [];
    private Request? current;
    private double showsAt;
    private Box? pointedAt;
    private double nextCoverCheck;
    private double? coveredSince;
    private bool isForcedOff;

    /// <summary>Set while a dialogue hides the arrow. The request stays, and shows afterwards.</summary>
    public bool IsSuspended { get; set; }

    /// <summary>Whether the arrow is asked for anything now; it shows a moment later.</summary>
    public bool IsAsked => current != null;

    /// <summary>The anchor that is asked for now, whether or not it is in sight.</summary>
    public GuideTarget? Target => current?.Anchor;

    /// <summary>Whether the arrow was asked for a control without an anchor that is still there.</summary>
    public bool IsOnShownControl => IsSeen(current?.Control);

    /// <summary>The control that the player sees the arrow on.</summary>
    public Box? ShownAt => finger.Object.ActiveSelf ? pointedAt : null;

    public void SetGuidePing(GuideTarget target, float delay, bool checkOcclusion = true) =>
        Ask(new Request(target, null, checkOcclusion), delay);

    /// <summary>For a control without an anchor, such as a cell of a list.</summary>
    public void SetGuidePing(Box target, float delay, bool checkOcclusion = true) =>
        Ask(new Request(null, target, checkOcclusion), delay);

    /// <summary>Also drops a request whose delay is still running.</summary>
    public void HideGuidePing()
    {
        current = null;
        pointedAt = null;
        finger.Object.SetActive(false);
    }

    /// <summary>While forced off, requests are dropped.</summary>
    public void SetGuidePingOff(bool isForce)
    {
        isForcedOff = isForce;
        if (isForce)
            HideGuidePing();
    }

    public static bool IsSeen(Box? target) =>
        target.IsAlive() && target.Object.Active && AlphaOf(target.Object) >= LeastAlpha;

    public bool IsInReach(Box control) => IsSeen(control) && IsOnTop(control);

    public override void OnLateUpdate()
    {
        base.OnLateUpdate();
        if (current is not { } request || Time.RealNow < showsAt)
            return;
        var target = request.Anchor is { } anchor ? GuideAnchor.Find(anchor) : request.Control;
        if (target != pointedAt && (target == null || IsSeen(target))) // a popup stays hidden while it loads
            TurnTo(target);
        var mask = GuideMaskController.Instance;
        var isShown =
            !IsSuspended
            && IsSeen(target)
            && mask.CurrentTarget != target // the mask has an arrow of its own
            && !(request.ChecksOcclusion && HasStayedCovered(target!));
        finger.Object.SetActive(isShown);
        if (!isShown)
            return;
        var order = Math.Max(OrderOf(target!.Object), mask.IsShowing ? mask.Order : 0) + 1;
        if (canvas.Order != order)
            canvas.Order = order;
        finger.PointAt(target);
    }

    private void Ask(Request request, float delay)
    {
        if (isForcedOff)
            return;
        if (request == current)
        {
            ScrollTo(pointedAt); // its list may have moved since
            return;
        }
        HideGuidePing();
        current = request;
        showsAt = Time.RealNow + delay;
    }

    private void TurnTo(Box? target)
    {
        pointedAt = target;
        coveredSince = double.NegativeInfinity; // what is covered from the start gets no grace
        nextCoverCheck = 0;
        ScrollTo(target);
    }

    private static void ScrollTo(Box? target)
    {
        if (target?.Object.Parent?.InParents<Scroll>() is { } scroll)
            scroll.CenterOn(target);
    }

    private bool HasStayedCovered(Box target)
    {
        if (Time.RealNow >= nextCoverCheck)
        {
            nextCoverCheck = Time.RealNow + CoverCheckSeconds;
            coveredSince = IsOnTop(target) ? null : coveredSince ?? Time.RealNow;
        }
        return Time.RealNow - coveredSince >= CoveredGraceSeconds;
    }

    private bool IsOnTop(Box target)
    {
        var control = target.Object;
        Interface.HitAll(control.Space!.ToScreen(control.ToWorld(target.Rect.Center)), hits);
        var front = hits.Find(static hit => hit.Object.InParents<GuidePingIgnore>() == null)?.Object;
        return front == null || front == control || front.IsUnder(control) || control.IsUnder(front);
    }

    private static float AlphaOf(SceneObject? thing) =>
        thing?.InParents<Group>() is { } group
            ? group.Alpha * (group.IgnoresParents ? 1 : AlphaOf(group.Object.Parent))
            : 1;

    private static int OrderOf(SceneObject? thing) =>
        thing?.InParents<Canvas>() is { } nearest ? nearest.Order ?? OrderOf(nearest.Object.Parent) : 0;

    private readonly record struct Request(GuideTarget? Anchor, Box? Control, bool ChecksOcclusion);
}
