using static Game.Define;
using static Game.Define.MoneyVisualType;

namespace Game;

/// <summary>A reward on each of 28 days. Its product's cell holds the expiry, on the server's clock.</summary>
public sealed record Subscription(string ProductId, GameScenePopupIndex Popup, Reward[] Daily)
{
    private const int MaxDays = 180;
    private const int TicketsADay = 30;

    public static Subscription Diamonds { get; } =
        new("month_dia", GameScenePopupIndex.MonthlyDiamondPopup, [new(Diamond, 1500)]);

    public static Subscription Tickets { get; } =
        new(
            "month_ticket",
            GameScenePopupIndex.MonthlyTicketPopup,
            [
                new(WeaponSummonTicket, TicketsADay),
                new(CoreSummonTicket, TicketsADay),
                new(PartSummonTicket, TicketsADay),
                new(ZirerSummonTicket, TicketsADay),
                new(SkillNormalSummonTicket, TicketsADay),
            ]
        );

    public static IEnumerable<Subscription> Active => new[] { Tickets, Diamonds }.Where(each => each.IsActive);

    public ShopProduct Product => ShopProduct.Get(ProductId);
    public bool IsActive => SecondsLeft > 0;
    public int DaysLeft => (int)Math.Ceiling((double)SecondsLeft / Subscriptions.SecondsInDay);
    public bool CanExtend => DaysLeft + Subscriptions.DurationDays <= MaxDays;

    private DB_PrefInt Expiry => Product.Cell!;
    private int SecondsLeft => QVTime.Ins.GetRestOfTimeSec_ToEnd(Expiry.Value);

    public static Subscription Of(ShopProduct product) => product.Id == Diamonds.ProductId ? Diamonds : Tickets;

    public static void PayDailyRewards() => Rewards.Pay(Active.SelectMany(each => each.Daily), DiaGainSource.Subscribe);

    public void Extend() => Expiry.Value = Subscriptions.CalculateExtendedExpireTime(Expiry.Value, out _);
}
