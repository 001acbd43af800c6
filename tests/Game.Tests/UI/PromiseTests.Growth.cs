/*
 * Builds the table rows for permanent strength and for ladder and pass rewards. Each factory
 * returns a Promise whose first function prepares the save data, opens a screen and reads the
 * promised number; the second makes the change and the third measures the result. The shared test
 * calls the first function before it measures, so all preparation belongs there and counts as the
 * starting state. Rises are compared in percent or in the unit on the screen, and rewards by the
 * amount held of one item.
 */
using Engine;
using Game.Screens;
using Popup = Game.Define.GameScenePopupIndex;

namespace Game.Tests.UI;

// What makes archer and companions stronger, and what ladders pay.
public sealed partial class PromiseTests
{
    private const int Companion = 4; // of rank SSS
    /// <summary>
    /// Used as the planted rank, the paid rank and the rank whose bracket is looked up. The three
    /// must agree, or the highlighted row and the payment belong to different brackets.
    /// </summary>
    private const int RaidRank = 6;

    /// <summary>
    /// As a property it is computed when the Promises initializer reads it. A static field here
    /// would depend on the order of initializers across the parts of a partial class, which C#
    /// leaves undefined.
    /// </summary>
    private static Promise[] GrowthPromises =>
        [
            .. Enumerable.Range(0, 11).Select(node => StatPointRaises(0, node)),
            .. Enumerable.Range(1, 3).Select(node => StatPointRaises(1, node)),
            .. Enumerable.Range(1, 3).Select(node => StatPointRaises(2, node)),
            .. Enumerable.Range(0, 6).Select(node => StatPointRaises(3, node)),
            .. Enumerable.Range(1, 20).Select(GuildSkillRaises),
            BlessingRaises(0, StatString.AttackPower),
            BlessingRaises(1, StatString.MaxHp),
            BlessingRaises(2, StatString.GoldAmount),
            BlessingRaises(3, StatString.ItemP),
            AwakeningStrengthens,
            WeaponStrengthens,
            .. Enum.GetValues<PassType>().Select(PassPays),
            RaidRankPays(RaidMode.World),
            RaidRankPays(RaidMode.Trial),
        ];

    /// <summary>
    /// Copies are stored per companion, at index 4, but the awakening level is stored per group, at
    /// index 0. Ten copies are enough for a step from level 1.
    /// </summary>
    private static Promise AwakeningStrengthens =>
        new(
            "Awakening strengthens a companion",
            game =>
            {
                (Data.zirerAwakeLv[0].Value, Data.zirerEvolution[Companion].Value) = (1, 10);
                OpenCompanion(game);
                // The page splits the gain in two, the rise of the running bonus and the effect of
                // the step itself. GrowthOf covers both, so they are added before the comparison.
                return ReadRise(game, "levelPage/bonus") + Read(game, "levelPage/stepEffect1");
            },
            game => game.TapEach("awakenButton"),
            () => 100 * ZirerPowers.GrowthOf(Companion)
        );

    /// <summary>
    /// The effect is read from the weapon's own window, while equipping goes straight to ZirerParty
    /// without a button. Weapon 0 must be the one shown and the one equipped.
    /// </summary>
    private static Promise WeaponStrengthens =>
        new(
            "A weapon strengthens its companion",
            game =>
            {
                // One copy, the awakening level that opens weapons and the affinity are all set
                // before the companion page opens, because the weapon tab is tapped right after.
                Data.zirerEvolution[Companion].Value = 1;
                Data.zirerAwakeLv[0].Value = DB_PlayerGameData.ZirerWeaponGachaOpenLv;
                Data.zirerAffinity[0].Value = 21;
                OpenCompanion(game, "weaponTab");
                game.Get<ZirerEquipInfoPopup>().Open(ZirerWeapons.Find(0)!);
                return Read(game, "weaponInfo/effects0");
            },
            _ => ZirerParty.Instance.EquipZirerWeapon(0, Companion),
            () => 100 * ZirerPowers.GetZirerNormalAtkPower(Companion)
        );

