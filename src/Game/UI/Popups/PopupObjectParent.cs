using System.Numerics;
using Engine;

namespace Game;

public enum PopupOpenMode
{
    /// <summary>Hides the popup beneath it.</summary>
    Single,

    /// <summary>Leaves the popup beneath it visible.</summary>
    Overlay,
}

/// <summary>
/// The base of every popup. Only the <see cref="PopupManager"/> opens and closes popups, and it calls the hooks below.
/// A popup is created at first use and then kept.
/// </summary>
public abstract class PopupObjectParent : Component
{
    private const float ClosedScale = 0.7f;

    /// <summary>The popup's own dark background, for one that opens over another.</summary>
    [Wired("popupDim")]
    private Visual? popupAniBackgroundImage;

    /// <summary>
    /// The part that scales when opening. Unless it and the background are both set, the whole popup scales.
    /// </summary>
    [Wired]
    private Box? contents;

    /// <summary>Closes the popup, unless the template gives it another click handler.</summary>
    [Wired]
    private Button? closeButton;
    private bool isInitialized;
    private float? backgroundAlpha;
    private Tween motion;
    private Running revealing;

    /// <summary>Right over the battle, and in place of another popup, the shared background is dark enough.</summary>
    protected virtual bool BringsBackground =>
        OpenMode == PopupOpenMode.Overlay && PopupManager.Instance.IsOpenAnyBut(PopupId);

    public abstract GameScenePopupIndex PopupId { get; }
    public virtual PopupOpenMode OpenMode => PopupOpenMode.Single;

    /// <summary>Whether the battle is dimmed while this popup is open.</summary>
    public virtual bool UseBackgroundDim => true;

    /// <summary>Played in place of the battle's music while it is open, also beneath other popups.</summary>
    public virtual string? Music => null;

    /// <summary>For one that is drawn above all popups, where it would hide the next one and take its clicks.</summary>
    public virtual bool ClosesWhenCovered => false;

    /// <summary>Whether it needs the player's whole attention now. See <see cref="PopupManager.IsQuiet"/>.</summary>
    public virtual bool WantsQuiet => false;

    /// <summary>Checked before every opening.</summary>
    public virtual bool CanOpen() => true;

    /// <summary>Asks for this popup to be opened.</summary>
    public virtual void ShowPopup() => PopupManager.Instance.ShowPopup(PopupId);

    /// <summary>Asks for this popup to be closed.</summary>
    public virtual void HidePopup() => PopupManager.Instance.HidePopup(PopupId);

    /// <summary>Called once, before the first opening.</summary>
    public virtual void OnInitialize() { }

    /// <summary>Called at every opening, after the arguments are set and before <see cref="OnShow"/>.</summary>
    public virtual void PopupStart() { }

    public virtual void OnShow() { }

    public virtual void OnHide() { }

    /// <summary>Called when another popup hides this one.</summary>
    public virtual void OnCovered() { }

    /// <summary>Called when the popup that hid this one has closed.</summary>
    public virtual void OnRevealed() { }

    /// <summary>Called when an overlay popup above this one has closed.</summary>
    public virtual void OnReturnedToTop() { }

    /// <summary>Called at every closing, after <see cref="OnHide"/>.</summary>
    public virtual void PopupDestroyed() { }

    public virtual void KillAnimation() => motion.Cancel();

    /// <summary>Stops any animation and restores the normal scale and background.</summary>
    public virtual void ResetAnimationState()
    {
        KillAnimation();
        Object.LocalScale = Vector2.One;
        if (popupAniBackgroundImage == null || contents == null)
            return;
        contents.Object.LocalScale = Vector2.One;
        backgroundAlpha ??= popupAniBackgroundImage.Color.A;
        var alpha = BringsBackground ? backgroundAlpha.Value : 0;
        popupAniBackgroundImage.Color = popupAniBackgroundImage.Color with { A = alpha };
    }

    public virtual Tween PlayOpenAnimation(float seconds) => Grow(opens: true, seconds);

    public virtual Tween PlayCloseAnimation(float seconds) => Grow(opens: false, seconds);

    public override void OnDestroy()
    {
        base.OnDestroy();
        if (PopupManager.HasInstance)
            PopupManager.Instance.UnRegister(this);
    }

    /// <summary>
    /// Changes what the open popup shows, such as its page. The window keeps its last picture until the new ones are
    /// loaded, which would otherwise take one long frame. The old ones may go: those of a few pages would take 100 MB.
    /// </summary>
    internal void ChangePage(Action change)
    {
        ShownPages.LetGo(Object);
        change();
        revealing.Stop();
        revealing = Run(ct => PopupStack.Reveal(Object, hidesScreen: true, ct), Until.Inactive);
    }

    internal void EnsureInitialized()
    {
        if (isInitialized)
            return;
        isInitialized = true;
        if (closeButton is { Click: null })
            closeButton.Clicked.Add(HidePopup);
        Object.Get<Box>()?.MovePivot(new Vector2(0.5f)); // so that it scales from its centre
        OnInitialize();
    }

    internal virtual bool Accepts(PopupArgs args) => args.GetType() == typeof(PopupArgs);

    internal virtual void Start(PopupArgs args) => PopupStart();

    private Tween Grow(bool opens, float seconds)
    {
        KillAnimation();
        var (from, to, options) = opens
            ? (ClosedScale, 1f, new TweenOptions(Ease.OutBack))
            : (1f, ClosedScale, new TweenOptions(Ease.InBack));
        if (popupAniBackgroundImage == null || contents == null)
            return motion = Object.ScaleTo(to, seconds, options, from);
        var scaling = contents.Object.ScaleTo(to, seconds, options, from);
        if (!BringsBackground)
            return motion = scaling;
        var clear = 0f;
        var dark = backgroundAlpha ?? popupAniBackgroundImage.Color.A;
        return motion = Tween.Together(
            null,
            scaling,
            popupAniBackgroundImage.FadeTo(opens ? dark : clear, seconds, default, opens ? clear : dark)
        );
    }
}

/// <summary>A popup that can be told what to show.</summary>
public abstract class PopupObjectParent<TArgs> : PopupObjectParent
    where TArgs : PopupArgs
{
    /// <summary>Null when it was opened by its number alone.</summary>
    protected TArgs? Args { get; private set; }

    internal override bool Accepts(PopupArgs args) => args is TArgs || base.Accepts(args);

    internal override void Start(PopupArgs args)
    {
        Args = args as TArgs;
        base.Start(args);
    }
}

/// <summary>A popup that has nothing to show unless it is told.</summary>
public abstract class PopupWithArgs<TArgs> : PopupObjectParent<TArgs>
    where TArgs : PopupArgs
{
    protected new TArgs Args => base.Args!;

    internal override bool Accepts(PopupArgs args) => args is TArgs;
}
