namespace Game;

/// <summary>What one press of a summon button asks for, and what that would cost now.</summary>
public readonly record struct SummonOrder(SummonBanner Banner, int Times, bool IsAd = false)
{
    /// <summary>From this many draws on, tickets and diamonds are mixed and equal results share a card.</summary>
    public const int Bulk = 300;

    /// <summary>The smallest summon that has a price.</summary>
    private const int Least = 10;

    /// <summary>Who has bought advertisements off takes all of the day's free summons at once.</summary>
    public int Draws => TakesAllAds ? Times * AdSummons.Left(Banner.Kind) : Times;

    public bool MergesCards => Times >= Bulk || TakesAllAds;

    public decimal TicketsHeld => Banner.Ticket is { } ticket ? Math.Max(Items.Amount(ticket), 0) : 0;

    public int TicketDraws
    {
        get
        {
            var held = IsAd ? 0 : (int)Math.Min(TicketsHeld, Times);
            return Times >= Bulk || held == Times ? held : 0;
        }
    }

    public Cost Tickets => new(Banner.Ticket ?? MoneyVisualType.Null, TicketDraws);

    public Cost Diamonds =>
        new(MoneyVisualType.Diamond, IsAd ? 0 : (Times - TicketDraws) * Banner.DiamondsPerDraw, DiaSpendSource.Gacha);

    /// <summary>How many of the smallest summons the player's tickets would pay for.</summary>
    public long TicketSummons => (long)(TicketsHeld / Least);

    /// <summary>Null when it can be carried out.</summary>
    public string? RefusedBecause =>
        Banner.ClosedBecause ?? (IsAd ? AdSummons.RefusedBecause(Banner) : Diamonds.Shortage);

    private bool TakesAllAds => IsAd && QVAds.AreRemoved;
}
