using Engine;

namespace Game;

/// <summary>
/// A part of a popup. It starts anew whenever it opens, but comes back as it was when another popup has only covered it.
/// </summary>
public abstract class PopupPage : Component
{
    private bool hasStarted; // its tab may have been selected while its popup was covered

    public override void OnEnable()
    {
        base.OnEnable();
        if (hasStarted && PopupManager.IsRevealing)
            return;
        hasStarted = true;
        StartAnew();
    }

    /// <summary>Selects what is shown first.</summary>
    protected virtual void StartAnew() { }
}
