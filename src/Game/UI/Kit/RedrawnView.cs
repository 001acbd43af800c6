namespace Game;

/// <summary>
/// A view that redraws when it is shown, and after changes once, at the end of that frame: a button that went off
/// within its own click would refuse that click.
/// </summary>
public abstract class RedrawnView : PopupPage
{
    private bool isStale;

    public override void OnEnable()
    {
        base.OnEnable();
        Invalidate();
    }

    public override void OnLateUpdate()
    {
        base.OnLateUpdate();
        if (!isStale)
            return;
        isStale = false;
        Redraw();
    }

    protected abstract void Redraw();

    protected void Invalidate() => isStale = true;
}
