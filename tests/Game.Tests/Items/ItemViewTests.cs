/*
 * Checks what the player sees of items: pictures, texts, counters, the inventory, the reward band,
 * flying icons, popups and countdowns. Each test drives a TestGame with a fresh player by taps,
 * keys and elapsed time, then reads labels and scene objects, found mostly by name or type.
 * Amounts change through GameManager or Rewards, and the views have to follow on their own. Where
 * a test lets half a second pass, it gives popups time to open or close, so steps and waits can't
 * be reordered freely.
 */
using Engine;
using Game.Screens;
using Xunit;
using static Game.Define.MoneyVisualType;

namespace Game.Tests;

public sealed class ItemViewTests : IDisposable
{
    private readonly TestGame game = new(Players.Fresh);

    /// <summary>
    /// Runs two frames before each test body, because the tests look up scene objects right away.
    /// </summary>
    public ItemViewTests() => game.Frames(2);

    public void Dispose() => game.Dispose();

    [Fact]
    public void Every_item_has_its_own_picture_and_whole_texts()
    {
        var types = Enum.GetValues<MoneyVisualType>();
        // Comparing the type catches an entry that is missing or stands in the wrong place, which
        // would otherwise show another item's picture.
        Assert.All(types, type => Assert.Equal(type, ItemSpriteSo.Entry(type).Type));
        // An opening brace in the finished text means that a placeholder was not filled in.
        Assert.All(types, type => Assert.Matches("^[^{]+$", ItemTexts.Name(type) + ItemTexts.Description(type)));
        // Relies on enum order: a type placed before DebugPassDay needs a picture of its own,
        // while those from there on may share one.
        Assert.Distinct(types.Where(type => type < DebugPassDay).Select(type => ItemSpriteSo.GetItemSprite(type)));
        Assert.All(Enum.GetValues<StatString>(), stat => Assert.NotEmpty(GameManager.GetStatName(stat)));
    }

    [Fact]
    public void Frames_skins_costumes_and_companions_that_are_promised_exist()
    {
        Reward[] promised =
        [
            .. CumulativePayment.Steps.Select(step => step.Reward),
            .. Assets.Table<PassEntry>().SelectMany(step => step.Premium.Append(step.Free)),
            .. ShopProduct.All.SelectMany(product => product.Contents),
            .. new[] { RaidMode.World, RaidMode.Trial }.SelectMany(raid =>
                raid.Data.Brackets.SelectMany(bracket => bracket.Rewards)
                    .Concat(raid.Data.Shop.Select(item => item.Reward))
            ),
        ];
        // Works both ways: a type that needs an index must have one, and any other type must carry
        // a negative one.
        Assert.All(promised, reward => Assert.Equal(GameManager.NeedsIndex(reward.Type), reward.Index >= 0));
        Assert.All(
            promised.Where(reward => GameManager.NeedsIndex(reward.Type)),
            reward => Assert.True(ItemSpriteSo.Particular(reward.Type, reward.Index) != null, $"{reward}")
        );
    }

    /// <summary>
    /// Compares the sources named for an item with what the tables really hand out. A source with
    /// no key in paidBy is passed over, so a new source is checked only once it is added here.
    /// Types without a cell are left out.
    /// </summary>
    [Fact]
    public void An_item_is_paid_where_its_description_sends_the_player()
    {
        var paidBy = new Dictionary<string, MoneyVisualType[]>
        {
            ["Missions"] = [.. Assets.Table<PointBoxRow>().Select(box => box.Item), LuckyBoxCoin],
            ["Mail"] = [.. MailItemDatabase.Ins.Entries.SelectMany(mail => mail.Rewards).Select(line => line.Type)],
            ["Pass"] = [.. Assets.Table<PassEntry>().Select(step => step.Free.Type)],
            ["Shop"] =
            [
                .. ShopProduct.All.SelectMany(product => product.Contents).Select(reward => reward.Type),
                .. ShopGoods.Normal.Concat(ShopGoods.ForMileage).Select(goods => goods.Reward.Type),
            ],
        };
        foreach (var type in Enum.GetValues<MoneyVisualType>().Where(type => Items.Of(type) != null))
        foreach (var source in ItemSpriteSo.Entry(type).Sources.Where(paidBy.ContainsKey))
            Assert.True(paidBy[source].Contains(type), $"{type}: {source}");
    }

