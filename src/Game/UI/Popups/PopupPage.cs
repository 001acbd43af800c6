using Engine;

namespace Game;

/// <summary>
/// A part of a popup. It starts anew whenever it opens, but comes back as it was when another popup has only covered it.
/// </summary>
public abstract class PopupPage : Component
{
    public override void OnEnable()
    {
        base.OnEnable();
        if (!PopupManager.IsRevealing)
            StartAnew();
    }

    /// <summary>Selects what is shown first.</summary>
    protected virtual void StartAnew() { }
}
