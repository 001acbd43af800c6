using Engine;

namespace Game;

/// <summary>Diamonds by source and sink, and the repair of saves whose totals are older than their ledgers.</summary>
public sealed class Ledgers
{
    private readonly DB_PlayerGameData data = DB_PlayerGameData.Ins;
    private readonly Balance[] gainedBySource;
    private readonly Balance[] spentBySink;
    private int diamondsRepairedIn = -1;
    private int keysRepairedIn = -1;

    // csharpier-ignore
    public Ledgers()
    {
        gainedBySource =
        [
            data.diaAccTuto, data.diaAccStage, data.diaAccGoblin, data.diaAccBounty, data.diaAccConquest,
            data.diaAccMine, data.diaAccRepeat, data.diaAccDaily, data.diaAccAttend, data.diaAccPass,
            data.diaAccExchange, data.diaAccZirer, data.diaAccArchive, data.diaAccRelic, data.diaAccSubscribe,
            data.diaAccIap, data.diaAccMail, data.diaAccEvent, data.diaAccAds, data.diaAccEtc,
        ];
        spentBySink =
        [
            data.diaDecShop, data.diaDecGacha, data.diaDecProfile, data.diaDecInstant, data.diaDecExtract,
            data.diaDecDungeon, data.diaDecSweep, data.diaDecGuild, data.diaDecEtc,
        ];
    }

    public static Ledgers Ins => App.Current.Shared<Ledgers>();

    /// <summary>Raised with what the player spends; less than zero for a refund.</summary>
    public Signal<int> DiamondsSpent { get; } = new();

    private static HeldItem Diamonds => Items.Of(MoneyVisualType.Diamond)!;

    public Balance GainedFrom(DiaGainSource source) =>
        gainedBySource[(int)(Enum.IsDefined(source) ? source : DiaGainSource.Etc)];

    public Balance SpentOn(DiaSpendSource sink) => spentBySink[(int)(Enum.IsDefined(sink) ? sink : DiaSpendSource.Etc)];

    /// <summary>The refund takes back what this sink recorded; the rest counts as a gain.</summary>
    internal bool RefundDiamonds(int amount, DiaSpendSource sink)
    {
        RepairDiamonds();
        if (!Diamonds.Held.TryApply(amount, MoneyApplyMode.Add))
            return false;
        var undone = Math.Clamp(Math.Min(data.diaDec.Value, SpentOn(sink).Value), 0, amount);
        Diamonds.Spent!.TryApply(undone, MoneyApplyMode.Subtract);
        SpentOn(sink).TryApply(undone, MoneyApplyMode.Subtract);
        Diamonds.Gained!.AddSaturating(amount - undone);
        GainedFrom(DiaGainSource.Etc).AddSaturating(amount - undone);
        return true;
    }

    /// <summary>Once for each loaded save: what the totals have more than their sources goes to Etc.</summary>
    internal void RepairDiamonds()
    {
        if (diamondsRepairedIn == CellCache.Ins.State)
            return;
        diamondsRepairedIn = CellCache.Ins.State;
        GainedFrom(DiaGainSource.Etc).AddSaturating(data.allDiamond.Value - gainedBySource.Sum(cell => cell.Value));
        SpentOn(DiaSpendSource.Etc).AddSaturating(data.diaDec.Value - spentBySink.Sum(cell => cell.Value));
    }

    /// <summary>Once for each loaded save: raises one total of each key until held = gained - spent.</summary>
    internal void RepairEntryKeys()
    {
        if (keysRepairedIn == CellCache.Ins.State)
            return;
        keysRepairedIn = CellCache.Ins.State;
        foreach (var type in InventorySections.EntryKeys)
        {
            var key = Items.Of(type)!;
            var unbooked = key.Held.Value - (key.Gained!.Value - key.Spent!.Value);
            (unbooked > 0 ? key.Gained : key.Spent).AddSaturating(Math.Abs(unbooked));
        }
    }
}
