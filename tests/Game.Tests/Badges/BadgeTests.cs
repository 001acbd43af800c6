/*
 * Checks the badges, a tree of nodes in which a lit leaf lights its ancestors and a binder shows a
 * node's state on a button. Tests change the player's data or set a node by hand, then read the
 * node or the badge object. Some call ForceEvaluateAll to have the conditions asked, others leave
 * it out on purpose, to show that a change reaches the badge by itself. Each test gets its own
 * game, while the managers are reached through static instances.
 */
using Engine;
using Engine.Tests;
using Xunit;
using static Game.RedDotKey;

namespace Game.Tests;

public sealed class BadgeTests : IDisposable
{
    /// <summary>
    /// The test framework builds a new BadgeTests for each case, so no case sees another's player.
    /// The table of gifts is static and shared, which works because its lambdas look up Data only
    /// when they are called.
    /// </summary>
    private readonly TestGame game = new(Players.Fresh);

    /// <summary>Something good arrives, and the player takes it.</summary>
    private static readonly Dictionary<RedDotKey, (Action Arrive, Action Take)> Gifts = new()
    {
        [QUEST_WEEKLY] = (
            () =>
            {
                // Points for exactly one box. Opening it belongs to the arrival, since what is
                // left for the player to take is the bonus.
                Data.weeklyProgressNum.Value = PointBoxes.PointsPerBox;
                Missions.Weekly.Boxes.Open(0);
            },
            () =>
            {
                Data.adFree.Value = 1;
                Missions.Weekly.Boxes.TakeBonus(0, _ => { });
            }
        ),
        [LUCKY_BOX] = (
            () => Missions.Report(Deed.ClearDungeon),
            () => LuckyBoxQuests.Claim(Enumerable.Range(0, LuckyBoxQuests.All.Count))
        ),
        [EVENT_NOTIFICATION] = (
            () =>
            {
                NotificationPermission.State = Permission.Allowed;
                // Setting the state is not enough here; raising the event announces the change.
                QVAlarm.Ins.Changed.Raise();
            },
            () => OneTimeGift.Notifications.Claim()
        ),
        [GOBLIN_RUSH] = (
            () => GoblinRushService.AddPoints(GoblinRushService.Tiers[0].RequiredScore, 1),
            () => GoblinRushService.ClaimTier(0)
        ),
        [EVENT_EXCHANGE_CHUSEOK] = (
            () => Rewards.Pay([new(MoneyVisualType.EventAddMoney2, 25_000)]),
            () => Purchase.Buy(EventExchange.Holiday[0])
        ),
        [RAID_REWARD] = (
            () =>
            {
                RaidMode.World.Score.Value = 100;
                // The score is written directly, so its group is evaluated by hand. Taking the
                // reward has no such call and must put the badge out itself.
                Badges.ForceEvaluateAll(RedDotType.RaidChange);
            },
            () => RaidMode.World.ClaimTiers()
        ),
    };

    /// <summary>
    /// Built from the table's keys, so a new entry there is tested without further work.
    /// </summary>
    public static TheoryData<RedDotKey> GiftKeys => [.. Gifts.Keys];

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;
    private static RedDotManager Badges => RedDotManager.Instance;

