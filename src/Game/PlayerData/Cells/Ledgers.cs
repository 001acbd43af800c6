namespace Game;

// Running totals: gained (Acc) and spent (Dec).
public sealed partial class DB_PlayerGameData
{
    [CloudSaveTable(1)] public readonly DB_PrefDecimal allExp = new("pExpAcc");
    [CloudSaveTable(4)] public readonly DB_PrefInt allFeverNum = new("feverCntAcc");

    [CloudSaveTable(3)] public readonly DB_PrefLong diceAcc = new("diceAcc");
    [CloudSaveTable(3)] public readonly DB_PrefLong diceDec = new("diceDec");
    [CloudSaveTable(3)] public readonly DB_PrefInt vipPntAcc = new("vipPntAcc");
    [CloudSaveTable(3)] public readonly DB_PrefInt vipPntDec = new("vipPntDec");
    [CloudSaveTable(3)] public readonly DB_PrefDecimal allGold = new("goldAcc");
    [CloudSaveTable(3)] public readonly DB_PrefDecimal goldDec = new("goldDec");
    [CloudSaveTable(3)] public readonly DB_PrefLong allDiamond = new("diaAcc");
    [CloudSaveTable(3)] public readonly DB_PrefLong diaDec = new("diaDec");
    [CloudSaveTable(3)] public readonly DB_PrefInt relicValAcc = new("relicValAcc");
    [CloudSaveTable(3)] public readonly DB_PrefInt relicValDec = new("relicValDec");
    [CloudSaveTable(3)] public readonly DB_PrefInt relicPntAcc = new("relicPntAcc");
    [CloudSaveTable(3)] public readonly DB_PrefInt relicPntDec = new("relicPntDec");

    // diamonds by where they came from and went
    [CloudSaveTable(3)] public readonly DB_PrefInt diaAccTuto = new("diaAccTuto");
    [CloudSaveTable(3)] public readonly DB_PrefInt diaAccStage = new("diaAccStage");
    [CloudSaveTable(3)] public readonly DB_PrefInt diaAccGoblin = new("diaAccGoblin");
    [CloudSaveTable(3)] public readonly DB_PrefInt diaAccBounty = new("diaAccBounty");
    [CloudSaveTable(3)] public readonly DB_PrefInt diaAccConquest = new("diaAccConquest");
    [CloudSaveTable(3)] public readonly DB_PrefInt diaAccMine = new("diaAccMine");
    [CloudSaveTable(3)] public readonly DB_PrefInt diaAccRepeat = new("diaAccRepeat");
    [CloudSaveTable(3)] public readonly DB_PrefInt diaAccDaily = new("diaAccDaily");
    [CloudSaveTable(3)] public readonly DB_PrefInt diaAccAttend = new("diaAccAttend");
    [CloudSaveTable(3)] public readonly DB_PrefInt diaAccPass = new("diaAccPass");
    [CloudSaveTable(3)] public readonly DB_PrefInt diaAccExchange = new("diaAccExchange");
    [CloudSaveTable(3)] public readonly DB_PrefInt diaAccZirer = new("diaAccZirer");
    [CloudSaveTable(3)] public readonly DB_PrefInt diaAccArchive = new("diaAccArchive");
    [CloudSaveTable(3)] public readonly DB_PrefInt diaAccRelic = new("diaAccRelic");
    [CloudSaveTable(3)] public readonly DB_PrefInt diaAccSubscribe = new("diaAccSubscribe");
    [CloudSaveTable(3)] public readonly DB_PrefInt diaAccIap = new("diaAccIap");
    [CloudSaveTable(3)] public readonly DB_PrefInt diaAccMail = new("diaAccMail");
    [CloudSaveTable(3)] public readonly DB_PrefInt diaAccEvent = new("diaAccEvent");
    [CloudSaveTable(3)] public readonly DB_PrefInt diaAccAds = new("diaAccAds");
    [CloudSaveTable(3)] public readonly DB_PrefInt diaAccEtc = new("diaAccEtc");
    [CloudSaveTable(3)] public readonly DB_PrefInt diaDecShop = new("diaDecShop");
    [CloudSaveTable(3)] public readonly DB_PrefInt diaDecGacha = new("diaDecGacha");
    [CloudSaveTable(3)] public readonly DB_PrefInt diaDecProfile = new("diaDecProfile");
    [CloudSaveTable(3)] public readonly DB_PrefInt diaDecInstant = new("diaDecInstant");
    [CloudSaveTable(3)] public readonly DB_PrefInt diaDecExtract = new("diaDecExtract");
    [CloudSaveTable(3)] public readonly DB_PrefInt diaDecDungeon = new("diaDecDungeon");
    [CloudSaveTable(3)] public readonly DB_PrefInt diaDecSweep = new("diaDecSweep");
    [CloudSaveTable(3)] public readonly DB_PrefInt diaDecGuild = new("diaDecGuild");
    [CloudSaveTable(3)] public readonly DB_PrefInt diaDecEtc = new("diaDecEtc");
}
