using System.Numerics;
using Engine;

namespace Game;

public enum PopupOpenMode
{
    /// <summary>Hides the popup beneath it.</summary>
    Single,

    /// <summary>The popup beneath it stays in sight.</summary>
    Overlay,
}

/// <summary>
/// The base of every popup. Popups are opened and closed by the <see cref="PopupManager"/> only, which calls the hooks below.
/// One is made at its first use and then kept.
/// </summary>
public abstract class PopupObjectParent : Component
{
    private const float Small = 0.7f;

    /// <summary>What the last request to show this popup handed over.</summary>
    protected object? _myArgs;

    /// <summary>The popup's own sheet, for one that opens over another.</summary>
    [Wired]
    private Visual? popupAniBackgroundImage;

    /// <summary>What grows and shrinks; without it and a sheet the whole popup does.</summary>
    [Wired]
    private Box? contents;

    /// <summary>Closes the popup, unless the template gives it something else to do.</summary>
    [Wired]
    private Button? closeButton;
    private bool isInitialized;
    private float? sheetAlpha;
    private Tween motion;

    public abstract Define.GameScenePopupIndex PopupId { get; }
    public virtual PopupOpenMode OpenMode => PopupOpenMode.Single;

    /// <summary>Whether the battle is dark while this one is open.</summary>
    public virtual bool UseBackgroundDim => true;
    public virtual bool AllowBringToFrontOnShow => true;

    /// <summary>Asked before every opening.</summary>
    public virtual bool CanOpen() => true;

    /// <summary>Asks for this popup to be opened.</summary>
    public virtual void ShowPopup() => PopupManager.Instance.ShowPopup(PopupId);

    /// <summary>Asks for this popup to be closed.</summary>
    public virtual void HidePopup() => PopupManager.Instance.HidePopup(PopupId);

    /// <summary>Once, before the first opening.</summary>
    public virtual void OnInitialize() { }

    /// <summary>At every opening, with the new arguments at hand and before <see cref="OnShow"/>.</summary>
    public virtual void PopupStart() { }

    public virtual void OnShow() { }

    public virtual void OnHide() { }

    /// <summary>Another popup takes its place.</summary>
    public virtual void OnCovered() { }

    /// <summary>The popup that hid it is gone.</summary>
    public virtual void OnRevealed() { }

    /// <summary>The popup over it is gone; it was in sight all the time.</summary>
    public virtual void OnReturnedToTop() { }

    /// <summary>At every closing, after <see cref="OnHide"/>.</summary>
    public virtual void PopupDestroyed() { }

    public virtual void KillAnimation() => motion.Cancel();

    /// <summary>Makes it look as drawn, whatever animation was under way.</summary>
    public virtual void ResetAnimationState()
    {
        KillAnimation();
        Object.LocalScale = Vector2.One;
        if (popupAniBackgroundImage == null || contents == null)
            return;
        contents.Object.LocalScale = Vector2.One;
        sheetAlpha ??= popupAniBackgroundImage.Color.A;
        popupAniBackgroundImage.Color = popupAniBackgroundImage.Color with { A = sheetAlpha.Value };
    }

    public virtual Tween PlayOpenAnimation(float seconds) => Grow(opens: true, seconds);

    public virtual Tween PlayCloseAnimation(float seconds) => Grow(opens: false, seconds);

    public override void OnDestroy()
    {
        base.OnDestroy();
        if (PopupManager.HasInstance)
            PopupManager.Instance.UnRegister(this);
    }

    internal void EnsureInitialized()
    {
        if (isInitialized)
            return;
        isInitialized = true;
        if (closeButton is { Click: null })
            closeButton.Clicked.Add(HidePopup);
        Object.Get<Box>()?.MovePivot(new Vector2(0.5f)); // it grows out of its middle, wherever it stands
        OnInitialize();
    }

    internal void Start(object? args)
    {
        _myArgs = args;
        PopupStart();
    }

    private Tween Grow(bool opens, float seconds)
    {
        KillAnimation();
        var (from, to, how) = opens
            ? (Small, 1f, new TweenOptions(Ease.OutBack))
            : (1f, Small, new TweenOptions(Ease.InBack));
        if (popupAniBackgroundImage == null || contents == null)
            return motion = Object.ScaleTo(to, seconds, how, from);
        var scaling = contents.Object.ScaleTo(to, seconds, how, from);

        // For a popup that replaces the one beneath, and for the last one to close, the shared sheet is enough.
        if (OpenMode != PopupOpenMode.Overlay || !PopupManager.Instance.IsOpenAnyPopup())
        {
            if (opens)
                popupAniBackgroundImage.Color = popupAniBackgroundImage.Color.Fade(0);
            return motion = scaling;
        }
        var (clear, dark) = (0f, sheetAlpha ?? popupAniBackgroundImage.Color.A);
        return motion = Tween.Together(
            null,
            scaling,
            popupAniBackgroundImage.FadeTo(opens ? dark : clear, seconds, default, opens ? clear : dark)
        );
    }
}
