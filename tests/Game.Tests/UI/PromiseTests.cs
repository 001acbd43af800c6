/*
 * Checks that numbers on screens match what the game then gives. The static table is built once,
 * and the theory looks up a row by name, starts a game, reads the screen, measures, acts and
 * measures again. Every factory supplies those steps as functions, and the helpers at the end turn
 * label texts into plain numbers. A second theory compares the gear previews of the trial with the
 * gear that a sweep adds.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Engine;
using Xunit;
using static Game.Define.MoneyVisualType;
using Popup = Game.Define.GameScenePopupIndex;

namespace Game.Tests.UI;

/// <summary>
/// What a screen says is what the player gets. Each row of the table reads a number on a screen, does what the screen
/// offers, and compares with what the fight or the purse has gained. New content that promises a number gets a row.
/// </summary>
public sealed partial class PromiseTests
{
    // Screens write two decimals of a large number.
    private const double Rounding = 0.01;

    /// <summary>
    /// Built when the class is initialized, before the row's own TestGame exists. Whatever needs a
    /// running game must stay inside the functions of a Promise; names and filters are evaluated
    /// right here.
    /// </summary>
    private static readonly Promise[] Promises =
    [
        ShopSells(3, EnchantStone),
        ShopSells(4, SpiritStone),
        ShopSells(5, Dice),
        ShopSells(6, Part),
        RefineryPays(5, Gold),
        RefineryPays(6, EnchantStone),
        RefineryPays(8, Dice),
        SubscriptionPaysDiamonds(),
        KillPaysExperience(),
        VipRaises(StatString.GoldAmount, "gold"),
        VipRaises(StatString.DungeonReward, "dungeon"),
        .. Enumerable.Range(1, DB_PlayerGameData.HighestJobTier).Select(PromotionRaisesAttack),
        .. Enum.GetValues<MoneyVisualType>().Where(HoldsGearWithStars).Select(BoxHoldsStars),
        .. GoldUpgrades.Lines.ToArray().Where(line => !line.IsMain).Select(GoldRaises),
        .. GoldUpgrades.Lines.ToArray().Where(line => line.IsMain).Select(GoldStillRaises),
        .. GrowthPromises,
        .. CastlePromises,
        .. TradePromises,
    ];

    /// <summary>
    /// Only names are passed to the theory, which takes the first match. Two rows with the same
    /// name would run the first one twice and the second never.
    /// </summary>
    public static TheoryData<string> Names => [.. Promises.Select(promise => promise.Name)];

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    [Theory, MemberData(nameof(Names))]
    public void A_screen_says_what_the_player_gets(string name)
    {
        var promise = Promises.First(promise => promise.Name == name);
        using var game = new TestGame(Players.Midway);
        game.Frames(2);
        // Covers every price in the table. It is paid before the first measurement, so it never
        // counts as a gain.
        Rewards.Pay([new(Gold, 1e20m), new(Diamond, 10_000), new(UnlightDiamond, 100_000)]);

        var said = promise.Said(game);
        // Measured after the screen is read, because Said also prepares the data. Swapping the two
        // would count that preparation as a gain.
        var before = promise.Had();
        promise.Do(game);
        var gained = promise.Had() - before;

        // Without this, a label of 0 and an action without effect would agree and pass.
        Assert.NotEqual(0, said);
        // The margin is 1 % of the gain: 1,234,567 shown as 1,230,000 is off by 4,567, and 12,345
        // is allowed. A gain of 0 leaves no margin and fails.
        Assert.Equal(said, gained, tolerance: Math.Abs(gained) * Rounding);
    }

    [Theory, InlineData(0), InlineData(80), InlineData(390), InlineData(450), InlineData(1900)]
    public void The_trial_shows_the_gear_that_it_gives(int clearedStage)
    {
        using var game = new TestGame(Players.Midway);
        Data.clearStage.Value = clearedStage;
        (Data.trialBestKill.Value, Data.trialBestBossKill.Value) = (200, 10);

        game.Open(new DungeonPopupArgs(Dungeons.Trial));
        var inLobby = BoxesIn(game, "preview");
        game.TapEach("sweepButton");
        var inSweep = BoxesIn(game, "sweepPreview");
        // Copies the counts before the sweep is confirmed, so the gear can be found afterwards by
        // its higher count.
        var before = ArrowData.AllGear.ToDictionary(gear => gear, gear => gear.Count.Value);
        game.TapEach("confirmSweep");
        var inResult = BoxesIn(game, "DungeonResultPopup/rewards");

        // Rebuilds the text of the boxes from the gear itself. False sorts before true, so bows
        // precede cores, and the sort keeps the order of AllGear within each; the comparisons
        // below depend on that order.
        string[] gained =
        [
            .. ArrowData
                .AllGear.Where(gear => gear.Count.Value > before[gear])
                .OrderBy(gear => gear is PartsData)
                .Select(gear => $"{(gear is PartsData ? "Core" : "Bow")}, rank {gear.Rank}. Stars: {gear.Stars}.")
                .Distinct(),
        ];
        Assert.Equal(gained, inLobby);
        Assert.Equal(gained, inSweep);
        Assert.Equal(gained, inResult);
    }

    /// <summary>
    /// Slots that cannot be opened, such as currencies, are dropped. The prefix is cut so that the
    /// rest equals the text built from gear.
    /// </summary>
    private static string[] BoxesIn(TestGame game, string row) =>
        [
            .. SlotsIn(game, row)
                .Where(slot => RandomRewards.CanOpen(slot.Shown.Type))
                .Select(slot => ItemTexts.Description(slot.Shown.Type, slot.Shown.Index).Replace("Holds: ", "")),
        ];

    private static List<ItemSlot> SlotsIn(TestGame game, string row)
    {
        List<ItemSlot> slots = [];
        game.Find<RewardRow>(row).Object.InChildren(slots, activeOnly: true);
        return slots;
    }

    /// <summary>
    /// The amount and the buy button must belong to the same card, and the item must be what that
    /// card sells.
    /// </summary>
    private static Promise ShopSells(int card, MoneyVisualType item) =>
        new(
            $"The shop sells {item}",
            game =>
            {
                DB_PlayerGameData.Ins.zirerEvolution[4].Value = 0; // who owns it can use spirit stones
                game.Open(new ShopPopupArgs(new NormalTab()));
                return Read(game, $"normalShelf/card{card}/amount");
            },
            game =>
                game.TapEach(
                    $"normalShelf/view/content/grid/card{card}/card/buyButton",
                    "ShopPopup/dialog/window/Dialog/Box/confirmButton"
                ),
            () => (double)Items.Amount(item)
        );

    private static Promise RefineryPays(int prize, MoneyVisualType item) =>
        new(
            $"The refinery pays {item}",
            game =>
            {
                game.Open(Popup.TerritoryRefineryPopup);
                game.TapEach("refineTab");
                return Read(game, $"prizeName{prize}");
            },
            _ =>
            {
                // Rolls until the item's amount changes, so the gain is that of one prize whatever
                // else came out before. It would not end for a prize that is never paid.
                for (var before = Items.Amount(item); Items.Amount(item) == before; )
                    Refinery.Roll(1);
            },
            () => (double)Items.Amount(item)
        );

    private static Promise SubscriptionPaysDiamonds() =>
        new(
            "The subscription pays diamonds on a day of play",
            game =>
            {
                game.Open(new ShopPopupArgs(new ShopMonthTab()));
                return Read(game, "diamondCard/daily/amount");
            },
            _ =>
            {
                // Paying out follows the extension, which makes the subscription run. Both calls
                // lie between the two measurements, so diamonds paid by Extend itself would make
                // the row fail.
                Subscription.Diamonds.Extend();
                Subscription.PayDailyRewards();
            },
            () => (double)Items.Amount(Diamond)
        );

    private static Promise KillPaysExperience() =>
        new(
            "A kill pays the experience on the stage map",
            game =>
            {
                game.Open(Popup.StageSelectPopup);
                // Relies on experience being the second slot of the drops; in another order the
                // number of a different item would be read.
                return ReadNumber(SlotsIn(game, "drops")[1].Object.Find("amount")!.Get<Label>()!);
            },
            _ => KillDrops.Roll(Monster_rank.Normal, Monster_type.Normal, bonus: 0, []),
            () => (double)Items.Amount(Exp)
        );

    /// <summary>
    /// Starts at tier 1 and grants the next one, so the page has both a present and a next value.
    /// The event follows each change, since the final value is what is compared.
    /// </summary>
    private static Promise VipRaises(StatString stat, string row) =>
        new(
            $"VIP raises {stat}",
            game =>
            {
                Data.vipTier.Value = 1;
                GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);
                game.Open(new ShopPopupArgs(new VIPTab()));
                return ReadRise(game, $"vipPage/perks/{row}");
            },
            _ =>
            {
                VipTier.Next.Grant();
                GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);
            },
            () => InPercent(stat)
        );

    private static Promise PromotionRaisesAttack(int tier) =>
        new(
            $"Job {tier} raises attack",
            game =>
            {
                // One tier below, so that Promote reaches exactly the tier of this row.
                Data.jobTier.Value = tier - 1;
                Data.costumeHave[tier].Value = 1; // the job's costume has a bonus of its own
                GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);
                game.Open(Popup.CharacterPopup);
                game.TapEach("jobTab");
                return ReadRise(game, "jobPage/attack");
            },
            _ => Jobs.Promote(),
            () => 100 * StatManager.Instance.Stats.GetStat(StatString.AttackPower).MultModifier
        );

    /// <summary>
    /// Selects boxes that stay closed until the player opens them. Things that open as they are
    /// granted get no row.
    /// </summary>
    private static bool HoldsGearWithStars(MoneyVisualType item) =>
        RandomRewards.CanOpen(item) && !RandomRewards.OpensWhenGranted(item);

    /// <summary>
    /// The first number in the description must be the stars. One box is paid, so the sum over
    /// owned gear is the stars of that single piece.
    /// </summary>
    private static Promise BoxHoldsStars(MoneyVisualType box) =>
        new(
            $"{box} holds gear of its stars",
            game =>
            {
                // Takes all gear away, so that the sum starts at 0.
                foreach (var gear in ArrowData.AllGear)
                    gear.Level.Value = gear.Count.Value = -1;
                game.Open(new ItemDescription(box));
                return Read(game, "ItemDescPopup/descriptionLabel");
            },
            _ => Rewards.Pay(new Reward(box, 1)),
            () => ArrowData.AllGear.Where(gear => gear.IsOwned).Sum(gear => gear.Stars)
        );

    /// <summary>
    /// For lines that are not main. They must have a Needs, as its absence would throw; the line it
    /// names is set to the required level so that this one can be bought.
    /// </summary>
    private static Promise GoldRaises(GoldLine line) =>
        GoldRaises(
            $"Gold raises {line.Stat}",
            line,
            () =>
            {
                GoldUpgrades.Of(line.Needs!.Value.Stat).Cell.Value = line.Needs.Value.Level;
                line.Cell.Value = 0;
            },
            () => InPercent(line.Stat)
        );

    /// <summary>After a month one level changes a digit that the short form leaves out.</summary>
    private static Promise GoldStillRaises(GoldLine line) =>
        GoldRaises(
            $"Gold still raises {line.Stat} after a month",
            line,
            () =>
            {
                // Raises all main lines, not just the tested one, to get the state of a long game.
                foreach (var main in GoldUpgrades.Lines.ToArray().Where(main => main.IsMain))
                    main.Cell.Value = 15_000;
            },
            () => StatManager.Instance.Stats.GetStat(line.Stat).Upgrades
        );

    /// <summary>
    /// Levels first, then the event, then the page: the page has to open on stats that already know
    /// the new levels.
    /// </summary>
    private static Promise GoldRaises(string name, GoldLine line, Action setLevels, Func<double> had) =>
        new(
            name,
            game =>
            {
                setLevels();
                GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);
                game.Open(Popup.CharacterPopup);
                game.TapEach("goldTab");
                return Read(game, $"goldPage/{line.Stat}/next") - Read(game, $"goldPage/{line.Stat}/now");
            },
            game => game.TapEach($"{line.Stat}/buy"),
            had
        );

    /// <summary>As the character page shows it.</summary>
    private static double InPercent(StatString stat) =>
        StatManager.Instance.Stats.GetStat(stat).GetFinalValue() * (stat.IsInPoints() ? 1 : 100);

    /// <summary>The first number of a label: "x1.23B" is 1,230,000.</summary>
    private static double Read(TestGame game, string label) => ReadNumber(game.Find<Label>(label));

    /// <summary>
    /// The place of the suffix among the units is the power of 1000, so at place 2 the 1.23 becomes
    /// 1,230,000. A minus sign is not read, and a suffix outside the first 50 units throws.
    /// </summary>
    private static double ReadNumber(Label label)
    {
        var number = Number().Match(Markup().Replace(label.Text, ""));
        Assert.True(number.Success, $"{label.Object} says \"{label.Text}\"");
        var groups = Enumerable.Range(0, 50).First(groups => UnitText.Unit(groups) == number.Groups[2].Value);
        return double.Parse(number.Groups[1].Value, CultureInfo.InvariantCulture) * Math.Pow(1000, groups);
    }

    /// <summary>
    /// Takes digits with commas and decimals, then capitals that follow directly. After a space a
    /// unit is not seen.
    /// </summary>
    [GeneratedRegex(@"(\d[\d,]*(?:\.\d+)?)([A-Z]*)")]
    private static partial Regex Number();

    /// <summary>
    /// Tags have to go first, since digits in a color code would be taken for the number.
    /// </summary>
    [GeneratedRegex("<[^>]*>")]
    private static partial Regex Markup();

    /// <param name="Said">Opens the screen and reads it.</param>
    /// <param name="Had">What the fight or the purse has, in the screen's unit.</param>
    private sealed record Promise(string Name, Func<TestGame, double> Said, Action<TestGame> Do, Func<double> Had);
}
