/*
 * Shows the package that NewbieEventService currently offers, refreshed on showing and on each
 * Updated of the service. Refresh rewrites the countdown and the button every time, but the
 * contents only when the package differs from the one in shown. Claim goes to the service and
 * hides the popup once no gift is left.
 */
using Engine;
using static Game.NewbieEventService;

namespace Game.Screens;

/// <summary>The current newbie gift. After a claim it shows the next one, and closes after the last.</summary>
public sealed class NewbiePopup : PopupObjectParent
{
    [Wired]
    private SceneObject[] giver = null!;

    [Wired]
    private Label giftName = null!,
        bubble = null!,
        timeLeft = null!;

    [Wired]
    private RewardRow items = null!;

    [Wired]
    private Price worth = null!;

    [Wired]
    private SceneObject priceLine = null!,
        lockMark = null!;

    [Wired]
    private PushButton claimButton = null!;
    private NewbiePackageData? shown;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.NewbiePopup;
    public override PopupOpenMode OpenMode => PopupOpenMode.Overlay;
    public override bool UseBackgroundDim => false;

    public override bool CanOpen() => Gift != null;

    public override void OnInitialize() => NewbieEventService.Instance.Updated.Add(Refresh, this);

    public override void OnShow() => Refresh();

    public void Claim()
    {
        NewbieEventService.Instance.Claim();
        if (Gift == null)
            HidePopup();
    }

    private void Refresh()
    {
        // The listener stays registered while the popup is hidden, so updates are dropped here and
        // OnShow catches up.
        if (!Object.Active)
            return;
        timeLeft.Text = CanClaimCurrentPackage ? Texts.Get("ReceiveReward") : Durations.Left(SecondsLeft);
        lockMark.SetActive(!CanClaimCurrentPackage);
        claimButton.IsOff = !CanClaimCurrentPackage;
        claimButton.HasBadge = CanClaimCurrentPackage;
        // The setting acts as a switch: 1 shows the price, any other value hides it.
        priceLine.SetActive(QVGameSetting.Ins.i_newbie_event_appear_price == 1);
        // Without a gift the last contents stay in place, since there is nothing to draw.
        if (Gift is { } package && package != shown)
            Show(package);
    }

    private void Show(NewbiePackageData package)
    {
        shown = package;
        // Figures are matched to packages by position: index 2 shows the third figure and hides
        // the others.
        foreach (var (i, figure) in giver.Index())
            figure.SetActive(i == CurrentPackageIndex);
        giftName.Term = package.Name;
        bubble.Term = package.Bubble;
        items.Show(package.Items);
        worth.Show(ItemSpriteSo.GetItemSprite(MoneyVisualType.GoldenJewel), $"{package.Worth}");
    }
}
