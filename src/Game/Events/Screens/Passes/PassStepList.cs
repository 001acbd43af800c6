using Engine;

namespace Game.Screens;

/// <summary>The steps of a pass side by side, with the next featured one pinned at the right edge.</summary>
public sealed class PassStepList : Component
{
    /// <summary>How far a featured step must have come into sight before the next one is pinned.</summary>
    private const float FeaturedVisiblePadding = 70;

    private readonly List<PassRewardSlot> rows = [];

    [Wired]
    private Scroll scroll = null!;

    [Wired("scroll")]
    private ScrollRectFocusHelper focus = null!;

    [Wired]
    private Template row = null!;

    [Wired]
    private PassStepRewards preview = null!;
    private Pass? pass;

    /// <summary>The step that is pinned; null while none is.</summary>
    public int? Featured { get; private set; }

    public override void OnWake()
    {
        base.OnWake();
        scroll.Moved.Add(_ => RefreshPreview(), this);
    }

    public void Show(Pass shown)
    {
        pass = shown;
        int[] steps = [.. Enumerable.Range(0, shown.Steps.Count)];
        row.ShowEach(steps, rows, scroll.Content.Object, (view, step) => view.Show(shown, step));
        Featured = null;
        RefreshPreview();
    }

    public void ShowProgress(int value)
    {
        foreach (var each in rows)
            each.ShowProgress(value);
    }

    /// <summary>Scrolls to the first step that is not complete. A finished pass opens at its beginning.</summary>
    public void FocusOpenStep(bool instant)
    {
        if (pass!.CompleteSteps < pass.Steps.Count)
            focus.FocusByIndex(pass.CompleteSteps, instant);
        else if (instant)
            focus.FocusByIndex(0, instant);
        RefreshPreview();
    }

    public void FocusFeatured() => focus.FocusByIndex(Featured ?? -1, instant: false);

    private void RefreshPreview()
    {
        if (pass == null)
            return;
        var next = NextFeatured(pass);
        preview.Object.SetActive(next != null);
        if (next != null && next != Featured)
            preview.Show(pass, next.Value);
        Featured = next;
    }

    private int? NextFeatured(Pass shown)
    {
        var last = shown.Steps.Count - 1;
        var edge = scroll.View.Rect.Right - preview.Object.Get<Box>()!.Size.X;
        if (shown.CompleteSteps > last || LeftOf(last) <= scroll.View.Rect.Right - FeaturedVisiblePadding)
            return null;
        for (var step = shown.CompleteSteps; step < last; step++)
        {
            if (shown.Steps[step].Featured && LeftOf(step) > edge - FeaturedVisiblePadding)
                return step;
        }
        return last;
    }

    private float LeftOf(int step) => rows[step].Object.Get<Box>()!.In(scroll.View).Left;
}
