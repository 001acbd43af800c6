/*
 * Ties each numeric item type to the cell of the saved state that holds it and to its lifetime
 * totals. Of looks a type up in a table shared through App.Current, and Amount and Watch build on
 * that lookup, as does GameManager when it changes a balance. The table is filled in two steps:
 * the plain rows first, then the graded stones, which are computed. Some types share one cell, so
 * a write through one of them shows in the others.
 */
using Engine;
using static Game.Define.MoneyVisualType;

namespace Game;

/// <summary>The table of all items that are held as a number.</summary>
public static class Items
{
    /// <summary>Null for items without an amount of their own: boxes, unlocks, and all that need an index.</summary>
    public static HeldItem? Of(MoneyVisualType type) => App.Current.Shared<Table>().Rows.GetValueOrDefault(type);

    /// <summary>
    /// Gives 0 both for an empty balance and for an item without a row; use Of to tell them apart.
    /// Graded stones count in whole pieces: a cell of 250 with a worth of 100 reads as 2.
    /// </summary>
    public static decimal Amount(MoneyVisualType type) => Of(type)?.Amount ?? 0;

    /// <summary>
    /// Calls back after every write of the item's cell, until the life ends or the returned action is run.
    /// Null for an item without a cell.
    /// </summary>
    public static Action? Watch(MoneyVisualType type, Action changed, IDestroyable? life = null) =>
        Of(type)?.Held.Watch(changed, life);

    /// <summary>
    /// Keeps the rows together so that they are built once for the shared table, not at each
    /// lookup.
    /// </summary>
    private sealed class Table
    {
        public Table()
        {
            // The rows are bound to the cells of the instance that is current when the table is
            // built.
            var data = DB_PlayerGameData.Ins;
            // Has to come first, because it creates the dictionary that the loop adds to.
            Rows = PlainRows(data);
            // Relies on the enum placing the grades of both stones 10 apart, in the order of
            // StoneGradeRatio: grade 2 is the gray D stone's number plus 20. Renumbering the enum
            // or reordering the ratios would tie stones to the wrong worth.
            for (var grade = 0; grade < DB_PlayerGameData.StoneGradeRatio.Count; grade++)
            {
                var worth = DB_PlayerGameData.StoneGradeRatio[grade];
                // Graded stones have no cell of their own but are converted into plain ones: with
                // a worth of 100, adding 3 puts 300 into castleStone. They carry no lifetime
                // totals.
                Rows[AlchemyStoneGray_D + 10 * grade] = new(data.castleStone) { Worth = worth };
                // Works the same way on beyondStone, so BreakthroughStone grades and BeyondStone
                // draw on one balance.
                Rows[BreakthroughStoneGray_D + 10 * grade] = new(data.beyondStone) { Worth = worth };
            }
        }

        /// <summary>
        /// Filled in the constructor and only read afterwards. A type that is missing here has no
        /// amount, and Of returns null for it. The arguments of a row are the cell, then the gained
        /// total, then the spent total; swapping the last two would book gains as spending.
        /// </summary>
        public Dictionary<MoneyVisualType, HeldItem> Rows { get; }