    public BadgeTests() => game.Frames();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("ATTENDANCE_28", ROOT, true)]
    [InlineData("WEAPON_SLOT_MAGIC_30", EQUIP, true)]
    [InlineData("ZIRER_SLOT_0", ZIRER_FIRE, true)]
    [InlineData("ZIRER_SLOT_179", ZIRER, true)]
    [InlineData("SKILL_SLOT_50", SKILL, true)]
    [InlineData("SUMMON_SELECT_ZIRER_REISSUE_0", SUMMON, true)]
    [InlineData("MAIL_CHECK", ROOT, false)]
    [InlineData("WEAPON_SLOT_SHORT_0", EQUIP, false)]
    [InlineData("CORE_SLOT_1", EQUIP_CASTLE_CORE, false)]
    public void A_leaf_lights_its_ancestors_up_to_a_manual_one(string leaf, RedDotKey top, bool isLit)
    {
        // Only the leaf is set, and the ancestor has to follow without an evaluation. In the rows
        // that expect false, a manual node stops the light on the way or is itself the one asked.
        Badges.GetNode(leaf).SetActive(true);
        Assert.Equal(isLit, Badges.GetNode(top).IsActive);
    }

    [Fact]
    public void Every_leaf_has_a_condition_or_is_set_by_hand_or_is_known_to_stay_dark()
    {
        // csharpier-ignore
        RedDotKey[] dark =
        [
            NULL, EQUIP_ARMOR_ENHANCE_BUTTON, EQUIP_ARMOR_UPGRADE_BUTTON, TERRITORY_CENTRAL_EXTRACTOR_POPUP,
            TERRITORY_COMMERCIAL_MAGICSHOP_POPUP, TERRITORY_COMMERCIAL_SPIRITHOUSE_POPUP,
            TERRITORY_COMMERCIAL_BLACKMARKET_POPUP, TERRITORY_MILITARY_COMMANDCENTER_POPUP,
            TERRITORY_MILITARY_BARRACKS_POPUP, TERRITORY_RESEARCH_MAGICCIRCUIT_POPUP, DUNGEON_WYVERNHUNT_ENTER,
            DUNGEON_WORLDBOSS_ENTER,
        ];
        // The numbers 6 to 9: Range takes a start and a count, not an end.
        var unusedBanners = Enumerable.Range(6, 4).Select(n => $"SUMMON_SELECT_ZIRER_ATTRIBUTE_{n}");
        var withoutCondition = BadgeTree
            .Links.Select(link => link.Key)
            .Where(key => Badges.GetNode(key) is { IsManual: false, Children: [], Condition: null });
        // Compares order as well as content: the keys above must stand in the order of
        // BadgeTree.Links, with the banners last. The test also fails when a listed key gains a
        // condition, so the list has to shrink with it.
        Assert.Equal(dark.Select(key => $"{key}").Concat(unusedBanners), withoutCondition);
        // Without a row in BadgeRow.csv it would light nothing above it.
        Assert.DoesNotContain(
            Enum.GetValues<RedDotKey>(),
            key => Badges.GetNode(key) is { Condition: not null, Parent: null }
        );
    }

    [Theory, MemberData(nameof(GiftKeys))]
    public void A_badge_is_lit_from_a_gifts_arrival_until_it_is_taken(RedDotKey key)
    {
        // A late quest and the two switches are set before the evaluation, so that the badge is
        // dark for want of a gift and not because its feature is closed.
        Data.nowQuestNum.Value = 100;
        QVGameSetting.Ins.i_exchange_chuseok_open = QVGameSetting.Ins.i_world_raid_open = 1;
        Badges.ForceEvaluateAll();
        Assert.False(Badges.GetNode(key).IsActive);
        // Neither this nor the taking is followed by an evaluation here. The services have to
        // update the badge, or the gift's own action must.
        Gifts[key].Arrive();
        Assert.True(Badges.GetNode(key).IsActive);
        Gifts[key].Take();
        Assert.False(Badges.GetNode(key).IsActive);
    }

    [Theory, InlineData(55, false), InlineData(56, true)]
    public void Advertisements_and_rankings_call_nobody_before_the_calendar_opens(int quest, bool isLit)
    {
        // 55 and 56 are the two sides of the limit, and both badges must change at the same quest.
        Data.nowQuestNum.Value = quest;
        Badges.ForceEvaluateAll();
        Assert.Equal((isLit, isLit), (Badges.GetNode(SHOP).IsActive, Badges.GetNode(RANK).IsActive));
    }

    [Fact]
    public void A_locked_button_shows_no_badge()
    {
        var badge = game.Get<RedDotBinder>("popupButtonController/equip").Object.Find("Badge")!;
        // The node stays lit from here on. Only the quest number changes afterwards, so the badge
        // must appear through the unlocking alone.
        Badges.GetNode(EQUIP).SetActive(true);
        Assert.False(badge.ActiveSelf);
        DB_PlayerGameData.Ins.nowQuestNum.Value = 34;
        Assert.True(badge.ActiveSelf);
    }

    [Fact]
    public void A_button_that_refuses_shows_no_badge()
    {
        game.Open(GameScenePopupIndex.SkillPopup);
        var button = game.Get<PushButton>("autoEquipButton");
        Badges.GetNode(SKILL_AUTO_EQUIP).SetActive(true);
        Assert.True(button.HasBadge);
        // The node is still lit, so it is the refusal alone that hides the badge.
        button.RefuseBecause("a reason");
        Assert.False(button.HasBadge);
    }

    [Theory, InlineData(4, false), InlineData(5, true)]
    public void Stat_points_light_the_button_that_spends_them(int points, bool isLit)
    {
        // Five is the least number of points that lights the button; four must leave it dark.
        DB_PlayerGameData.Ins.statPoint.Value = points;
        Badges.ForceEvaluateAll();
        game.Open(new CharacterPopupArgs(CharacterTab.Points));
        Assert.Equal(isLit, game.Get<PushButton>("raiseButton").HasBadge);
    }

    [Fact]
    public void Gold_and_a_new_skill_light_their_badges_wherever_they_come_from()
    {
        DB_PlayerGameData.Ins.nowQuestNum.Value = GoldUpgrades.FirstQuest;
        Badges.ForceEvaluateAll();
        Assert.False(Badges.GetNode(CHARACTER_TRAINING).IsActive || Badges.GetNode(SKILL_AUTO_EQUIP).IsActive);
        // One payment brings both. The skill's badge must be lit at once, while the one for
        // training is given 1.1 seconds of game time before it is read.
        Rewards.Pay([new(MoneyVisualType.Gold, 1_000_000), new(MoneyVisualType.SkillD, 1, 7)]);
        Assert.True(Badges.GetNode(SKILL_AUTO_EQUIP).IsActive);
        game.Seconds(1.1f);
        Assert.True(Badges.GetNode(CHARACTER_TRAINING).IsActive);
    }

    [Theory, InlineData(73), InlineData(74)]
    public void Gear_that_can_be_merged_lights_its_badge_also_before_the_button_that_merges_all(int quest)
    {
        var data = DB_PlayerGameData.Ins;
        (data.weapon.Value, data.core.Value) = (1000, 0);
        // The first bow and the first castle part each get five copies at level 0, so that both
        // kinds of gear have something to merge.
        foreach (var first in (Gear[])[GearSeries.Bows[0].All[0], GearSeries.Parts[0].All[0]])
            (first.Count.Value, first.Level.Value, first.Carving.Value) = (5, 0, 1);
        // Set after the gear. No evaluation is forced, so the change of quest and the two frames
        // must be enough to light both badges.
        data.nowQuestNum.Value = quest;
        game.Frames(2);
        Assert.Equal((true, true), (Badges.GetNode(EQUIP_WEAPON).IsActive, Badges.GetNode(EQUIP_CASTLE).IsActive));
    }

    [Fact]
    public void A_group_asks_only_its_own_conditions_and_a_parent_stays_lit_while_any_child_is()
    {
        // Steps through the enum by value, so the blessing keys must stay consecutive. All of them
        // answer false at first, which leaves the two conditions registered below as the only
        // source of light.
        for (var key = BLESSING_ATTACK; key <= BLESSING_ITEMP_LV; key++)
            Badges.RegisterCondition(key, () => false);
        Badges.ForceEvaluateAll();
        var attack = true;
        var level = true;
        Badges.RegisterCondition(BLESSING_ATTACK, () => attack);
        Badges.RegisterCondition(BLESSING_HP_LV, () => level);
        List<bool> heard = [];
        Badges.GetNode(BLESSING).OnValueChanged.Add(heard.Add);

        // Both conditions are true by now, but only the group of BLESSING_ATTACK is asked, so the
        // level's badge stays dark and the parent lights once.
        Badges.ForceEvaluateAll(RedDotType.BlessingChange);
        Assert.False(Badges.GetNode(BLESSING_HP_LV).IsActive);
        // The second child lights under a parent that is lit already, so the listener hears
        // nothing.
        Badges.ForceEvaluateAll(RedDotType.BlessingLvChange);
        attack = level = false;
        // The attack goes dark, but the level's condition, now false too, is not asked. Its old
        // light keeps the parent lit, and the listener has still heard only one change.
        Badges.ForceEvaluateAll(RedDotType.BlessingChange);
        Assert.Equal([true], heard);
        // Asking every group puts out the last child, and only now does the parent report false.
        Badges.ForceEvaluateAll();
        Assert.Equal([true, false], heard);
    }

    [Fact]
    public void A_binder_follows_its_newest_key_also_when_that_was_set_while_hidden()
    {
        var binder = game.Get<RedDotBinder>("mail");
        var badge = binder.Object.Find("Badge")!;
        binder.IsMuted = false; // a new player's mail is locked
        binder.Object.SetActive(false);
        // The key changes while the object is hidden, and the new node lights before it is shown
        // again. The binder must therefore read the node's present state on showing, not wait for
        // the next change.
        binder.ChangeKey("ZIRER_SLOT_3");
        Badges.GetNode("ZIRER_SLOT_3").SetActive(true);
        binder.Object.SetActive(true);
        // The old key goes dark: a binder still listening to it would put the badge out here.
        Badges.GetNode(MAIL).SetActive(false);
        Badges.ForceEvaluateAll();
        Assert.True(badge.ActiveSelf);
        Badges.GetNode("ZIRER_SLOT_3").SetActive(false);
        Assert.False(badge.ActiveSelf);
    }

    [Fact]
    public void Evaluating_the_group_of_every_kill_leaves_no_garbage()
    {
        DB_PlayerGameData.Ins.nowQuestNum.Value = 60;
        // Zero is meant exactly: a single closure, boxed value or enumerator allocated by a
        // condition of this group fails the test.
        Assert.Equal(0, Garbage.Of(() => Badges.ForceEvaluateAll(RedDotType.QuestChange)));
    }
}
