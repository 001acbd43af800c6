namespace Game;

/// <summary>Once per account, one copy of a certain SSS companion can be given up for another of choice.</summary>
public static class ZirerSwap
{
    public const int TerragonZirerNum = 69;
    private const int Presets = 4;

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;
    private static int AwakeningLevel => Data.GetZirerAwakeLv(TerragonZirerNum);

    public static bool IsDone => Data.terragonExchangeCount.Value > 0;

    public static bool CanSwap =>
        !IsDone && Data.IsHaveZirer(TerragonZirerNum) && AwakeningLevel is >= 0 and <= ZirerAwakeningData.MaxLevel;

    /// <summary>Opens the choice. Leaving it changes nothing.</summary>
    public static void Offer()
    {
        if (CanSwap)
            ZirerChoice.ForTerragon.Offer(Complete, ZirerSelectCloseMode.HideAll);
    }

    // Without a spare copy, a level of awakening is undone and gives its copies back.
    private static void Complete()
    {
        var spares = Data.zirerEvolution[TerragonZirerNum];
        if (spares.Value == 0 && AwakeningLevel > 0)
        {
            spares.Value = ZirerAwakeningData.Steps[AwakeningLevel - 1].Copies;
            Data.zirerAwakeLv[ZirerDatabase.GetGroupNumber(TerragonZirerNum)].Value--;
        }
        spares.Value--;
        Data.terragonExchangeCount.Value = 1;
        if (!Data.IsHaveZirer(TerragonZirerNum))
            RemoveFromParties();
        ZirerBadges.CheckZirerSlot(TerragonZirerNum);
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.TerritoryArchivesZirerChange);
        GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);
    }

    private static void RemoveFromParties()
    {
        if (Array.FindIndex(ZirerParty.Slots, slot => slot.Value == TerragonZirerNum) is >= 0 and var place)
            ZirerParty.Instance.ChangeUnEquipZirer(place);
        var slots = Enumerable.Range(1, Presets).SelectMany(preset => Data.ZirerSlot(preset)!);
        foreach (var slot in slots.Where(slot => slot.Value == TerragonZirerNum))
            slot.Value = ZirerParty.Empty;
    }
}
