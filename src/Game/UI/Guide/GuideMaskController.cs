using System.Numerics;
using Engine;

namespace Game;

/// <summary>Points the player at one control at a time; everything else is dark and cannot be pressed.</summary>
public sealed class GuideMaskController : Singleton<GuideMaskController>, ISingletonPrefab
{
    private const float DefaultPadding = 16;
    private const float DefaultCorner = 24;
    private const float DefaultFeather = 8;
    private const float DefaultIntroExtra = 400;
    private const float DefaultIntroSeconds = 0.35f;
    private const float LostTargetSeconds = 1;

    [Wired]
    private GuideMask mask = null!;
    private Button? pending;
    private Running following;

    public bool IsShowing => mask.Object.ActiveSelf;

    /// <summary>Shown, or waiting for its anchor.</summary>
    public bool IsAsked => IsShowing || following.IsRunning;
    public Box? CurrentTarget => mask.Target;
    public int Order => mask.Object.InParents<Canvas>()!.Order ?? 0;

    /// <param name="target">Null darkens everything.</param>
    /// <param name="shapePadding">Added around the target; negative values shrink the hole.</param>
    /// <param name="introDuration">The seconds in which the hole shrinks to the target; 0 shows it at once.</param>
    public void Show(
        Component? target,
        Vector2? shapePadding = null,
        float cornerRadius = DefaultCorner,
        float feather = DefaultFeather,
        Vector2? introExtra = null,
        float introDuration = DefaultIntroSeconds
    )
    {
        StopListening();
        mask.Show(
            target?.Object.Get<Box>(),
            shapePadding ?? new Vector2(DefaultPadding),
            cornerRadius,
            feather,
            introExtra ?? new Vector2(DefaultIntroExtra),
            introDuration
        );
    }

    /// <summary>Shows the mask until the button is clicked.</summary>
    public void ShowUntilClick(Button target)
    {
        Show(target);
        HideOnClick(target);
    }

    /// <summary>Waits until the anchor is seen; ends with a click on it, or a moment after it is gone or covered.</summary>
    public void ShowUntilClick(GuideTarget target)
    {
        Hide();
        following = Run(async ct =>
        {
            await Frames.Until(() => GuidePing.IsSeen(GuideAnchor.Find(target)), ct);
            following = default; // Show stops the run before it, which is this one
            var control = GuideAnchor.Find(target)!;
            Show(control);
            if (control.Object.Get<Button>() is { } button)
                HideOnClick(button);
            following = Run(ct => HideWhenGone(control, ct));
        });
    }

    public void ShowBlockAll() => Show(null);

    public void Hide()
    {
        StopListening();
        mask.Hide();
    }

    /// <summary>Adds a hole that can only be seen through; at most three.</summary>
    public void AddHole(
        Component target,
        Vector2? shapePadding = null,
        float cornerRadius = DefaultCorner,
        float feather = DefaultFeather
    )
    {
        if (target.Object.Get<Box>() is { } box)
            mask.AddHole(box, shapePadding ?? new Vector2(DefaultPadding), cornerRadius, feather);
    }

    /// <summary>Lets taps on the target through until the next show or hide.</summary>
    public void AllowTemp(Component target) => Allow(target, always: false);

    /// <summary>Lets taps on the target through under every mask.</summary>
    public void AllowAlways(Component target) => Allow(target, always: true);

    /// <summary>Hides the mask when the button is clicked, after the button's own handlers.</summary>
    public void HideOnClick(Button button)
    {
        StopListening();
        pending = button;
        button.Clicked.Add(Hide, this);
    }

    private async Task HideWhenGone(Box control, CancellationToken ct)
    {
        do
        {
            await Frames.Until(() => !GuidePing.Instance.IsInReach(control), ct);
            await Frames.Delay(Clock.Real, LostTargetSeconds, ct);
        } while (GuidePing.Instance.IsInReach(control));
        Hide();
    }

    private void Allow(Component target, bool always)
    {
        if (target.Object.Get<Box>() is { } box)
            mask.Allow(box, always);
    }

    private void StopListening()
    {
        following.Stop();
        pending?.Clicked.Remove(Hide);
        pending = null;
    }
}
