using Engine;
using Game.Screens;
using Game.Tests.Server;
using GameServer;
using Xunit;
using static Game.Define.MoneyVisualType;

namespace Game.Tests.Shop;

public sealed class JewelPurchaseTests : ShopTestBase
{
    private const int Rich = 1_000_000;

    private static MailController Mailbox => MailController.Instance;

    [Fact]
    public void Every_product_costs_its_price_and_gives_what_its_preview_showed()
    {
        ClaimMails();
        MoneyVisualType[] counted =
        [
            .. ShopProduct.All.SelectMany(product => product.Rewards).Select(reward => reward.Type).Distinct(),
        ];
        foreach (var id in ShopProduct.All.Where(row => row.Currency == GoldenJewel).Select(row => row.Id))
        {
            var product = ShopProduct.Get(id);
            SetJewels(Rich);
            PutOnSale(product);
            var before = Holdings(counted);
            product.Offer();
            Game.Seconds(0.5f);
            Game.Get<QuantityPicker>().ChooseMost();
            List<ItemSlot> slots = [];
            Find<RewardRow>("BuyGuidePopup/preview").Object.InChildren(slots, activeOnly: true);
            var shown = slots
                .Select(slot => slot.Shown)
                .ToLookup(reward => Family(reward.Type), reward => reward.Amount);

            Press("BuyGuidePopup/buyButton");
            Dismiss();
            ClaimMails();

            var left = Rich - product.Price * product.MaxQuantity;
            Assert.Equal((id, left, left), (id, ServerJewels, Data.goldenJewel.Value));
            foreach (var (type, amount) in Holdings(counted))
                Assert.Equal((id, type, shown[type].Sum()), (id, type, amount - before[type]));
            Assert.True(product.Cell is null or { Value: > 0 }, id);
            Assert.False(HotDeal.Of(product)?.IsPurchasable ?? false, id);
        }
    }

    [Theory]
    [InlineData("pack_nothing", 1, Rich)]
    [InlineData("pack_hotlimited", 1, Rich)]
    [InlineData("pack_starter", 0, Rich)]
    [InlineData("pack_starter", 2, Rich)]
    [InlineData("item_dia_01", -1, Rich)]
    [InlineData("item_dia_01", 11, Rich)]
    [InlineData("item_dia_01", 3, 449)]
    public void The_server_refuses_unknown_products_wrong_quantities_and_the_poor(string sku, int quantity, int jewels)
    {
        SetJewels(jewels);
        ServerAnswer? answer = null;
        var order = $"GJ_{Client.UN}_1";

        Client.Run(async ct =>
            answer = await Client.Ask(
                "payload_buy_golden_jewel_item",
                "payload",
                new()
                {
                    ["sku"] = sku,
                    ["orderId"] = order,
                    ["rwVal"] = quantity,
                },
                ct
            )
        );
        Game.Until(() => answer != null);

        Assert.Equal((Outcome.Refused, jewels, 0), (answer!.Outcome, ServerJewels, Orders(sku)));
    }

    [Fact]
    public void After_a_refusal_the_game_shows_what_the_server_holds()
    {
        SetJewels(100);
        Data.goldenJewel.Value = Rich;

        ShopProduct.Get("function_goblin").Order();

        Game.Until(() => Data.goldenJewel.Value == 100);
    }

    // Each of these products holds a tenth of its price in mileage: one by mail, one paid by the game.
    [Theory, InlineData(1), InlineData(2), InlineData(3)]
    public void The_jewels_taken_equal_the_goods_whatever_the_network_does_and_whenever_the_game_dies(int seed)
    {
        string[] products = ["pack_starter", "function_goblin"];
        var random = new Random(seed);
        ClaimMails();
        SetJewels(Rich);
        for (var round = 0; round < 36; round++)
        {
            Network.DeliveredOfTen = round % 3 == 0 ? 10 : 4;
            Client.payload_buy_golden_jewel_item_doing(products[random.Next(2)], 1);
            Game.Frames(random.Next(2) == 0 ? random.Next(5) : 300);
            if (random.Next(4) == 0)
                Mailbox.RequestReceiveAllBulk();
            Game.Frames(random.Next(4));
            if (random.Next(2) == 0)
                Kill(seed * 100 + round);
        }

        Kill();
        Mailbox.TryRequestRecoverMails();
        Game.Seconds(1);
        ClaimMails();

        Assert.All(products, product => Assert.InRange(Orders(product), 5, 36));
        Assert.Equal(ServerJewels, Data.goldenJewel.Value);
        Assert.Equal(Rich - ServerJewels, Data.mileage.Value * 10);
        Assert.Equal(Orders("pack_starter"), Data.packageStarterBuyCount.Value);
    }

    [Fact]
    public void The_confirmation_counts_the_missing_jewels_until_the_mail_brings_them()
    {
        Data.treasureGoblinCount.Value = 0;
        Game.Open(GameScenePopupIndex.ShopPopup);
        Press("packageTab");
        PressCard("packageShelf", 0);
        Press("BuyGuidePopup/buyButton");
        Assert.Equal("You need 150 more.", Game.Get<Label>("shortage").Text);

        Press("GoldenJewelPopup/mailButton");
        Press("claimAll");
        Dismiss();
        Press("MailPopup/closeButton");
        Assert.False(Game.Get<GoldenJewelPopup>().Object.Find("shortage")!.Active);
        Press("GoldenJewelPopup/closeButton");
        Press("BuyGuidePopup/buyButton");
        Dismiss();

        Assert.Equal((150, "Starter package"), (Data.goldenJewel.Value, Mailbox.Mails.Single().Description));
        Assert.Null(Mailbox.Mails.Single().Expiration);
        Assert.True(Find<ShopCard>("packageShelf/card0").Object.InChildren<OfferCard>()!.IsSoldOut);
    }

