namespace Game;

/// <summary>What the four books and monster research have in common.</summary>
public static class Archives
{
    public static IReadOnlyList<Book> Books => [Book.Bows, Book.CastleParts, Book.Companions, Book.Skills];

    /// <summary>The building's mission: research levels plus registrations. The count is also saved.</summary>
    public static int DictionaryCount()
    {
        var data = DB_PlayerGameData.Ins;
        var registered = ArrowData
            .AllGear.Select(GearEntry.RegistrationOf)
            .Concat(data.isRegisteredZirer)
            .Concat(data.isRegisteredSkill)
            .Count(cell => cell.Value > 0);
        return data.dictionaryCount.Value = data.monsterLevel.Sum(level => level.Value) + registered;
    }

    /// <summary>After registering and research: stats, badges and the building's mission follow.</summary>
    internal static void Announce(RedDotType badges)
    {
        GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);
        RedDotManager.Instance.ForceEvaluateAll(badges);
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.TerritoryNormalChange);
    }
}