        // csharpier-ignore
        private static Dictionary<MoneyVisualType, HeldItem> PlainRows(DB_PlayerGameData data) => new()
        {
            [Gold] = new(data.gold, data.allGold, data.goldDec),
            [GoldenJewel] = new(data.goldenJewel),
            [Exp] = new(data.playerExp, data.allExp),
            [Diamond] = new(data.diamond, data.allDiamond, data.diaDec),
            [MoneyVisualType.Dice] = new(data.abilityDice, data.diceAcc, data.diceDec),
            [Mileage] = new(data.mileage, data.vipPntAcc, data.vipPntDec),
            [RelicCost] = new(data.relicCost, data.relicValAcc, data.relicValDec) { TotalsTruncate = true },

            [StatPoint] = new(data.statPoint),
            [EnchantStone] = new(data.enchantStone),
            [HeroStone] = new(data.jobStone),
            [Part] = new(data.castlePart),
            [SpiritStone] = new(data.spiritStone),
            [SpiritCore] = new(data.spiritCore),
            [SpiritSoul] = new(data.spiritSoul),
            [CastleStone] = new(data.castleStone),
            [BeyondStone] = new(data.beyondStone),
            [CourageToken] = new(data.courageToken),
            [OvercomeToken] = new(data.overcomeToken),
            [UnlightDiamond] = new(data.unlightDia),
            [ManaStone] = new(data.skillPiece),
            [SoulStoneShort] = new(data.soulStone[0]),
            [SoulStoneLong] = new(data.soulStone[1]),
            [SoulStoneMagic] = new(data.soulStone[2]),
            [SoulStoneCastle] = new(data.soulStone[3]),
            [CubeEnergy] = new(data.relicPoint),
            [EventAddMoney1] = new(data.eventMoney1Num),
            [EventAddMoney2] = new(data.eventMoney2Num),
            [EventAddMoney3] = new(data.eventMoney3Num),
            [SubArrowCost] = new(data.subArrowMoney),
            [GoblinSlave] = new(data.goblinSlave),
            [MaterialHelmet] = new(data.materialHelmet),
            [MaterialArmor] = new(data.materialArmor),
            [MaterialGlove] = new(data.materialGlove),
            [MaterialCape] = new(data.materialCape),
            [MaterialBoots] = new(data.materialBoots),
            [ObservatoryPoint] = new(data.observatoryPoint),
            [FightingCost] = new(data.fightingCost),
            [GuildCoin] = new(data.guildCoin),
            [LuckyBoxCoin] = new(data.luckyBoxCoin),
            [LuckyBoxChangeCoin] = new(data.luckyBoxChangeCoin),

            [BountyEnter] = new(data.bountyEnter, data.keyBountyAcc, data.keyBountyDec),
            [CommandFlag] = new(data.infiltrationEnter, data.keyInfilAcc, data.keyInfilDec),
            [AdvanceHorn] = new(data.frontEnter, data.keyFrontAcc, data.keyFrontDec),
            [MinePass] = new(data.mineEnter, data.keyMineAcc, data.keyMineDec),
            [CrackStone] = new(data.trialEnter, data.keyTrialAcc, data.keyTrialDec),
            [RequestLetter] = new(data.wyvernEnter, data.keyWyvernAcc, data.keyWyvernDec),
            [SpiritLandEnter] = new(data.spiritLandEnter, data.spiritLandKeyAcc, data.spiritLandKeyDec),

            [WeaponSummonTicket] = Ticket(data.weaponTicket, data.weaponTicketAccCount),
            [CoreSummonTicket] = Ticket(data.coreTicket, data.coreTicketAccCount),
            [ZirerSummonTicket] = Ticket(data.zirerNormalTicket, data.zirerNorTicketAccCount),
            [PickupZirerSummonTicket] = Ticket(data.zirerPickUpTicket, data.zirerPicTicketAccCount),
            [PartSummonTicket] = Ticket(data.partTicket, data.partTicketAccCount),
            [SkillNormalSummonTicket] =
                Ticket(data.skillNormalTicket, data.totalSkillTicketACCCount, data.totalSkillTicketDecCount),
            [SkillSummonTicket1_Ranger] = JobTicket(data, data.skillJob1Ticket, 0),
            [SkillSummonTicket2_Hunter] = JobTicket(data, data.skillJob2Ticket, 1),
            [SkillSummonTicket3_Sniper] = JobTicket(data, data.skillJob3Ticket, 2),
            [SkillSummonTicket4_Sharpshooter] = JobTicket(data, data.skillJob4Ticket, 3),
            [SkillSummonTicket5_EagleEye] = JobTicket(data, data.skillJob5Ticket, 4),
            [SkillSummonTicket6_Bowmaster] = JobTicket(data, data.skillJob6Ticket, 5),
            [SkillSummonTicket7_Grandmaster] = JobTicket(data, data.skillJob7Ticket, 6),
        };

        /// <summary>
        /// Totals of tickets drop the fraction while the cell rounds: adding 2.6 books 2 as gained.
        /// Without a spent total, as for weapon or core tickets, spending lowers the cell but is
        /// booked nowhere, and a refund only restores the cell.
        /// </summary>
        private static HeldItem Ticket(Balance held, Balance gained, Balance? spent = null) =>
            new(held, gained, spent) { TotalsTruncate = true };

        /// <summary>
        /// The job counts from 0, one below the number in the ticket's name:
        /// SkillSummonTicket1_Ranger uses position 0 of both total arrays,
        /// SkillSummonTicket7_Grandmaster position 6. Both arrays therefore need at least seven
        /// cells, or building the table fails.
        /// </summary>
        private static HeldItem JobTicket(DB_PlayerGameData data, Balance held, int job) =>
            Ticket(held, data.skillTicketAccCount[job], data.skillTicketSpendCount[job]);
    }
}
