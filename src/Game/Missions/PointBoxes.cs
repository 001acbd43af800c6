using Engine;

namespace Game;

/// <summary>One item in a point box.</summary>
public sealed class PointBoxRow
{
    public Quest_type Kind { get; init; }
    public int Box { get; init; }
    public MoneyVisualType Item { get; init; }
    public int Amount { get; init; }
}

/// <summary>The boxes that mission points open, in order. An advertisement pays an opened box once more.</summary>
public sealed class PointBoxes(Quest_type kind, DB_PrefInt points, DB_PrefInt opened, DB_PrefInt bonuses)
{
    public const int Count = 5;
    public const int PointsPerBox = 20;
    public const int FullPoints = Count * PointsPerBox;
    public const int AdPlacement = 1020;

    public int Reached => Math.Min(points.Value / PointsPerBox, Count);
    public bool CanOpenAny => opened.Value < Reached;
    public bool CanTakeAnyBonus => CanTakeBonus(bonuses.Value);
    public bool AreAllOpened => IsOpened(Count - 1);

    public bool IsOpened(int box) => box < opened.Value;

    public bool CanOpen(int box) => box < Reached && !IsOpened(box);

    public bool IsBonusTaken(int box) => box < bonuses.Value;

    public bool CanTakeBonus(int box) => box == bonuses.Value && IsOpened(box);

    public IEnumerable<Reward> Contents(int box) =>
        Assets
            .Table<PointBoxRow>()
            .Where(row => row.Kind == kind && row.Box == box)
            .Select(row => new Reward(row.Item, row.Amount));

    /// <summary>Opens every closed box up to this one. An ad-free player gets the daily bonuses with them.</summary>
    public List<Reward> Open(int box)
    {
        if (!CanOpen(box))
            return [];
        var given = PayUpTo(box, opened);
        if (kind == Quest_type.Daily && QVAds.AreRemoved)
            given.AddRange(PayUpTo(box, bonuses));
        if (kind == Quest_type.Daily && box == Count - 1)
            Missions.Report(Deed.OpenLastDailyBox);
        Missions.SaveClaim();
        return given;
    }

    /// <summary>Pays an opened box again, after an advertisement unless the player is ad-free.</summary>
    public void TakeBonus(int box, Action<List<Reward>> paid)
    {
        if (CanTakeBonus(box))
            AfterAdvertisement(Pay);

        void Pay()
        {
            if (!CanTakeBonus(box)) // the reset may have come during the advertisement
                return;
            var given = PayUpTo(box, bonuses);
            Missions.SaveClaim();
            paid(given);
        }
    }

    // An ad-free player is paid directly, so the bonus does not count as a watched advertisement.
    internal static void AfterAdvertisement(Action pay)
    {
        if (QVAds.AreRemoved)
            pay();
        else
            QVAds.Ins.ShowRewardedAd(AdPlacement, pay);
    }

    // The cells count boxes, so their steps start at 1.
    private List<Reward> PayUpTo(int box, DB_PrefInt paidBoxes) =>
        new StepClaims(paidBoxes, step => Contents(step - 1), DiaGainSource.Daily).ClaimUpTo(box + 1);
}
