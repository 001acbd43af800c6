using Engine;

namespace Game;

/// <summary>The bonus that each companion gives for being owned, whether or not it is in the party.</summary>
public static class ZirerCollection
{
    private static ZirerDatabaseSO Table => Assets.Get<ZirerDatabaseSO>();

    public static StatString StatOf(int number) => Table.Species[ZirerDatabase.GetGroupNumber(number)].Collection;

    /// <summary>Rates, cooldown and damage reduction get a tenth of what other stats get.</summary>
    public static float PercentOf(int number) =>
        Table.CollectionPercentByRank[(int)ZirerDatabase.GetZirerRank(number)]
        / (
            StatOf(number)
                is StatString.CriticalP
                    or StatString.SCriticalP
                    or StatString.Cooltime
                    or StatString.DamageReduce
                ? 10
                : 1
        );

    public static Reward CodexRewardOf(int number) =>
        new(MoneyVisualType.Diamond, Table.CodexDiamondsByRank[(int)ZirerDatabase.GetZirerRank(number)]);

    /// <summary>Pays all first-time rewards of the species that are due, and returns them.</summary>
    public static List<Reward> ClaimCodexRewards(int number)
    {
        var data = DB_PlayerGameData.Ins;
        var due = Array.FindAll(ZirerDatabase.RanksOf(number), data.CanReceiveNewZirerReward);
        foreach (var each in due)
            data.zirerReward[each].Value = 1;
        ZirerBadges.CheckZirerSlot(number);
        return Rewards.Pay(due.Select(CodexRewardOf), DiaGainSource.Zirer);
    }

    /// <summary>The stat's name and the bonuses of the species' five ranks, the owned ones in green.</summary>
    public static string GetCollectionText(int number)
    {
        var ranks = ZirerDatabase
            .RanksOf(number)
            .Select(each =>
                $"<color={(DB_PlayerGameData.Ins.IsHaveZirer(each) ? "#00FF00" : "#FFFFFF")}>{NumberText.Percent(PercentOf(each))}</color>"
            );
        return $"{GameManager.GetStatName(StatOf(number))} ({string.Join(" / ", ranks)})";
    }
}