    [Theory, InlineData(CastleSkin, 1, "Granite Keep"), InlineData(PlayerCostume, 8, "Ember Fox")]
    public void A_skin_or_costume_is_explained_by_its_name_and_its_bonus(MoneyVisualType type, int index, string name)
    {
        Assert.Equal(name, ItemTexts.Name(type, index));
        // The text has to end in a bonus in whole percent, such as "Attack +5%".
        Assert.Matches(@"\w \+\d+%$", ItemTexts.Description(type, index));
    }

    [Fact]
    public void A_profile_frame_tells_how_it_is_obtained() =>
        Assert.EndsWith("\nComes with this VIP tier.", ItemTexts.Description(ProfileFrame, 1));

    /// <summary>
    /// Rewards.Pay refuses such indexes, but a view must still draw something, so it falls back to
    /// the general picture of the kind.
    /// </summary>
    [Theory, InlineData(Short_bow, 999), InlineData(Zirer, 180), InlineData(SkillA, 50), InlineData(Core, -1)]
    public void An_unknown_index_shows_its_kind(MoneyVisualType type, int index) =>
        Assert.Same(ItemSpriteSo.Entry(type).Picture, ItemSpriteSo.GetItemSprite(type, index));

    [Fact]
    public void A_counter_follows_the_cell_of_its_current_item_and_explains_it()
    {
        var (counter, label) = (game.Get<BaseMoney>("diamonds"), game.Get<Label>("diamonds/amount"));
        // No frame runs between the grant and the check, so the label has to change within the
        // call itself.
        GameManager.GrantDiamond(1_234_567, DiaGainSource.Mail);
        Assert.Equal("1,234,567", label.Text);

        // The payment arrives while the counter is switched off, so it has to read the cell again
        // when switched on. The diamond granted afterwards must not reach the label, which it
        // would if the counter still listened to its former item.
        counter.ChangeType(HeroStone);
        counter.Object.SetActive(false);
        Rewards.Pay(new Reward(HeroStone, 12_345_678));
        counter.Object.SetActive(true);
        GameManager.GrantDiamond(1, DiaGainSource.Mail);
        // Long numbers are cut and not rounded: 12,345,678 is 12.345 million, written as 12.34 and
        // not 12.35, with B for millions.
        Assert.Equal("12.34B", label.Text);

        game.Tap(counter);
        game.Seconds(0.5f);
        Assert.Equal("Hero Stone", game.Get<Label>("Column/nameLabel").Text);
    }

    [Fact]
    public void The_inventory_follows_amounts_while_it_is_open()
    {
        game.Open(GameScenePopupIndex.InventoryPopup);
        Rewards.Pay([new(SoulStoneMagic, 4), new(Diamond, 12_345_678)]);
        Assert.Equal("4", game.Get<ItemCell>("goods/SoulStoneMagic").Amount);
        Assert.Equal("12.34B", game.Get<ItemCell>("goods/Diamond").Amount);
        // Nothing here pays a RequestLetter, so the 3 is there without a grant.
        Assert.Equal("3", game.Get<ItemCell>("entryKeys/RequestLetter").Amount);
    }