    /// <summary>
    /// The node starts at level 0 with ten points to spend, so one press of the button is one
    /// level. The gain is read from the layer that Bought picks for this stat.
    /// </summary>
    private static Promise StatPointRaises(int tree, int node) =>
        new(
            $"A point in node {node} of tree {tree} raises its stat",
            game =>
            {
                Data.statPoint.Value = 10;
                Data.GetStatLevelList(tree)![node].Value = 0;
                // The level was written straight into the data, so the event is sent by hand
                // before the page and the first measurement use the stats.
                GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);
                game.Open(new CharacterPopupArgs(CharacterTab.Points));
                game.TapEach($"treeTab{tree}", $"node{node}");
                return ReadRise(game, "pointsPage/chosenValues");
            },
            game => game.TapEach("raiseButton"),
            () => Bought(StatTrees.Node(tree, node).Stat, StatTrees.Node(tree, node).IsPercent)
        );

    private static Promise GuildSkillRaises(int number) =>
        new(
            $"Guild skill {number} raises its stat",
            game =>
            {
                // The skill page is reached through a guild, so one is handed to the manager as if
                // it had been received.
                GuildManager.Instance.Receive(new GuildInfo { Number = 1, Level = 100 });
                game.Open(Popup.GuildPopup);
                game.TapEach("skillTab", int.IsOddInteger(number) ? "combatTab" : "supportTab");
                List<GuildSkillItem> tiles = [];
                // With activeOnly the list holds the tiles of the open tab alone, which the index
                // below relies on. Skills 7 and 8 are both tile 3, each in its own tab.
                game.Get<GuildSkillPage>().Object.InChildren(tiles, activeOnly: true);
                tiles[(number - 1) / 2].Select(); // odd ones are for combat, even ones for support
                return ReadRise(game, "skillPage/statRow");
            },
            _ =>
            {
                // The level is raised in the data and not by a press, so the stats need the event
                // again.
                Data.guildSkillLevel[number - 1].Value++;
                GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);
            },
            () => Bought(GuildSkill.All[number - 1].Stat, isPercent: true)
        );

    /// <summary>
    /// For a MainStat the blessing layer is read alone, since other layers multiply the final
    /// value. Any other stat is compared by its final value.
    /// </summary>
    private static Promise BlessingRaises(int number, StatString stat) =>
        new(
            $"A blessing raises {stat}",
            game =>
            {
                game.Open(Popup.BuffPopup);
                return Read(game, $"blessing{number}/effect");
            },
            _ => Data.buffInfinityItem.Value = 1,
            () => StatManager.Instance.Stats.GetStat(stat) is MainStat main ? 100 * main.Blessing : InPercent(stat)
        );

    private static Promise PassPays(PassType type) =>
        new(
            $"{type} pays",
            game =>
            {
                QVGameSetting.Ins.i_pass_chuseok_open = 1;
                // Step 0 has to be unclaimed, or the claim button would have nothing to pay.
                PassService.Get(type).FreeReceived.Value = 0;
                // One setup serves every PassType: all these counters go far up, whichever of them
                // the pass follows. A pass that follows another counter needs that counter added
                // here.
                DB_Pref<long>[] summons =
                [
                    Data.weaponSummonAllExp,
                    Data.coreSummonAllExp,
                    Data.skillSummonAllExp,
                    Data.zirerSummonAllExp,
                    Data.allKillCount,
                ];
                foreach (var counter in summons)
                    counter.Value = 1_000_000;
                Data.dailyKillCount.Value = Data.chuseokPassKillCount.Value = 1_000_000;
                game.Open(new PassPopupArgs(type));
                return Read(game, "step0/free/amount");
            },
            game => game.Tap(game.Find<Box>("step0/free/claimButton")),
            () => (double)Items.Amount(PassService.Get(type).Steps[0].Free.Type)
        );

    private static Promise RaidRankPays(RaidMode raid) =>
        new(
            $"A rank in {raid.Lobby} pays",
            game =>
            {
                // Both raids are opened at once, so the same setup works for either mode.
                QVGameSetting.Ins.i_world_raid_open = QVGameSetting.Ins.i_trial_world_raid_open = 1;
                // The list of others is empty; only the player's own rank on the previous board
                // matters for the highlighted row.
                Rankings.Instance.SetRankingList(raid.PrevBoard, [], ownRank: RaidRank);
                raid.PrevScore.Value = 9;
                game.Open(raid.Lobby);
                game.TapEach("rewardsButton", "rankTab");
                List<RaidRewardRow> rows = [];
                game.Get<RaidRewardPage>().Object.InChildren(rows, activeOnly: true);
                // Single throws unless exactly one row is highlighted, so a missing or doubled
                // highlight fails the test too.
                return ReadNumber(rows.Single(row => row.IsHighlighted).Object.Find("amount")!.Get<Label>()!);
            },
            _ => raid.PayRank(RaidRank),
            () => (double)Items.Amount(raid.Data.BracketOf(RaidRank)!.Rewards[0].Type)
        );

    /// <summary>
    /// Flag and selection are set before the popup opens. The tabs are tapped in the given order
    /// after the detail button.
    /// </summary>
    private static void OpenCompanion(TestGame game, params string[] tabs)
    {
        QVGameSetting.Ins.i_zirer_weapon_open = 1;
        ZirerSelection.SelectNum = Companion;
        game.Open(Popup.ZirerPopup);
        game.TapEach(["detailButton", .. tabs]);
    }

    /// <summary>The layers in which a source adds to others of its kind, where the final value is a product.</summary>
    private static double Bought(StatString key, bool isPercent)
    {
        // Flat points are read from Upgrades. Percentages are stored as fractions, so 0.05 becomes
        // 5; a MainStat adds up two layers, DPenetration has one, and other stats use the final
        // value.
        var stat = StatManager.Instance.Stats.GetStat(key);
        return !isPercent ? stat.Upgrades
            : stat is MainStat main ? 100 * (main.UpgradesMult + main.MultModifier)
            : key == StatString.DPenetration ? 100 * stat.MultModifier
            : InPercent(key);
    }

    /// <summary>
    /// The row must hold both labels: 12.5 next to a present 10 gives 2.5.
    /// </summary>
    private static double ReadRise(TestGame game, string row) => Read(game, $"{row}/next") - Read(game, $"{row}/value");
}
