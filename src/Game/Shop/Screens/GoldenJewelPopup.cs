using Engine;

namespace Game.Screens;

/// <summary>Says where golden jewels come from, and how many are missing.</summary>
public sealed class GoldenJewelPopup : PopupObjectParent<GoldenJewelPopupArgs>
{
    [Wired]
    private Label shortage = null!;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.GoldenJewelPopup;
    public override PopupOpenMode OpenMode => PopupOpenMode.Overlay;

    public override void OnInitialize() => Items.Watch(MoneyVisualType.GoldenJewel, ShowShortage, this);

    public override void OnShow()
    {
        QVAnalytics.Ins.LogEventWithProgress("shop_view", ("panel", "gem_shop"));
        ShowShortage();
    }

    private void ShowShortage()
    {
        const MoneyVisualType jewel = MoneyVisualType.GoldenJewel;
        var missing = (Args?.Price ?? 0) - Items.Amount(jewel);
        shortage.Show(missing > 0 ? Texts.Format("NotEnoughJewel", ItemTexts.Amount(jewel, missing)) : "");
    }
}