    [Fact]
    public void The_band_adds_up_equal_items_and_closes_only_once_they_stand()
    {
        var band = BaseItemToast.Instance;
        // An amount of zero must not open an empty band.
        Rewards.Show(new Reward(Gold, 0));
        Assert.False(band.IsOpen);

        // The second call comes before the first has been shown in full and replaces it, so cores
        // 1 and 3 are gone. Within one call, items of the same type and index are added up: 100
        // and 50 gold share a slot.
        Rewards.Show(new(Core, 1, 1), new(Core, 1, 2), new(Core, 1, 3));
        Rewards.Show(new(Gold, 100), new(Core, 1, 2), new(Gold, 50));
        // Pressed while the slots are still appearing, so it must not close the band.
        game.Key(Key.Escape);
        game.Seconds(1);
        List<ItemSlot> slots = [];
        // Only active slots count, because the earlier call filled three and this one needs two.
        band.Object.InChildren(slots, activeOnly: true);
        Assert.Equal([new(Gold, 150), new(Core, 1, 2)], slots.Select(slot => slot.Shown));

        game.Tap(slots[1]);
        game.Seconds(0.5f);
        Assert.Equal(2, game.Get<ItemDescPopup>().Object.InChildren<ItemSlot>()!.Shown.Index);
        Assert.Equal(0.7f, game.Get<Panel>("PopupDim").Color.A, 0.01f); // over the band too
        // With the popup on top, Escape closes only that, and the band waits for a tap of its own.
        game.Key(Key.Escape);
        game.Seconds(0.5f);
        Assert.True(band.IsOpen && !PopupManager.IsAnyOpen);
        game.Tap(new System.Numerics.Vector2(100, 120));
        Assert.False(band.IsOpen);
    }

    [Fact]
    public void Icons_reach_their_counter_and_their_emitter_is_used_again()
    {
        var vfx = UIVfxManager.Instance;
        var icon = game.Get<FlyTarget>("diamonds").Point;
        // Fifty diamonds fly as ten icons in four bursts, with the remainder going to the first
        // ones: 3, 3, 2, 2.
        vfx.PlayParticles(Diamond, 50, game.Get<BaseMoney>("gold").Object);
        List<Particles> emitters = [];
        vfx.Object.InChildren(emitters);
        var emitter = emitters.Single(one => one.Target == icon);
        Assert.Equal([3, 3, 2, 2], emitter.Bursts.Select(burst => burst.Count));
        // The target grows for a moment when icons arrive, which is how the test knows that they
        // reached it.
        game.Until(() => icon.LocalScale.X > 1);
        game.Until(() => !emitter.Object.Active);

        // The emitter has switched itself off by now. Seeing this same object active again shows
        // that it was taken back into use.
        vfx.PlayParticles(Diamond, 1, icon);
        Assert.True(emitter.Object.Active);
    }

    /// <summary>
    /// The last row has no button to fly to in battle, so Of returns null and the item has no
    /// target.
    /// </summary>
    [Theory]
    [InlineData(Exp, "portrait"), InlineData(EnchantStone, "equip"), InlineData(PartSummonTicket, "summon")]
    [InlineData(PickupZirerSummonTicket, null)]
    public void Items_fly_to_the_button_that_uses_them(MoneyVisualType type, string? button)
    {
        DB_PlayerGameData.Ins.nowQuestNum.Value = 34; // the summon button has appeared
        Assert.Equal(button, FlyTarget.Of(type, inBattle: true)?.Object.Name);
    }

    [Fact]
    public void A_chosen_stone_is_paid_once_and_only_after_confirming()
    {
        List<Reward> received = [];
        Rewards.Choose(new Reward(SelectSoulStone, 30), received.Add);
        game.Seconds(0.5f);
        var popup = game.Get<SelectItemPopup>();
        game.TapEach("SoulStoneShort/choose");
        game.Seconds(0.5f);
        game.Key(Key.Escape);
        // Escape has withdrawn the first choice, so this call must pay nothing.
        popup.Confirm();
        game.Seconds(0.5f);
        game.Tap("SoulStoneMagic/choose");
        game.Tap(Input.Position); // the second click of a double click, where the button that confirms is now
        game.Seconds(0.5f);
        Assert.Empty(received);
        game.Key(Key.Enter);
        // A second confirmation must not pay again: received holds one reward, and the 30 stones
        // are in the cell once.
        popup.Confirm();
        game.Seconds(0.5f);

        Assert.Equal([new(SoulStoneMagic, 30)], received);
        Assert.Equal((0, 30), (Items.Amount(SoulStoneShort), Items.Amount(SoulStoneMagic)));
        Assert.True(BaseItemToast.Instance.IsOpen && !PopupManager.IsAnyOpen);
    }

