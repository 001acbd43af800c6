using Engine;
using static Game.Define;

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

    /// <summary>The stat's name and the bonuses of the species' five ranks, the owned ones in green.</summary>
    public static string GetCollectionText(int number)
    {
        var ranks = Enumerable
            .Range(number - (int)ZirerDatabase.GetZirerRank(number), ZirerDatabase.RanksPerGroup)
            .Select(each =>
                $"<color={(DB_PlayerGameData.Ins.IsHaveZirer(each) ? "#00FF00" : "#FFFFFF")}>{PercentOf(each)}%</color>"
            );
        return $"{GameManager.GetStatName(StatOf(number))} ({string.Join(" / ", ranks)})";
    }
}
