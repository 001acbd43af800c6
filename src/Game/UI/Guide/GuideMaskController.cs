using System.Numerics;
using Engine;

namespace Game;

/// <summary>Points the player at one control at a time: all else is dark and cannot be pressed.</summary>
public sealed class GuideMaskController : Singleton<GuideMaskController>, ISingletonPrefab
{
    private const float UsualPadding = 16,
        UsualCorner = 24,
        UsualFeather = 8,
        UsualIntroExtra = 400,
        UsualIntro = 0.35f,
        LostTargetSeconds = 1;

    [Wired]
    private GuideMask mask = null!;
    private Button? pending;
    private Running following;

    public bool IsShowing => mask.Object.ActiveSelf;
    public Box? CurrentTarget => mask.Target;
    public int Order => mask.Object.InParents<Canvas>()!.Order ?? 0;
    public bool IsIntroPlaying => mask.IsIntroPlaying;

    /// <param name="target">None darkens everything.</param>
    /// <param name="shapePadding">Beyond the target on each side; negative ones make the opening smaller.</param>
    /// <param name="introDuration">How long the opening closes in on the target; 0 shows it at once.</param>
    public void Show(
        Component? target,
        Vector2? shapePadding = null,
        float cornerRadius = UsualCorner,
        float feather = UsualFeather,
        Vector2? introExtra = null,
        float introDuration = UsualIntro
    )
    {
        Forget();
        mask.Show(
            target?.Object.Get<Box>(),
            shapePadding ?? new Vector2(UsualPadding),
            cornerRadius,
            feather,
            introExtra ?? new Vector2(UsualIntroExtra),
            introDuration
        );
    }

    /// <summary>Until the player has pressed it.</summary>
    public void ShowUntilClick(Button target)
    {
        Show(target);
        HideOnClick(target);
    }

    /// <summary>Waits for the anchor; ends with a click on it, or a moment after it has gone.</summary>
    public void ShowUntilClick(GuideTarget target)
    {
        Hide();
        following = Run(async ct =>
        {
            await Frames.Until(() => GuideAnchor.Find(target) != null, ct);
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
        Forget();
        mask.Hide();
    }

    /// <summary>Another opening to look through, at most three.</summary>
    public void AddHole(
        Component target,
        Vector2? shapePadding = null,
        float cornerRadius = UsualCorner,
        float feather = UsualFeather
    )
    {
        if (target.Object.Get<Box>() is { } box)
            mask.AddHole(box, shapePadding ?? new Vector2(UsualPadding), cornerRadius, feather);
    }

    /// <summary>Can be pressed too, until the next show or hide.</summary>
    public void AllowTemp(Component target) => Allow(target, always: false);

    /// <summary>Can be pressed too, under every mask.</summary>
    public void AllowAlways(Component target) => Allow(target, always: true);

    public void RemoveAlwaysAllowed(Component target)
    {
        if (target.Object.Get<Box>() is { } box)
            mask.Forbid(box);
    }

    public void ClearAllowed() => mask.ForbidAll();

    /// <summary>Ends the mask with a click on that button, after what the button does itself.</summary>
    public void HideOnClick(Button button)
    {
        Forget();
        pending = button;
        button.Clicked.Add(Hide, this);
    }

    private async Task HideWhenGone(Box control, CancellationToken ct)
    {
        do
        {
            await Frames.Until(() => !control.Object.Active, ct);
            await Frames.Delay(Clock.Real, LostTargetSeconds, ct);
        } while (control.Object.Active);
        Hide();
    }

    private void Allow(Component target, bool always)
    {
        if (target.Object.Get<Box>() is { } box)
            mask.Allow(box, always);
    }

    private void Forget()
    {
        following.Stop();
        pending?.Clicked.Remove(Hide);
        pending = null;
    }
}
