using Game;

namespace Autoplay;

/// <summary>What a player does unasked, on the screens that are open to them.</summary>
internal sealed class Training(Hand hand)
{
    private const int MostPurchases = 12;

    private static readonly StatString[] GoldRows = [StatString.AttackPower, StatString.MaxHp, StatString.AttackSpeed];

    // Each is a row of clicks from the battle screen. A button that is locked, off or missing is passed over.
    private static readonly string[][] Upgrades =
    [
        ["popupButtonController/character", "pointsTab", "raiseAllButton"],
        ["popupButtonController/equip", "autoEquipButton", "partsTab", "autoEquipButton"],
        ["popupButtonController/skill", "levelAllButton", "autoEquipButton"],
    ];

    private static readonly string[] Enhance = ["manageButton", .. Enumerable.Repeat("enhanceButton", MostPurchases)];

    // They spend what a guided quest may still ask for, so they come after those.
    private static readonly string[][] Investments =
    [
        ["baseMenuList/summon", "gate1", "thirtyButton"],
        ["popupButtonController/equip", "mergeAllButton"],
        ["popupButtonController/equip", "autoEquipButton", .. Enhance],
        ["popupButtonController/equip", "partsTab", "mergeAllButton"],
        ["popupButtonController/equip", "partsTab", "autoEquipButton", .. Enhance],
        ["popupButtonController/castle", "expandButton"],
    ];

    private static readonly string[][] Detours =
    [
        ["skillAutoButton"],
        ["challengeModeButton"],
        ["popupButtonController/castle", "expandButton"],
        ["popupButtonController/zirer", "evolveAllButton"],
        ["popupButtonController/equip", "mergeButton", "mergeAllButton"],
        ["popupButtonController/territory"],
        ["baseMenuList/summon", "gate1", "tenButton"],
        ["baseMenuList/missions", "claimAll"],
        ["baseMenuList/dungeons", "enterButton"],
        ["baseMenuList/events"],
        ["relicCube", "card0"],
    ];

    public void GrowStronger()
    {
        BuyWithGold(GoldRows);
        UseBelongings();
    }

    /// <summary>Costs no gold: spends points and materials, and equips the best there is.</summary>
    public void UseBelongings()
    {
        foreach (
            var clicks in QuestManager.Instance.Current is { IsFixed: true } ? Upgrades : [.. Investments, .. Upgrades]
        )
            Walk(clicks);
    }

    public void BuySpeed() => BuyWithGold([StatString.AttackSpeed]);

    public void RunAhead(Random whims)
    {
        hand.Note("runs ahead");
        if (whims.Next(3) == 0)
            GrowStronger();
        foreach (var clicks in whims.GetItems(Detours, 2))
            Walk(clicks);
    }

    private void Walk(string[] clicks)
    {
        hand.CloseAll();
        foreach (var path in clicks)
            Click(path);
        hand.CloseAll();
    }

    private void BuyWithGold(StatString[] rows)
    {
        hand.CloseAll();
        if (Click("popupButtonController/character") && Click("goldTab") && Click("amount1"))
        {
            for (var round = 0; round < MostPurchases && rows.Count(row => Click($"{row}/buy")) > 0; round++) { }
        }
        hand.CloseAll();
    }

    private bool Click(string path) => !Guide.IsBusy && hand.TryClick(Sight.Button(path), Hand.QuickSeconds);
}
