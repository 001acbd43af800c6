namespace Game;

/// <summary>
/// Some values began as small whole numbers and have become wider. A player's stored ones are rewritten once.
/// </summary>
internal static class TypeMigration
{
    private static readonly string[] ToLong =
    [
        "tStartDay",
        "diaAcc",
        "diaDec",
        "eKillAcc",
        "relicSummCntAcc",
        "tkWpAcc",
        "tkWpDec",
        "tkCoreAcc",
        "tkCoreDec",
        "tkPartAcc",
        "tkPartDec",
        "tkEmAcc",
        "tkEmDec",
        "tkEmPAcc",
        "tkEmPDec",
        "tkTSkAcc",
        "tkTSkDec",
        "timeRwd1",
        "timeRwd2",
        "timeRwd3",
        "emSummExp",
        "emSummExpAcc",
        "wpSummExp",
        "wpSummExpAcc",
        "coSummExp",
        "coSummExpAcc",
        "rampSummExp",
        "rampSummExpAcc",
        "fortSummExp",
        "fortSummExpAcc",
        "skSummExpAcc",
        "emPUpDiaCnt",
        "emNorDiaCnt",
        "wpDiaCnt",
        "coDiaCnt",
        "rampDiaCnt",
        "fortDiaCnt",
        "tSkDiaCnt",
        "rampTikCnt",
        "fortTikCnt",
        "tSkTikCnt",
        "adsWpTCnt",
        "adsCorTCnt",
        "adsRampTCnt",
        "adsFortTCnt",
        "adsTSkTCnt",
        .. Enumerable
            .Range(0, 7)
            .SelectMany(i => new[] { $"tkSkAcc{i}", $"tkSkDec{i}", $"skDiaCnt{i}", $"skSpDiaCnt{i}", $"skTikCnt{i}" }),
    ];

    public static void MigratePrefTypes_V1()
    {
        if (DB_PlayerGameData.Ins.hasWideNumbers.Value == 1)
            return;
        DB_Pref.BLOCK_INTERVAL_SAVE = true;
        try
        {
            foreach (var key in ToLong)
                DB_Pref.SetPref(key, DB_Pref.GetPref(key, 0L));
            DB_Pref.SetPref("poMaxBest", DB_Pref.GetPref("poMaxBest", 0d));
            DB_Pref.SetPref("wrRecordAll", DB_Pref.GetPref("wrRecordAll", 0f));
            DB_PlayerGameData.Ins.hasWideNumbers.Value = 1;
        }
        finally
        {
            DB_Pref.BLOCK_INTERVAL_SAVE = false;
            DB_Pref.FlushPrefs();
        }
    }
}