    [Fact]
    public void The_quantity_stays_between_one_and_the_most()
    {
        List<int> told = [];
        Templates.Create<QuantityPicker>("QuantityPicker", UIManager.Instance.Popups).Show(3, told.Add);
        // At 1, less has no effect, and at 3 neither does the last more. A press that changes
        // nothing isn't reported, so each value is told once.
        foreach (var button in new[] { "less", "more", "most", "more" })
            game.Tap("QuantityPicker/" + button);
        Assert.Equal([1, 2, 3], told);
    }

    /// <summary>
    /// Negative time counts as zero. 97,450 seconds are 27 hours, 4 minutes and 10 seconds: Clock
    /// lets the hours run past 24, while Left changes to days and hours from one day on and drops
    /// the rest.
    /// </summary>
    [Theory]
    [InlineData(-4, "00:00", "00:00")]
    [InlineData(250, "04:10", "04:10")]
    [InlineData(86_399, "23:59:59", "23:59:59")]
    [InlineData(97_450, "27:04:10", "1d 3h")]
    public void Durations_are_written_for_players(long seconds, string passed, string left) =>
        Assert.Equal((passed, left), (Durations.Clock(seconds), Durations.Left(seconds)));

    [Fact]
    public void A_countdown_ends_once()
    {
        var holder = new SceneObject("timer", UIManager.Instance.Popups);
        var label = holder.Add<Label>();
        var (end, ends) = (Time.RealNow + 3, 0);
        // Rounding makes the check tolerant: any remainder from 1.5 to 2.5 seconds is written as
        // 00:02.
        holder.Add<Countdown>().Show(() => (long)Math.Round(end - Time.RealNow), ended: () => ends++);
        game.Seconds(1.5f);
        Assert.Equal("00:02", label.Text);
        game.Seconds(3);
        // Switching the holder off and on starts the countdown again at an end already past, which
        // must not call ended a second time.
        holder.SetActive(false);
        holder.SetActive(true);
        game.Seconds(1);
        Assert.Equal(("00:00", 1), (label.Text, ends));
    }

    /// <summary>
    /// Reaching zero must not stop the countdown from asking: once the function returns 90, the
    /// label has to show it within a second and a half.
    /// </summary>
    [Fact]
    public void A_countdown_to_the_end_of_a_period_starts_over_with_the_next_one()
    {
        var holder = new SceneObject("timer", UIManager.Instance.Popups);
        var label = holder.Add<Label>();
        var secondsLeft = 0;
        holder.Add<Countdown>().Show(() => secondsLeft);
        game.Seconds(2);
        Assert.Equal("00:00", label.Text);
        secondsLeft = 90;
        game.Seconds(1.5f);
        Assert.Equal("01:30", label.Text);
    }

    [Fact]
    public void An_element_flies_from_its_start_to_its_target_each_time_it_is_shown()
    {
        var target = game.Get<BaseMoney>("gold").Object;
        var flyer = new SceneObject("flyer", UIManager.Instance.Popups);
        flyer.Add<Box>();
        var start = flyer.Position;
        // The component is added while the object is inactive, so that Destination is set before
        // the first flight begins.
        flyer.SetActive(false);
        flyer.Add<UIFlyToTarget>().Destination = target;
        flyer.SetActive(true);
        game.Seconds(1);
        Assert.True((flyer.Position - target.Position).Length() < 1);
        flyer.SetActive(false);
        flyer.SetActive(true);
        // Read before any frame has passed: the flyer must be back at its start as soon as it is
        // shown, and not at the target it reached last time.
        Assert.Equal(start, flyer.Position);
    }
}
