using Engine;
using Protocol;

namespace Game;

/// <summary>What each mail code pays and how it is shown. The server reads the same file.</summary>
public sealed class MailItemDatabase
{
    public MailItemEntry[] Entries { get; init; } = [];

    public static MailItemDatabase Ins => Assets.Get<MailItemDatabase>();

    public MailItemEntry? GetOrNull(int mailCode) =>
        mailCode > 0 ? Array.Find(Entries, entry => entry.Id == mailCode) ?? OfProduct(mailCode) : null;

    // The mail's value is the quantity bought.
    private static MailItemEntry? OfProduct(int mailCode) =>
        ShopProduct.All.FirstOrDefault(row => row.IsMailed && row.MailCode == mailCode) is { } product
            ? new()
            {
                Id = mailCode,
                MailMessage = product.Name,
                AmountMode = MailAmountMode.FixedMultiplied,
                Rewards =
                [
                    .. from reward in Game.Rewards.Merge(product.Contents)
                    select new MailRewardLine
                    {
                        Type = reward.Type,
                        Amount = (long)reward.Amount,
                        Index = reward.Index,
                    },
                ],
            }
            : null;
}

public sealed class MailItemEntry
{
    public required int Id { get; init; }

    [Names("term")]
    public string? MailMessage { get; init; }
    public bool UseServerMessage { get; init; }

    /// <summary>The reward that the mail's row shows; the first one unless this names another.</summary>
    public MoneyVisualType? DisplayRewardType { get; init; }
    public MailAmountMode AmountMode { get; init; }
    public MailRewardLine[] Rewards { get; init; } = [];

    public IEnumerable<Reward> RewardsFor(long serverValue) =>
        Rewards.Select(line => new Reward(line.Type, AmountMode.Apply(line.Amount, serverValue), line.Index));

    /// <summary>Null for a mail without rewards.</summary>
    public Reward? DisplayReward(long serverValue) =>
        Rewards.Length == 0 ? null : RewardsFor(serverValue).MinBy(reward => reward.Type != DisplayRewardType);
}

public sealed class MailRewardLine
{
    public required MoneyVisualType Type { get; init; }

    /// <summary>A negative amount is taken away.</summary>
    public long Amount { get; init; } = 1;
    public int Index { get; init; } = -1;
}
