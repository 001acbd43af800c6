namespace Game;

/// <summary>Repairs that support sends by mail, in the shape of an item.</summary>
internal static class DebugItems
{
    public static bool Apply(MoneyVisualType type)
    {
        var data = DB_PlayerGameData.Ins;
        switch (type)
        {
            case MoneyVisualType.DebugPassDay:
                data.dailyPassIsPremium.Value = 1;
                return true;
            case MoneyVisualType.DebugLabReset:
                Array.ForEach(data.isRegisteredRelic, relic => relic.Value = 0);
                return true;
            case MoneyVisualType.DebugConquest:
                data.conquestRwdGet.Value = data.GetConquestClearCount();
                return true;
            case MoneyVisualType.DebugArchive:
                RecountBossKills(data);
                return true;
            default:
                return false;
        }
    }

    // Monsters 100 to 149, five to a chapter: the boss gets one kill for every hundred of the other four.
    private static void RecountBossKills(DB_PlayerGameData data)
    {
        foreach (var chapter in data.enemyKillCount.Take(100..150).Chunk(5))
            chapter[^1].Value = (int)(chapter[..^1].Sum(kills => (long)kills.Value) / 100);
    }
}
