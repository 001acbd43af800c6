namespace Game.Boot;

/// <summary>
/// Preset slots were once for sale. Now the job opens them, and whoever bought one gets its price back.
/// </summary>
public static class PresetRefund
{
    private const int Price = 100_000;

    public static void PayOnce()
    {
        var data = DB_PlayerGameData.Ins;
        if (data.isReturnPresetBuy.Value != 0)
            return;
        data.isReturnPresetBuy.Value = 1;
        Refund(data.playerAbilityPresetLock, freeLock: 0, data.nowAbilityPreset, boughtSlot: 2, firstSlot: 0);
        Refund(data.skillPresetLock, freeLock: 1, data.skillPreset, boughtSlot: 2, firstSlot: 0);
        Refund(data.zirerPresetLock, freeLock: 1, data.zirerPreset, boughtSlot: 3, firstSlot: 1);
    }

    private static void Refund(DB_PrefInt slotLock, int freeLock, DB_PrefInt chosen, int boughtSlot, int firstSlot)
    {
        if (slotLock.Value <= freeLock)
            return;
        slotLock.Value = freeLock;
        if (chosen.Value == boughtSlot)
            chosen.Value = firstSlot;
        GameManager.GrantDiamond(Price, DiaGainSource.Etc);
    }
}