    [Fact]
    public void Looks_are_bought_where_they_are_worn()
    {
        SetJewels(990 + 1500);
        Game.Open(GameScenePopupIndex.CharacterPopup);
        Press("costumesTab");
        Press("cell8");
        Game.Tap(Game.Get<CostumePopup>().Object.Find("buyButton")!.Get<PushButton>()!);
        Confirm();
        Press("wearButton");
        Assert.True(Costumes.IsWorn(8));

        Data.castleLevel.Value = CastleDatabase.MaxLevel;
        Game.Open(GameScenePopupIndex.CastlePopup);
        Press("skinTab");
        var skin = Game.Get<CastleSkinItem>("skin9").Object;
        skin.InParents<Scroll>()!.CenterOnItem(skin.Get<Box>()!, animation: false);
        Game.Frames(2);
        Game.Tap(skin.Find("buyButton")!.Get<PushButton>()!);
        Confirm();
        Assert.Equal((0, true, false), (ServerJewels, CastleSkins.IsOwned(9), skin.Find("buyButton")!.Active));

        void Confirm()
        {
            Game.Seconds(0.5f);
            Press("BuyGuidePopup/buyButton");
            Dismiss();
        }
    }

    [Fact]
    public void A_second_order_waits_for_the_first()
    {
        SetJewels(Rich);

        Assert.True(ShopProduct.Get("costume_01").Order());
        Assert.False(ShopProduct.Get("costume_02").Order());
        Game.Until(() => Costumes.IsOwned(8));

        Assert.True(ShopProduct.Get("costume_02").Order());
    }

    [Fact]
    public void A_product_ordered_again_after_all_answers_were_lost_is_paid_and_delivered_once()
    {
        var product = ShopProduct.Get("function_goblin");
        SetJewels(Rich);
        Network.ForcedFault = NetworkFault.AnswerLost;
        product.Order();
        Game.Seconds(6);
        Assert.Equal((1, true), (Orders(product.Id), product.CanBuy));

        Network.ForcedFault = null;
        Assert.True(product.Order());
        Game.Until(() => !product.CanBuy);
        Kill();
        Assert.Equal((1, Rich - 550, 55), (Orders(product.Id), Data.goldenJewel.Value, Data.mileage.Value));
    }

    [Fact]
    public void A_paid_product_that_could_not_be_granted_comes_with_the_next_login()
    {
        var product = ShopProduct.Get("function_goblin");
        SetJewels(Rich);
        GemOrders.Ins.GrantWith(_ => throw new InvalidOperationException("The shop is broken."));
        product.Order();
        Game.Until(() => Data.goldenJewel.Value < Rich);
        Assert.True(product.CanBuy);

        Restart();
        Game.Until(() => !product.CanBuy);
        Assert.Equal(1, Orders(product.Id));
    }

    [Fact]
    public void A_season_that_begins_while_the_computer_sleeps_sells_again()
    {
        var offer = ShopProduct.Get("pack_allchuseok1");
        offer.Cell!.Value = 1;
        Assert.False(offer.CanBuy);

        Pass(TimeSpan.FromDays(14));
        Assert.True(offer.CanBuy);
    }

    private static void PutOnSale(ShopProduct product)
    {
        Data.adFree.Value = product.Id == "function_bless_discount" ? 1 : 0;
        Data.buffInfinityItem.Value = product.Id == "function_adskip_discount" ? 1 : 0;
        if (product.Kind == ProductKind.Vip)
            Data.vipTier.Value = product.Number - 1;
        HotDeal.Of(product)?.Cell.Value = int.MaxValue;
    }

    private static MoneyVisualType Family(MoneyVisualType type) =>
        type switch
        {
            >= B_RandomZirer and <= SSS_RandomZirer => Zirer,
            >= B_RandomWeapon and <= SS_Star4RandomWeapon => Short_bow,
            >= B_RandomCore and <= SS_Star4RandomCore => Core,
            _ => type,
        };

    private static Dictionary<MoneyVisualType, decimal> Holdings(MoneyVisualType[] types) =>
        types.Select(Family).Distinct().ToDictionary(type => type, Held);

    private static decimal Held(MoneyVisualType type) =>
        type switch
        {
            Zirer => Data.zirerEvolution.Sum(copies => copies.Value),
            Short_bow => GearSeries.Bows.SelectMany(series => series.All).Sum(bow => bow.Count.Value),
            Core => GearSeries.Parts[(int)Parts_type.Core].All.Sum(core => Math.Max(0, core.Count.Value)),
            PlayerCostume => Data.costumeHave.Sum(owned => owned.Value),
            CastleSkin => Data.castleSkinHave.Sum(owned => owned.Value),
            AdRemove => Data.adFree.Value,
            BuffInfinity => Data.buffInfinityItem.Value,
            AutoHuntingTreasureGoblin => Data.skipTreasureGoblin.Value,
            _ => Items.Of(type)!.Amount,
        };

    private int Orders(string product) =>
        Server.Server.Get<Database>().Read(db => db.One<int>($"SELECT count(*) FROM orders WHERE product = {product}"));

    private void ClaimMails()
    {
        Pass(TimeSpan.FromMinutes(1));
        Mailbox.RequestReceiveAllBulk();
        Game.Until(() => Mailbox.Mails.Count == 0);
        Dismiss();
    }
}
