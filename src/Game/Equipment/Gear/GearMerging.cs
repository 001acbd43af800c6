namespace Game;

/// <summary>
/// What spare copies are spent on: five make one of the next item, or an engraving. A merge returns what the player
/// should be shown, and null when it has changed nothing.
/// </summary>
public static class GearMerging
{
    public const int CopiesPerStep = 5;

    /// <summary>The end of the ordinary chain. This item merges with soul stones into a random SSS item.</summary>
    public const int LastOrdinaryNumber = Gear.FirstTopNumber - 1;

    private const int SoulStonesPerTopMerge = 10;
    private const int TopItems = 3;

    // What one merge of a bow pays, by the grade of the bow that is used up.
    private static readonly int[] SubArrowPay = [10, 50, 250, 1250, 6250, 31_250];

    public static Cost TopMergeCost(GearSeries series) => new(series.SoulStone, SoulStonesPerTopMerge);

    public static bool CanEngrave(Gear gear) => !gear.IsEngraved && gear.SpareCopies >= CopiesPerStep;

    public static bool CanMerge(Gear gear) => gear.Number < LastOrdinaryNumber && Merges(gear) > 0;

    public static bool CanMergeAll(GearSeries series) => series.All.Any(gear => gear.IsEngraved && CanMerge(gear));

    public static bool CanMergeToTop(GearSeries series) =>
        series.All[LastOrdinaryNumber].SpareCopies >= CopiesPerStep && TopMergeCost(series).CanPay;

    public static bool CanMergeUpTo(Gear target) => Below(target).Any(gear => MergesBesideEngraving(gear) > 0);

    /// <summary>A quest that asks for the first item's engraving could not be finished without its copies.</summary>
    public static bool IsKeptForQuest(Gear gear) =>
        gear is { Number: 0, IsEngraved: false }
        && (gear.Series.Item, QuestManager.Instance.questType)
            is
                (MoneyVisualType.Short_bow, Tutorial.WeaponEngraving)
                or
                (MoneyVisualType.Core, Tutorial.CoreEngraving);

    public static bool Engrave(Gear gear)
    {
        if (!CanEngrave(gear))
            return false;
        gear.Count.Value -= CopiesPerStep;
        gear.Carving.Value = 1;
        GearChanges.Announce(gear.Series);
        QuestManager.Instance.ProgressQuest(gear.Series.IsBow ? "WeaponEngraving" : "CoreEngraving", 1);
        return true;
    }

    public static List<Reward>? MergeOne(Gear gear)
    {
        if (!CanMerge(gear))
            return null;
        var pay = MergeIntoNext(gear, times: 1, deeds: 1);
        return Finish(gear.Series, [new(gear.Series.Item, 1, gear.Number + 1)], pay);
    }

    public static List<Reward>? MergeToTop(GearSeries series)
    {
        var gear = series.All[LastOrdinaryNumber];
        if (!CanMergeToTop(series) || !TopMergeCost(series).Pay())
            return null;
        gear.Count.Value -= CopiesPerStep;
        var drawn = series.All[gear.Number + series.TopMergeSeed.Int(1, TopItems + 1)];
        AddCopies(drawn, 1);
        Missions.Report(DeedOf(series));
        return Finish(series, [new(series.Item, 1, drawn.Number)], pay: 0);
    }

    /// <summary>Merges every engraved item, from the weakest up, so that copies pass through several at once.</summary>
    public static List<Reward>? MergeAll(GearSeries series)
    {
        if (!CanMergeAll(series))
            return null;
        List<Reward> gained = [];
        decimal pay = 0;
        var received = 0;
        foreach (var gear in series.All.Take(LastOrdinaryNumber))
        {
            var made = gear.IsEngraved ? Merges(gear) : 0;
            if (made > 0)
                pay += MergeIntoNext(gear, made, deeds: made);
            gained.Add(new(series.Item, Math.Min(received, gear.SpareCopies), gear.Number));
            received = made;
        }
        gained.Add(new(series.Item, received, LastOrdinaryNumber));
        QuestManager.Instance.ProgressQuest(series.IsBow ? "ComposeWeapon" : "ComposeCore", 1);
        return Finish(series, gained, pay);
    }

    /// <summary>
    /// Merges all weaker items up to the target or the end of the chain, except for the copies that engrave one for good.
    /// </summary>
    public static List<Reward>? MergeUpTo(Gear target)
    {
        if (!CanMergeUpTo(target))
            return null;
        decimal pay = 0;
        foreach (var gear in Below(target))
        {
            if (MergesBesideEngraving(gear) is > 0 and var times)
                pay += MergeIntoNext(gear, times, deeds: 1);
        }
        return Finish(target.Series, [], pay);
    }

    private static int Merges(Gear gear) => IsKeptForQuest(gear) ? 0 : gear.SpareCopies / CopiesPerStep;

    private static int MergesBesideEngraving(Gear gear) => Merges(gear) - (gear.IsEngraved ? 0 : 1);

    private static IEnumerable<Gear> Below(Gear target) =>
        target.Series.All.Take(Math.Min(target.Number, LastOrdinaryNumber));

    private static Deed DeedOf(GearSeries series) => series.IsBow ? Deed.MergeWeapon : Deed.MergeCore;

    /// <returns>The sub-arrow currency that these merges earn.</returns>
    private static decimal MergeIntoNext(Gear gear, int times, int deeds)
    {
        gear.Count.Value -= times * CopiesPerStep;
        AddCopies(gear.Series.All[gear.Number + 1], times);
        Missions.Report(DeedOf(gear.Series), deeds);
        return gear.Series.IsBow ? (decimal)times * SubArrowPay[gear.Rarity] : 0;
    }

    private static void AddCopies(Gear gear, int copies)
    {
        if (gear is WeaponItemData bow)
            Gives.GiveWeapon(bow.Kind, bow.Number, copies);
        else if (gear is PartsData part)
            Gives.GivePartCopies(part.Kind, part.Number, copies);
    }

    private static List<Reward> Finish(GearSeries series, List<Reward> gained, decimal pay)
    {
        gained.AddRange(Rewards.Pay(new Reward(MoneyVisualType.SubArrowCost, pay)));
        GearChanges.Announce(series);
        if (series.IsBow)
            RedDotManager.Instance.ForceEvaluateAll(RedDotType.SubArrowMoneyChange);
        return Rewards.Merge(gained);
    }
}
