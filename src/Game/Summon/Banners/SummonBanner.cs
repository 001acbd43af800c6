namespace Game;

/// <summary>The three pages of the summon screen.</summary>
public enum SummonBlock
{
    Skills,
    Gear,
    Companions,
}

/// <param name="Banner">Null for the one that the block opens on.</param>
public sealed record SummonPopupArgs(SummonBlock Block, SummonBanner? Banner = null)
    : PopupArgs(GameScenePopupIndex.SummonPopup)
{
    public SummonPopupArgs(SummonBanner banner)
        : this(banner.Block, banner) { }
}

public enum SummonPayment
{
    Ticket,
    Diamonds,
    Advertisement,
}

/// <summary>One thing to summon from: what it costs, what it counts for and what it draws.</summary>
public abstract class SummonBanner
{
    public required Mini_Summon_type Id { get; init; }
    public required Summon_type Kind { get; init; }
    public required GradeTable Chances { get; init; }
    public required RandomSeed Seed { get; init; }

    /// <summary>Null for a banner that takes diamonds only.</summary>
    public MoneyVisualType? Ticket { get; init; }

    /// <summary>The level that chooses the row of chances; skills have none.</summary>
    public KindLevel? Levels { get; init; }

    public required DB_PrefLong DiamondDraws { get; init; }

    /// <summary>The totals of spent tickets that the item table does not keep itself.</summary>
    public DB_PrefLong[] TicketDraws { get; init; } = [];

    /// <summary>Null for a banner without a free summon.</summary>
    public DB_PrefLong? AdDraws { get; init; }

    public abstract SummonBlock Block { get; }
    public virtual int DiamondsPerDraw => 100;

    /// <summary>Whether it has a tab at present.</summary>
    public virtual bool IsOffered => true;

    /// <summary>What the player has to reach before it can be chosen; null once that is done.</summary>
    public virtual string? LockedBecause => null;

    /// <summary>Why nothing can be drawn from it at any price; null when it is open.</summary>
    public virtual string? ClosedBecause => null;

    public int Level => Levels?.Level ?? 0;

    protected static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    /// <summary>Counts one draw that has been paid for, draws it with the chances of a level, and gives it.</summary>
    internal Prize Draw(int level, SummonPayment payment)
    {
        Count(payment);
        return Give(Chances.RankOf(level, Seed.Int(1, GradeTable.Steps + 1)));
    }

    protected virtual void Count(SummonPayment payment)
    {
        Levels?.CountDraw();
        if (payment == SummonPayment.Ticket)
            Array.ForEach(TicketDraws, total => total.Value++);
        else
            (payment == SummonPayment.Diamonds ? DiamondDraws : AdDraws!).Value++;
    }

    protected abstract Prize Give(Rank rank);
}
