/*
 * Shows the pass whose tab is selected; Current works it out from the tab each time, so no pass is
 * stored. Showing the popup or selecting a tab runs Open, which redraws everything and jumps to
 * the open step. An update of the current pass redraws and scrolls there instead, and OnUpdate
 * follows the progress value in between. A purchase is asked by AskToPurchase and ordered by
 * Purchase.
 */
using Engine;

namespace Game.Screens;

/// <summary>One pass at a time.</summary>
public sealed class PassPopup : PopupObjectParent<PassPopupArgs>
{
    [Wired]
    private UITabGroup tabs = null!;

    /// <summary>In the order of <see cref="PassType"/>.</summary>
    [Wired]
    private UITab[] tab = null!;

    [Wired]
    private PassStepList steps = null!;

    [Wired]
    private Label progress = null!,
        question = null!;

    [Wired]
    private Price price = null!;

    [Wired]
    private ModalPanel purchasePanel = null!;

    [Wired]
    private SceneObject claimAllButton = null!,
        purchaseButton = null!,
        purchaseCompleted = null!,
        premiumLock = null!;
    /// <summary>
    /// The progress drawn last, which OnUpdate compares so that it redraws only on a change.
    /// </summary>
    private int shownValue;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.PassPopup;

    /// <summary>
    /// The tab's position is cast to PassType, so the wired order matters. IndexOf gives -1 when
    /// the current tab is not found, and Max turns that into the first pass.
    /// </summary>
    private Pass Current => PassService.Get((PassType)Math.Max(0, Array.IndexOf(tab, tabs.Current)));

    public override void OnWake()
    {
        base.OnWake();
        tabs.Init();
        tabs.OnSelected.Add(_ => Open(), this);
        PassService.Instance.Updated.Add(OnPassUpdated, this);
        // New settings may open or close passes, so the tabs are set again, keeping the current
        // pass if it is still open.
        GlobalEventModule.AddEvent(DataChanged.OnGameSettingChanged, () => Select(Current.Type), this);
    }

    public override void OnShow()
    {
        Select(Args?.Pass ?? default);
        // Called outright, so the redraw does not depend on the selected tab having changed.
        Open();
    }

    public override void OnRevealed() => Refresh();

    // Kills between two goals are not announced.
    public override void OnUpdate()
    {
        base.OnUpdate();
        if (Current.CurrentValue != shownValue)
            ShowProgress();
    }

    public void ClaimAll() => Rewards.Show(Current.ClaimAll());

    public void AskToPurchase()
    {
        question.Text = Texts.Format("PassBuyMessage", Current.Product.Price, Current.Name);
        purchasePanel.Open();
    }

    public void Purchase()
    {
        var product = Current.Product;
        // A failed check orders nothing and leaves the panel open.
        if (!product.CheckJewels())
            return;
        product.Order();
        purchasePanel.Close();
    }

    /// <summary>Hides the tabs of closed passes; the first tab stands in for a closed one.</summary>
    private void Select(PassType wanted)
    {
        foreach (var (i, each) in tab.Index())
            each.Object.SetActive(PassService.Get((PassType)i).IsOpen);
        // If pass 2 is wanted but closed, tab 0 is selected.
        tabs.Select(tab[PassService.Get(wanted).IsOpen ? (int)wanted : 0]);
    }

    private void Open()
    {
        // A question left open would still name the pass of the previous tab.
        purchasePanel.Object.SetActive(false);
        Refresh();
        steps.FocusOpenStep(instant: true);
    }

    private void OnPassUpdated(PassType type)
    {
        // Updates of other passes can be skipped, because selecting their tab redraws them.
        if (!Object.Active || type != Current.Type)
            return;
        Refresh();
        steps.FocusOpenStep(instant: false);
    }

    private void Refresh()
    {
        var pass = Current;
        steps.Show(pass);
        ShowProgress();
        price.Show(pass.Product.Cost);
        claimAllButton.SetActive(pass.HasAnyClaimable);
        purchaseButton.SetActive(!pass.IsPremium);
        premiumLock.SetActive(!pass.IsPremium);
        purchaseCompleted.SetActive(pass.IsPremium);
    }

    private void ShowProgress()
    {
        shownValue = Current.CurrentValue;
        progress.Number("{0:,}", shownValue);
        steps.ShowProgress(shownValue);
    }
}
