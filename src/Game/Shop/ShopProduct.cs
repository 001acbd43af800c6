using Engine;

namespace Game;

/// <summary>What a product does. The server mails the contents of the first four; the game pays the others.</summary>
public enum ProductKind
{
    Package,
    StepUp,
    Diamonds,
    Deal,
    Pass,
    Benefit,
    BothBenefits,
    Subscription,
    Look,
    Vip,
}

/// <summary>A row of the one table behind cards, previews, mails, grants and the server's prices.</summary>
public sealed class ShopProduct
{
    public required string Id { get; init; }
    public required ProductKind Kind { get; init; }
    public int MailCode { get; init; }
    public required int Price { get; init; }
    public MoneyVisualType Currency { get; init; } = MoneyVisualType.GoldenJewel;
    public int MaxQuantity { get; init; } = 1;
    public Reward[] Contents { get; init; } = [];

    /// <summary>The key of the cell that counts its purchases, marks it owned or holds its expiry.</summary>
    public string? CellKey { get; init; }

    /// <summary>Which step, diamond pack, costume, castle skin or VIP tier it is.</summary>
    public int Number { get; init; }

    [Names("term")]
    public required string NameTerm { get; init; }

    /// <summary>Fills the name's {0}, in place of the first item's amount.</summary>
    [Names("term")]
    public string? AboutTerm { get; init; }
    public string Numeral { get; init; } = "";

    [Names("term")]
    public string? InfoTerm { get; init; }
    public Sprite? Picture { get; init; }

    public static IReadOnlyList<ShopProduct> All => Assets.Table<ShopProduct>();

    /// <summary>Each of the seven packs: doubled until it has been bought once.</summary>
    public static IEnumerable<ShopProduct> DiamondPacks =>
        from pack in All
        where pack.Kind == ProductKind.Diamonds && pack.CanBuy
        group pack by pack.Number into same
        select same.MaxBy(pack => pack.CellKey != null);

    public Cost Cost => new(Currency, Price, DiaSpendSource.Shop);
    public bool IsMailed => Kind <= ProductKind.Deal && Currency == MoneyVisualType.GoldenJewel;
    public DB_PrefInt? Cell => CellKey == null ? null : DB_PlayerGameData.Ins.IntCell(CellKey);
    public string Name => $"{Texts.Format(NameTerm, About)} {Numeral}".Trim();
    public string Info => InfoTerm == null ? "" : Texts.Get(InfoTerm);

    /// <summary>Its own picture, else its first item. A costume is shown in full, since its icon is cut to a square.</summary>
    public Sprite Icon =>
        Picture
        ?? (Contents[0].Type == MoneyVisualType.PlayerCostume ? ArcherLook.Illustration(Contents[0].Index) : null)
        ?? ItemSpriteSo.GetItemSprite(Contents[0].Type, Contents[0].Index);

    /// <summary>What one purchase would give now.</summary>
    public Reward[] Rewards =>
        Kind switch
        {
            ProductKind.Vip => [.. Contents, .. VipTier.Of(Number).Daily],
            ProductKind.Subscription when Subscription.Of(this) is { IsActive: false } lapsed =>
            [
                .. lapsed.Daily,
                .. Contents,
            ],
            ProductKind.BothBenefits when Benefits.OwnsBoth => [],
            ProductKind.BothBenefits when HotDeal.Of(this) == null => Benefits.Both.Contents,
            _ => Contents,
        };

    /// <summary>Whether its limit, its time and what the player owns allow a purchase, price aside.</summary>
    public bool CanBuy =>
        HotDeal.Of(this)?.IsPurchasable
        ?? Kind switch
        {
            ProductKind.Package or ProductKind.StepUp => Package.Of(this).CanPurchase,
            ProductKind.Vip => Number == VipTier.Held + 1,
            ProductKind.Subscription => Subscription.Of(this).CanExtend,
            ProductKind.BothBenefits => !Benefits.OwnsBoth && this == Benefits.Both,
            _ => Cell is not { Value: > 0 },
        };

    private string About =>
        AboutTerm == null ? NumberText.Full(Contents.FirstOrDefault().Amount) : Texts.Get(AboutTerm);

    public static ShopProduct? Find(string id) => All.FirstOrDefault(product => product.Id == id);

    public static ShopProduct Get(string id) =>
        Find(id) ?? throw new KeyNotFoundException($"There is no product {id}.");

    /// <summary>The product that sells this costume or castle skin, if any.</summary>
    public static ShopProduct? OfLook(MoneyVisualType type, int number) =>
        All.FirstOrDefault(row => row.Kind == ProductKind.Look && row.Contents[0].Type == type && row.Number == number);

    /// <summary>Opens the confirmation, which sells it, or the hot deal that has more in it.</summary>
    public void Offer()
    {
        if (HotDeal.InPlaceOf(this) is { } better)
            better.ShowPopup();
        else
            PopupManager.Instance.ShowPopup(new BuyGuidePopupArgs(this));
    }

    /// <summary>Whether the player has the golden jewels; if not, a popup says how many are missing.</summary>
    public bool CheckJewels(int quantity = 1)
    {
        var canPay = Cost.Times(quantity).CanPay;
        if (!canPay)
            PopupManager.Instance.ShowPopup(new GoldenJewelPopupArgs(Price * quantity));
        return canPay;
    }

    /// <summary>Sends the order; false if it was not sent. The goods follow with the server's answer.</summary>
    public bool Order(int quantity = 1)
    {
        if (CanBuy)
            return QVServerAction.Ins.payload_buy_golden_jewel_item_doing(Id, quantity);
        BaseSimpleToastManager.Instance.SetToast("ShopUnknownProduct");
        return false;
    }
}

public sealed record BuyGuidePopupArgs(ShopProduct Product) : PopupArgs(GameScenePopupIndex.BuyGuidePopup);

/// <param name="Price">What the player could not pay.</param>
public sealed record GoldenJewelPopupArgs(int Price) : PopupArgs(GameScenePopupIndex.GoldenJewelPopup);
