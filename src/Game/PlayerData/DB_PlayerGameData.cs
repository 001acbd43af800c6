using Engine;

namespace Game;

/// <summary>
/// The player's whole saved state. Each cell is declared once, in <c>Cells/</c>, with its key, default value, cloud
/// save table and reset period. No other list needs to know it.
/// </summary>
public sealed partial class DB_PlayerGameData
{
    public DB_PlayerGameData()
    {
        AddStageCells();
        bountyGoldBestKill.reporter.Add(_ => SumBountyKills());
        bountyDiaBestKill.reporter.Add(_ => SumBountyKills());
    }

    public static DB_PlayerGameData Ins => App.Current.Shared<DB_PlayerGameData>();

    /// <summary>Called after every sign-in, to switch the cells to that player.</summary>
    public void InitData()
    {
        CellCache.Ins.InvalidateAll();
        enemyKillCount.Clear();
        monsterLevel.Clear();
        isChapterRewardReceived.Clear();
        AddStageCells();
        foreach (
            var count in eventHatchMissionCount
                .Append(bountyGoldBestKill)
                .Append(bountyDiaBestKill)
                .Where(count => count.Value < 0)
        )
            count.Value = 0;
    }

    /// <summary>Adds the cells of chapters that are new.</summary>
    internal void AddStageCells()
    {
        if (enemyKillCount.Count >= MONSTER_COUNT)
            return;
        Fill(enemyKillCount, "eKill", MONSTER_COUNT);
        Fill(monsterLevel, "archMonLv", MONSTER_COUNT);
        Fill(isChapterRewardReceived, "IsCpRwdGet", Stages.LastChapter * MilestonesPerChapter);
        CellCache.Ins.InvalidateAll(); // so that the next cloud save looks for new cells
    }

    private void SumBountyKills() => bountyBestKill.Value = bountyGoldBestKill.Value + bountyDiaBestKill.Value;

    private static void Fill(List<DB_PrefInt> cells, string key, int count) =>
        cells.AddRange(Ints(key, Math.Max(0, count - cells.Count), first: cells.Count));

    internal static DB_PrefInt[] Ints(string key, int count, int other = 0, int first = 0) =>
        Many(count, i => new DB_PrefInt($"{key}{first + i}", other));

    /// <summary>A cell for each member of an enum.</summary>
    private static DB_PrefInt[] IntsFor<TEnum>(string key)
        where TEnum : struct, Enum => Ints(key, Enum.GetValues<TEnum>().Length);

    private static DB_PrefLong[] Longs(string key, int count, int first = 0) =>
        Many(count, i => new DB_PrefLong($"{key}{first + i}"));

    // The fourteen items of a kind that have abilities; better items have more lines.
    private static AbilityLine[][] EquipmentLines(string key) =>
        Many(
            14,
            item => AbilityLine.Many($"{key}{item}Ab", GetEquipAbilityMax(GetEquipRare(FirstWithAbilities + item)))
        );

    private static T[] Many<T>(int count, Func<int, T> make) => [.. Enumerable.Range(0, count).Select(make)];
}
