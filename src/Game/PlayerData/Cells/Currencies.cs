namespace Game;

// The player's currencies.
public sealed partial class DB_PlayerGameData
{
    [CloudSaveTable(1)] public readonly DB_PrefDecimal gold = new("gold");
    [CloudSaveTable(1)] public readonly DB_PrefInt diamond = new("dia");
    public readonly DB_PrefInt goldenJewel = new("gem");
    [CloudSaveTable(1)] public readonly DB_PrefInt mileage = new("vipPnt");
    [CloudSaveTable(1)] public readonly DB_PrefInt unlightDia = new("unDia");
    [CloudSaveTable(1)] public readonly DB_PrefInt abilityDice = new("abilDice");
    [CloudSaveTable(1)] public readonly DB_PrefDecimal enchantStone = new("enStone");
    [CloudSaveTable(1)] public readonly DB_PrefDecimal spiritStone = new("spStone");
    [CloudSaveTable(1)] public readonly DB_PrefInt spiritSoul = new("spSoul");
    [CloudSaveTable(1)] public readonly DB_PrefInt spiritCore = new("spCore");
    [CloudSaveTable(1)] public readonly DB_PrefInt[] soulStone = Ints("stnSoul", 4);
    [CloudSaveTable(1)] public readonly DB_PrefDecimal castlePart = new("castlePart");
    [CloudSaveTable(1)] public readonly DB_PrefLong jobStone = new("jbStone");
    [CloudSaveTable(1)] public readonly DB_PrefLong skillPiece = new("skPiece");
    [CloudSaveTable(1)] public readonly DB_PrefLong subArrowMoney = new("stnSbArrow");
    [CloudSaveTable(2)] public readonly DB_PrefInt courageToken = new("courageToken");
    [CloudSaveTable(2)] public readonly DB_PrefInt overcomeToken = new("ocToken");
    [CloudSaveTable(1)] public readonly DB_PrefInt relicCost = new("relicVal");
    [CloudSaveTable(1)] public readonly DB_PrefInt relicPoint = new("relicPnt");

    // stones once had grades: forge stones become castle stones, limit stones beyond stones
    [CloudSaveTable(1)] public readonly DB_PrefInt beyondStone = new("trStone");
    [CloudSaveTable(1)] public readonly DB_PrefInt castleStone = new("casStone");
    [CloudSaveTable(1)] public readonly DB_PrefInt[] limitStone = Ints("stnLimit", 7);
    [CloudSaveTable(1)] public readonly DB_PrefInt[] forgeStone = Ints("stnForge", 7);

    [CloudSaveTable(1)] public readonly DB_PrefInt weaponTicket = new("tkWp");
    [CloudSaveTable(1)] public readonly DB_PrefInt coreTicket = new("tkCore");
    [CloudSaveTable(1)] public readonly DB_PrefInt partTicket = new("tkPart");
    [CloudSaveTable(1)] public readonly DB_PrefInt zirerNormalTicket = new("tkEm");
    [CloudSaveTable(1)] public readonly DB_PrefInt zirerPickUpTicket = new("tkEmP");
    [CloudSaveTable(1)] public readonly DB_PrefInt skillNormalTicket = new("tkSk");
    [CloudSaveTable(1)] public readonly DB_PrefInt skillJob1Ticket = new("tkSk1");
    [CloudSaveTable(1)] public readonly DB_PrefInt skillJob2Ticket = new("tkSk2");
    [CloudSaveTable(1)] public readonly DB_PrefInt skillJob3Ticket = new("tkSk3");
    [CloudSaveTable(1)] public readonly DB_PrefInt skillJob4Ticket = new("tkSk4");
    [CloudSaveTable(1)] public readonly DB_PrefInt skillJob5Ticket = new("tkSk5");
    [CloudSaveTable(1)] public readonly DB_PrefInt skillJob6Ticket = new("tkSk6");
    [CloudSaveTable(1)] public readonly DB_PrefInt skillJob7Ticket = new("tkSk7");

    // of events
    [CloudSaveTable(3)] public readonly DB_PrefInt eventMoney1 = new("eventC1");
    [CloudSaveTable(3), Resets(Every.Rotation)] public readonly DB_PrefInt eventMoney1Num = new("eventCVal1");
    [CloudSaveTable(3)] public readonly DB_PrefInt eventMoney2 = new("eventC2");
    [CloudSaveTable(3)] public readonly DB_PrefInt eventMoney2Num = new("eventCVal2");
    [CloudSaveTable(3)] public readonly DB_PrefInt eventMoney3 = new("eventC3");
    [CloudSaveTable(3)] public readonly DB_PrefInt eventMoney3Num = new("eventCVal3");
}
