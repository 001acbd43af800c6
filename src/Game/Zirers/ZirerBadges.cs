/*
 * Lights the red dots of the companion collection, in two groups. Each number has a slot badge,
 * set by CheckZirerSlot for a whole species at a time; the buttons of the selected companion are
 * set by CheckSelected from one table and put out by ClearSelected. Both groups are pushed, not
 * polled, so code that changes copies, affinity, awakening or rewards has to call a check
 * afterwards. Register adds two polled conditions and gives the slots their first state.
 */
using static Game.RedDotKey;

namespace Game;

/// <summary>The badges of the collection: one for each number, and those of the selected companion's buttons.</summary>
public sealed class ZirerBadges : BadgeSet
{
    /// <summary>Affinity asks for attention only when this many levels can be bought.</summary>
    private const int AffinityLevelsWorthABadge = 3;

    /// <summary>
    /// CheckSelected and ClearSelected both walk this table, so a button added here is lit and
    /// cleared alike. The last three entries stand for milestones 0 to 2 of the affinity rewards.
    /// </summary>
    private static readonly (RedDotKey Key, Func<int, bool> IsLit)[] OfSelected =
    [
        (ZIRER_EVOLUTION_BUTTON, ZirerEvolution.CanEvolve),
        (ZIRER_SELECT_ZIRER_ABILITY, WantsReroll),
        (ZIRER_SELECT_ZIRER_AWAKEN, ZirerAwakeningData.CanAwakenLevelUp),
        (ZIRER_SELECT_ZIRER_PEDIA, number => ZirerDatabase.RanksOf(number).Any(Data.CanReceiveNewZirerReward)),
        (ZIRER_SELECT_ZIRER_AFFINITY_BUTTON, AffordsAffinity),
        (ZIRER_SELECT_ZIRER_AFFINITY_REWARD_BUTTON_1, number => ZirerAffinity.CanClaim(number, 0)),
        (ZIRER_SELECT_ZIRER_AFFINITY_REWARD_BUTTON_2, number => ZirerAffinity.CanClaim(number, 1)),
        (ZIRER_SELECT_ZIRER_AFFINITY_REWARD_BUTTON_3, number => ZirerAffinity.CanClaim(number, 2)),
    ];

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    public static string SlotKey(int number) => $"ZIRER_SLOT_{number}";

    public static void CheckZirerAll()
    {
        // One number for each species is enough (0, 5, 10 and so on), because CheckZirerSlot
        // covers all its ranks.
        for (var number = 0; number < ZirerDatabase.ZirerTotalCount; number += ZirerDatabase.RanksPerGroup)
            CheckZirerSlot(number);
    }

    /// <summary>Checks all ranks of the species, since the badge of its potential moves to the highest one.</summary>
    public static void CheckZirerSlot(int number)
    {
        var ranks = ZirerDatabase.RanksOf(number);
        // With no rank owned this is -1, which equals no number, so the reroll badge stays off.
        var highest = ranks.LastOrDefault(Data.IsHaveZirer, -1);
        foreach (var each in ranks)
        {
            var isLit = HasSomethingToDo(each) || (each == highest && WantsReroll(each));
            RedDotManager.Instance.GetNode(SlotKey(each)).SetActive(isLit);
        }
    }

    public static void CheckSelected(int number)
    {
        foreach (var (key, isLit) in OfSelected)
            RedDotManager.Instance.GetNode(key).SetActive(isLit(number));
        CheckZirerSlot(number);
    }

    /// <summary>For a screen that closes, since nothing checks these afterwards. The numbers keep their badges.</summary>
    public static void ClearSelected()
    {
        foreach (var (key, _) in OfSelected)
            RedDotManager.Instance.GetNode(key).SetActive(false);
    }

    /// <summary>
    /// Ties each slot to the badge of its element; manual, as CheckZirerSlot sets its state.
    /// </summary>
    public override IEnumerable<BadgeLink> Links =>
        Enumerable
            .Range(0, ZirerDatabase.ZirerTotalCount)
            .Select(number => new BadgeLink(SlotKey(number), ElementOf(number), RedDotType.Null, IsManual: true));

    public override void Register(RedDotManager badges)
    {
        badges.RegisterCondition(ZIRER_ALL_EVOLUTION_BUTTON, ZirerEvolution.CanEvolveAny);
        badges.RegisterCondition(ZIRER_AUTO_EQUIP, () => ZirerParty.ForEmptyPlaces.Any());
        CheckZirerAll();
    }

    /// <summary>
    /// Each element needs a RedDotKey named ZIRER_ plus its own name, in any case; otherwise the
    /// parse throws.
    /// </summary>
    private static RedDotKey ElementOf(int number) =>
        Enum.Parse<RedDotKey>($"ZIRER_{ZirerDatabase.GetZirerType(number)}", ignoreCase: true);

    private static bool HasSomethingToDo(int number) =>
        ZirerEvolution.CanEvolve(number)
        || Data.CanReceiveNewZirerReward(number)
        || ZirerAwakeningData.CanAwakenLevelUp(number)
        || AffordsAffinity(number)
        || Enumerable.Range(0, ZirerAffinity.Milestones.Length).Any(i => ZirerAffinity.CanClaim(number, i));

    /// <summary>
    /// Levels past the highest are free, so at level 98 only two are priced and at 100 none. WhyNot
    /// is what keeps the badge off at the maximum and for companions not owned.
    /// </summary>
    private static bool AffordsAffinity(int number) =>
        ZirerAffinity.CostOf(number, AffinityLevelsWorthABadge).CanPay && ZirerAffinity.WhyNot(number) == null;

    /// <summary>
    /// The party check comes first, so a reroll is only created for a companion in the party.
    /// </summary>
    private static bool WantsReroll(int number) =>
        ZirerPotential.IsInParty(number) && ZirerPotential.CreateReroll(number).FillsEmptyLine;
}
