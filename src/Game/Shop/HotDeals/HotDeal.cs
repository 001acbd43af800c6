using Engine;

namespace Game;

/// <summary>The milestone that opens a hot deal.</summary>
public enum HotDealExposureType
{
    Always,
    ChapterBossCleared,
    JobGradeReached,
    FortressLevelReached,
    SSSZirerObtained,
    ZirerAwakened,
    QuestCleared,
    ZirerSummonLevelReached,
    VIPLevelReached,
    Custom = 999,
}

/// <summary>
/// An offer that is made once, after a milestone. Its time begins when its popup first opens, and its cell holds the end.
/// </summary>
public sealed class HotDeal
{
    /// <summary>What its cell holds before.</summary>
    public const int NeverOpened = -1;

    private const int Bought = 0;

    private const int FirstCode = 7001;
    private const int DiceUsedCode = 7011;
    private const int DiceBoughtCode = 7012;
    private const int EvolutionCode = 7014;
    private const int AdFreeCode = 7015;
    private const int FirstAwakeningCode = 7101;
    private const int FirstVipCode = 7700;

    /// <summary>The limited offers: each opens when the one before it is bought or over.</summary>
    private static readonly int[] Chain = [7007, 7016, 7008, 7009, 7010];

    public required string ProductId { get; init; }
    public required HotDealExposureType ExposureType { get; init; }
    public required int Target { get; init; }
    public required int Minutes { get; init; }

    /// <summary>Its worth in percent of its price.</summary>
    public required int Efficiency { get; init; }

    /// <summary>Who presents it: a person's figure, or else the companion with this number.</summary>
    public string? Figure { get; init; }
    public int Zirer { get; init; } = -1;

    public static IReadOnlyList<HotDeal> All => Assets.Table<HotDeal>();

    public ShopProduct Product => field ??= ShopProduct.Get(ProductId);
    public bool IsPurchasable => SecondsLeft > 0;

    public int SecondsLeft => IsOwnedAlready ? 0 : QVTime.Ins.GetRestOfTimeSec_ToEnd(Cell.Value);

    /// <summary>The player has earned it and not seen it yet.</summary>
    public bool IsWaiting => Cell.Value == NeverOpened && IsReached;

    /// <summary>Each series of product codes has its own run of saved cells.</summary>
    public DB_PrefInt Cell =>
        Data.hotDealExpireTime[
            Code switch
            {
                >= FirstVipCode => 57 + Code - FirstVipCode,
                >= FirstAwakeningCode => 13 + Code - FirstAwakeningCode,
                >= EvolutionCode => 50 + Code - EvolutionCode,
                _ => Code - FirstCode,
            }
        ];

    private bool IsReached =>
        ExposureType switch
        {
            HotDealExposureType.Always => true,
            HotDealExposureType.ChapterBossCleared => Stages.BeatenChapterBosses >= Target,
            HotDealExposureType.JobGradeReached => Jobs.Tier >= Target,
            HotDealExposureType.FortressLevelReached => Data.castleLevel.Value >= Target,
            HotDealExposureType.SSSZirerObtained => Data.CheckHasSSSZirer(),
            HotDealExposureType.ZirerAwakened => Data.zirerEvolution.ElementAtOrDefault(Target)?.Value >= 0,
            HotDealExposureType.QuestCleared => !IsOwnedAlready && Unlocks.HasReached(OpeningQuest),
            HotDealExposureType.ZirerSummonLevelReached => Data.zirerSummonLevel.Value + 1 >= Target,
            HotDealExposureType.VIPLevelReached => VipTier.Held == Target,
            _ when Code == DiceUsedCode => Data.diceDec.Value >= Target,
            _ when Code == DiceBoughtCode => ShopGoods.HasBoughtDice,
            _ => Array.IndexOf(Chain, Code) is > 0 and var link && OfCode(Chain[link - 1]).HasEnded,
        };

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;
    private static QVGameSetting Settings => QVGameSetting.Ins;
    private int Code => Product.MailCode;
    private int LatestEnd => int.CreateSaturating(QVTime.Ins.GetServerEpochTimeAfter(Minutes * 60));
    private bool HasEnded => Cell.Value != NeverOpened && !IsPurchasable;

    private bool IsOwnedAlready =>
        Product.Kind == ProductKind.Vip ? VipTier.Held >= Product.Number : Code == AdFreeCode && Benefits.OwnsEither;

    /// <summary>The server may name another quest than the table, or withhold the evolution offer.</summary>
    private int OpeningQuest =>
        Code switch
        {
            EvolutionCode when Settings.i_bana_evolution_hotdeal_open >= 0 => int.MaxValue,
            FirstVipCode when Settings.i_vip_hotdeal_open_quest_num is >= 0 and var quest => quest,
            AdFreeCode when Settings.i_ad_free_hotdeal_open_quest_num is >= 0 and var quest => quest,
            _ => Target,
        };

    public static HotDeal? Of(ShopProduct product) => All.FirstOrDefault(deal => deal.ProductId == product.Id);

    /// <summary>The deal that sells the same VIP tier or benefits, which can be bought only once.</summary>
    public static HotDeal? InPlaceOf(ShopProduct product) =>
        Of(product) == null
            ? All.FirstOrDefault(deal =>
                (deal.Product.Kind, deal.Product.Number) == (product.Kind, product.Number)
                && (deal.IsPurchasable || deal.IsWaiting)
            )
            : null;

    /// <summary>Deals that an earlier version left open keep the time that it last showed, and run on from now.</summary>
    public static void ResumeStopped()
    {
        var stopped = Data.hotDealsStoppedTime;
        if (stopped.Value == 0)
            return;
        var closedSeconds = QVTime.Ins.GetServerEpochTime() - stopped.Value;
        foreach (var cell in All.Select(deal => deal.Cell).Where(cell => cell.Value > stopped.Value))
            cell.Value = int.CreateSaturating(cell.Value + closedSeconds);
        stopped.Value = 0;
    }

    /// <summary>Starts its time, unless that has been done.</summary>
    public void Open()
    {
        if (Cell.Value == NeverOpened)
            Cell.Value = LatestEnd;
    }

    /// <summary>More than its whole time is left after a clock that was ahead has been put right.</summary>
    public void LimitTime()
    {
        if (Cell.Value > LatestEnd)
            Cell.Value = LatestEnd;
    }

    public void MarkBought() => Cell.Value = Bought;

    public void ShowPopup() => PopupManager.Instance.ShowPopup(new HotDealPopupArgs(this));

    /// <summary>For the deals that cost diamonds, which need no server.</summary>
    public bool BuyOnDevice()
    {
        if (!IsPurchasable || !Product.Cost.Pay())
            return false;
        Rewards.Show(PurchaseRewardDispatcher.Dispatch(ProductId));
        return true;
    }

    private static HotDeal OfCode(int code) => All.First(deal => deal.Code == code);
}

/// <param name="IsUnasked">It opens by itself, perhaps under clicks that are meant for the battle.</param>
public sealed record HotDealPopupArgs(HotDeal Deal, bool IsUnasked = false)
    : PopupArgs(
        Deal.Product.Kind == ProductKind.Vip ? GameScenePopupIndex.HotDealVIPPopup : GameScenePopupIndex.HotDealPopup
    );
