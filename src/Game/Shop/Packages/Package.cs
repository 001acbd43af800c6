using Engine;

namespace Game;

/// <summary>The pages of the package tab, in their order, and the shop of the fighting spirit.</summary>
public enum PackageShelf
{
    Beginners,
    Daily,
    Weekly,
    Monthly,
    Season,
    Fighting,
}

/// <summary>Where a package is sold, and how often. The eight steps of the step-up package share one counter.</summary>
public sealed class Package
{
    private const int LastStep = 7;

    public required string ProductId { get; init; }
    public required PackageShelf Shelf { get; init; }
    public required ProductLimitType LimitType { get; init; }
    public required int MaxPurchaseCount { get; init; }

    /// <summary>The server's setting that overrules the limit when it is 1 or more.</summary>
    public string? LimitSetting { get; init; }

    public static IReadOnlyList<Package> All => Assets.Table<Package>();

    public static bool IsSeasonOpen =>
        EventEndTimeUtil.IsEventOpen(QVGameSetting.Ins.i_package_season_open, QVGameSetting.Ins.s_package_end_time);

    public ShopProduct Product => ShopProduct.Get(ProductId);
    public int Limit => ServerLimit >= 1 ? ServerLimit : MaxPurchaseCount;
    public int Bought => Math.Clamp(Counted - Step, 0, IsStepUp && Step < LastStep ? 1 : int.MaxValue);

    public int Left => Math.Max(0, Math.Max(Limit, 1) - Bought);

    public bool CanPurchase => IsOnSale && Counted >= Step && (LimitType == ProductLimitType.Unlimited || Left > 0);

    /// <summary>Of the steps only the current one is shown; other packages stay when they are sold out.</summary>
    public bool IsShown => IsStepUp ? CanPurchase : IsOnSale;

    private bool IsOnSale => Shelf != PackageShelf.Season || IsSeasonOpen;
    private bool IsStepUp => Product.Kind == ProductKind.StepUp;
    private int Step => Product.Number;
    private int Counted => Product.Cell?.Value ?? 0;

    private int ServerLimit =>
        LimitSetting == null ? 0 : (int)typeof(QVGameSetting).GetField(LimitSetting)!.GetValue(QVGameSetting.Ins)!;

    public static Package Of(ShopProduct product) => All.First(package => package.ProductId == product.Id);

    /// <summary>A new season's limits start over; a season that was extended keeps them.</summary>
    public static void FollowSeason()
    {
        if (!IsSeasonOpen || !EventEndTimeUtil.TryGetEndUtcEpoch(QVGameSetting.Ins.s_package_end_time, out var end))
            return;
        var lastEnd = DB_PlayerGameData.Ins.packageEventSeasonNum;
        if (EventEndTimeUtil.SecondsUntil(lastEnd.Value) == 0)
        {
            foreach (var package in All.Where(package => package.Shelf == PackageShelf.Season))
                package.Product.Cell?.Value = 0;
        }
        lastEnd.Value = int.CreateSaturating(end);
    }

    public void CountPurchase() =>
        Product.Cell?.Value = IsStepUp && Step < LastStep ? Math.Max(Counted, Step + 1) : Math.Max(Counted, Step) + 1;
}
