/*
 * Hosts the tabbed pages about the companion in ZirerSelection and refreshes them together. Redraw
 * settles which tabs exist, then the badges and the card, and last the page in front; pages call
 * it after they change data. An offer as Args swaps the tabs and actions for the receive button,
 * but the companion shown still comes from ZirerSelection, which must therefore be set before the
 * popup opens.
 */
using System.Numerics;
using Engine;

namespace Game.Screens;

/// <summary>All about the selected companion, or about one that a <see cref="ZirerOffer"/> offers.</summary>
public sealed class ZirerDetailInfoPopup : PopupObjectParent<ZirerOffer>
{
    private const float SlideDistance = 130;
    private const float SlideSeconds = 0.15f;

    [Wired("tabs")]
    private UITabGroup tabGroup = null!;

    [Wired]
    private UITab[] tabs = null!;

    [Wired]
    private SceneObject actions = null!,
        receiveButton = null!,
        zoomLock = null!;

    [Wired]
    private ZirerIllustZoomComponent zoom = null!;

    [Wired]
    private StatusInfoPanel bubble = null!;

    private Tween sliding;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.ZirerDetailInfoPopup;

    [Wired]
    public ZirerCard Card { get; private set; } = null!;

    public bool IsOffer => Args != null;

    private static int Selected => ZirerSelection.SelectNum;

    public override void OnWake()
    {
        base.OnWake();
        tabGroup.Init();
        // A change of tab redraws the whole popup, which brings the new page up to date.
        tabGroup.OnSelected.Add(_ => Redraw(), this);
    }

    public override void OnShow()
    {
        // A tab has to be current before Redraw, which reads the page of tabGroup.Current.
        tabGroup.Select(0);
        tabGroup.Object.SetActive(!IsOffer);
        actions.SetActive(!IsOffer);
        receiveButton.SetActive(IsOffer);
        Redraw();
    }

    public override void OnRevealed() => Redraw();

    public override void OnHide()
    {
        bubble.Close();
        zoom.Object.SetActive(false);
        ZirerBadges.ClearSelected();
    }

    public void Redraw()
    {
        foreach (var tab in tabs)
            tab.Object.SetActive(PageOf(tab).IsOffered);
        // Browsing can leave the open page without a subject, as when the affinity page is open
        // and the next companion is not SSS. The first tab is the fallback and is not checked
        // again, so its page must be offered for every companion.
        if (!PageOf(tabGroup.Current!).IsOffered)
            tabGroup.Select(0);
        ZirerBadges.CheckSelected(Selected);
        Card.Show(Selected);
        zoomLock.SetActive(!DB_PlayerGameData.Ins.IsHaveZirer(Selected));
        PageOf(tabGroup.Current!).Redraw();
    }

    /// <param name="direction">1 or -1.</param>
    public void Browse(int direction)
    {
        ZirerSelection.Pick(ZirerDatabase.Instance.GetNextReleasedZirer(Selected, direction));
        Redraw();
        // The resting place is always at X = 0. The card's current X would be wrong while an
        // earlier slide is still running, and quick browsing would let the card drift.
        var home = Card.Stand.Place with { X = 0 };
        sliding.Cancel();
        // The last argument is where the slide starts: direction 1 begins at X = 130 and runs back
        // to 0, direction -1 begins at -130.
        sliding = Card.Stand.SlideTo(home, SlideSeconds, default, home + new Vector2(direction * SlideDistance, 0));
    }

    public void ZoomIllust()
    {
        if (DB_PlayerGameData.Ins.IsHaveZirer(Selected))
            zoom.Open(Selected);
        else
            Refusal.Show(Texts.Get("NotOwned"));
    }

    public void OpenPotential() => PopupManager.Instance.ShowPopup(GameScenePopupIndex.ZirerAbilityPopup);

    public void Receive() => Args?.Receive();

    /// <summary>
    /// The content of each tab must carry a ZirerPage, since the result is used without a null
    /// check.
    /// </summary>
    private static ZirerPage PageOf(UITab tab) => tab.Content!.Get<ZirerPage>()!;
}
