/*
 * Plays changes of name, gender, portrait and frame through the popups, and checks what they cost
 * and what survives a restart. A first name is free; a later one, like a change of gender, costs
 * 15,000 diamonds. Rename opens the name panel and hands over to Submit, which types, confirms and
 * waits for the answer. Where a request or its answer is lost, the next login has to settle the
 * change, so those tests read the data again after Restart or Kill.
 */
using System.Numerics;
using System.Text.Json.Nodes;
using Engine;
using Game.Screens;
using Game.Tests.Server;
using Xunit;

namespace Game.Tests.Social;

public sealed class ProfileTests : OnlineTestBase
{
    [Fact]
    public void The_guide_leads_to_a_free_first_name()
    {
        // Undoes the jump past the guide that the base class makes at each start.
        Data.nowQuestNum.Value = ProfileChange.UnlockQuestNum;
        QuestManager.Instance.FirstStart();
        Assert.False(QuestManager.Instance.GetComplete());

        Game.Seconds(2);
        Game.ReadTalk();
        Game.Seconds(2);
        // Without its spaces the name is still too long, and the cut after eight signs leaves
        // Lucy4eve.
        Submit("Lu cy 4ever!");
        Game.Key(Key.Enter);
        Game.Seconds(0.5f);
        Game.TapGuidedControl();
        Game.Seconds(0.5f);

        Assert.Equal(("Lucy4eve", 55), (Data.nickname.Value, Data.nowQuestNum.Value));
        Assert.False(PopupManager.IsAnyOpen);
        // The free first name does not use up the day's change.
        Assert.False(ProfileChange.OfNickname.IsUsedToday);
        Assert.Equal("Lucy4eve", Find<Label>("profileButton/playerName").Text);
    }

    [Fact]
    public void A_later_name_is_paid_only_when_accepted_and_once_a_day()
    {
        Press("profileButton");
        Rename("First");
        Game.Key(Key.Enter);
        GameManager.GrantDiamond(40_000, DiaGainSource.Etc);

        // The player's own name is refused by the client itself; the rival's name below is a
        // matter for the server, and costs nothing when refused.
        Assert.Equal(Texts.Get("NicknameFailOwn"), Nickname.WhyRefused("First"));
        Rename("isolde"); // a rival's
        Assert.Equal([Texts.Get("NicknameFailAlready")], Steps.Messages());
        Assert.Equal(40_000, Items.Amount(MoneyVisualType.Diamond));
        Game.Key(Key.Enter);
        Game.Seconds(0.5f);
        Press("nicknamePanel/cancel");
        Rename("Second");
        Game.Key(Key.Enter);
        Rename("Third");

        // The third name comes on the same day and is refused, so the price is taken once: 40,000
        // - 15,000 = 25,000.
        Assert.Equal(("Second", 25_000), (Data.nickname.Value, Items.Amount(MoneyVisualType.Diamond)));
        // Looks into the server's save without calling Save first: the payment has to be stored as
        // part of the change.
        Assert.Equal(25_000, Server.Saved(Client.UID_GS, "device", data => data.diamond.Value));
        Restart();
        Assert.Equal(("Second", true), (Data.nickname.Value, ProfileChange.OfNickname.IsUsedToday));
    }

    /// <summary>
    /// If the request is lost, nothing was changed and nothing is owed. If only the answer is lost,
    /// the server has the new name and the next login takes the 15,000. After 39,000 were spent
    /// only 1,000 are left, and the debt takes these and stops at zero.
    /// </summary>
    [Theory]
    [InlineData(false, 0, "First", 40_000)]
    [InlineData(true, 0, "Second", 25_000)]
    [InlineData(true, 39_000, "Second", 0)]
    public void A_change_without_an_answer_is_paid_at_the_next_login_if_it_was_made(
        bool arrives,
        int spentMeanwhile,
        string name,
        int diamonds
    )
    {
        Press("profileButton");
        Rename("First");
        Game.Key(Key.Enter);
        GameManager.GrantDiamond(40_000, DiaGainSource.Etc);

        Network.ForcedFault = arrives ? NetworkFault.AnswerLost : NetworkFault.RequestLost;
        Rename("Second");
        // Without an answer the client must leave both name and diamonds alone.
        Assert.Equal(("First", 40_000), (Data.nickname.Value, Items.Amount(MoneyVisualType.Diamond)));
        GameManager.SpendDiamond(spentMeanwhile, DiaSpendSource.Etc);
        Restart(scene: null); // the title logs in without the battle, too
        // A second login must not charge again, which would leave 10,000 instead of 25,000.
        Restart();

        Assert.Equal((name, diamonds), (Data.nickname.Value, Items.Amount(MoneyVisualType.Diamond)));
        Assert.Equal(arrives, ProfileChange.OfNickname.IsUsedToday);
    }

    [Fact]
    public void A_change_is_paid_even_if_the_game_is_killed_before_the_answer()
    {
        Press("profileButton");
        Rename("First");
        GameManager.GrantDiamond(40_000, DiaGainSource.Etc);
        Network.ForcedFault = NetworkFault.AnswerLost;

        // Called directly because Submit would wait two seconds; here the kill must come while the
        // change is still open.
        Nickname.Change("Second", accepted: () => { });
        Game.Frames();
        Kill();

        Assert.Equal(("Second", 25_000), (Data.nickname.Value, Items.Amount(MoneyVisualType.Diamond)));
    }

    /// <summary>
    /// Four Hangul syllables fill the room of eight Latin letters, yet the minimum counts signs:
    /// one syllable is too short where two are enough.
    /// </summary>
    [Theory]
    [InlineData("가나다라마", "가나다라", null)]
    [InlineData("abcdef😀", "abcdef", null)]
    [InlineData("가나", "가나", null)]
    [InlineData("가", "가", "NicknameFailMin")]
    [InlineData(" \t", "", "NicknameFailMin")]
    [InlineData("aㄱ", "aㄱ", "NicknameFailCharKR")]
    [InlineData("5h1tty", "5h1tty", "NicknameFailBad")]
    [InlineData("<b>Bob", "<b>Bob", "NicknameFailUnicord")]
    public void A_typed_name_is_cut_and_checked(string typed, string kept, string? refusal)
    {
        // The rule on Korean signs applies to region 1, so the other cases run elsewhere, where it
        // cannot hide the refusal they expect.
        Identity.Ins.Region = refusal == "NicknameFailCharKR" ? 1 : 5;
        QVGameSetting.Ins.i_nickname_min = 2;

        Assert.Equal(kept, Nickname.Typed(typed));
        Assert.Equal(refusal == null ? null : Texts.Format(refusal, 2), Nickname.WhyRefused(kept));
    }

    [Fact]
    public void The_best_battle_power_outlasts_a_fall()
    {
        SetAttackUpgrades(500);
        var best = Data.powerPoint.Value;
        SetAttackUpgrades(0);

        Assert.True(Data.powerPoint.Value < best);
        Assert.Equal(best, Profiles.OwnBestPower);

        static void SetAttackUpgrades(int level)
        {
            Data.goldAtk.Value = level;
            // The upgrade level is written straight into the data, so the event has to be sent by
            // hand for the power to be worked out anew.
            GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);
        }
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_change_of_gender_is_paid_saved_and_ends_the_game(bool isKilled)
    {
        Data.playerGender.Value = (int)Gender.Male;
        // One diamond short of the price, so the first confirmation must change nothing. The
        // single diamond granted later makes it exactly 15,000 and leaves 0.
        GameManager.GrantDiamond(14_999, DiaGainSource.Etc);
        Press("profileButton");
        Press("genderButton");
        Press("genderPanel/confirm");
        Assert.Equal((int)Gender.Male, Data.playerGender.Value);

        GameManager.GrantDiamond(1, DiaGainSource.Etc);
        // Tap and not Press, whose extra half second would let the game go on before the kill.
        Game.Tap(Find<Box>("genderPanel/confirm"));
        if (isKilled)
        {
            Kill();
        }
        else
        {
            Game.Until(() => Game.App.IsQuitting);
            Restart();
        }
        Assert.Equal(((int)Gender.Female, 0), (Data.playerGender.Value, Items.Amount(MoneyVisualType.Diamond)));
        Assert.True(ProfileChange.OfGender.IsUsedToday);
    }

    [Fact]
    public void The_picker_equips_what_is_owned_and_takes_a_frame_off_at_the_second_press()
    {
        Zirers.GiveZirer(13, 1);
        Data.SetProfileFrameOwned(2);
        Press("profileButton");
        Press("pickerButton");

        foreach (var control in (string[])["rankSS", "Zirer13/slot", "equipButton", "frameTab"])
            Press(control);
        // Only frame 2 was given, so equipping frame 1 must leave the key at 0, which stands for
        // no frame. The portrait key is 1000 plus the number, 1013 for 13.
        Press("ProfileFrame1/slot");
        Press("equipButton");
        Assert.Equal((1013, 0), (Data.equippedProfileCharKey.Value, Data.equippedProfileFrameKey.Value));
        Press("ProfileFrame2/slot");
        Press("equipButton");
        Press("equipButton");
        Assert.Equal(ProfileFrameData.Get(2)!.Sprite, Find<Image>("profileButton/frame").Sprite);
        Press("equipButton");
        Assert.Equal(0, Data.equippedProfileFrameKey.Value);
    }

    [Fact]
    public void Another_rank_of_portraits_starts_at_its_top_while_the_list_still_glides()
    {
        // Owning all of them makes the lists long enough to scroll.
        for (var number = 0; number < ZirerDatabase.ZirerTotalCount; number++)
            Zirers.GiveZirer(number, 1);
        Game.Open(GameScenePopupIndex.ChangeProfileCharPopup);
        Press("rankSS");
        var list = Game.Get<ChangeProfileCharPopup>().Object.InChildren<Scroll>()!;
        var middle = list.View.ScreenCentre();
        // A drag this short and fast leaves the list gliding when the next rank is chosen. That
        // glide must not carry over: a position of 1 is the top.
        Game.Drag(middle, middle + new Vector2(0, 90), 0.05f);
        Game.Tap("rankS");
        Game.Seconds(1);
        Assert.Equal(1, list.Position.Y, 0.01f);
    }

    [Fact]
    public void A_profile_outside_the_tables_is_shown_as_plain_text_and_can_be_blocked()
    {
        var sent = JsonNode.Parse(
            """
            { "NI": "<color=red>x", "PC": 2500, "PFR": 63, "VIP": 99, "JT": -4, "PO": "1e999", "WP": 4000, "CO": 900,
              "PT": 9000000000000000000, "STG": -1, "EM": [7, 180, -9] }
            """
        )!;
        var profile = QVServerAction.ParseOtherPlayerProfile(77, sent.AsObject());

        Game.Open(new ProfilePopupArgs(profile));
        Press("blockButton");

        // Three numbers were sent, and the party is filled up to nine places with -1.
        Assert.Equal([7, 180, -9, -1, -1, -1, -1, -1, -1], profile.Party);
        var name = Game.Get<PlayerName>().Object.Find("words")!.Get<Label>()!;
        // With rich text off, the tag in the name is drawn as letters and cannot colour the label.
        Assert.Equal(("<color=red>x", false), (name.Text, name.Rich));
        Assert.Null(Find<ItemCell>("equipment/gear0").Picture);
        Restart();
        // Read after a restart, so the block must have been saved with the number and the name.
        Assert.Equal([new BlockUserData(77, "<color=red>x")], BlockList.Ins.BlockedUsers);
    }

    [Fact]
    public void The_own_profile_leads_to_the_shops_VIP_page()
    {
        Game.Open(GameScenePopupIndex.ProfilePopup);
        Press("vip/openButton");
        Game.Seconds(1);
        Assert.IsType<VIPTab>(Game.Get<ShopPopup>().Object.Find("rail")!.Get<UITabGroup>()!.Current!.TabType);
    }

    private void Rename(string name)
    {
        // Lets an earlier message finish closing. The profile popup must already be open.
        Game.Seconds(0.5f);
        Press("renameButton");
        Submit(name);
    }

    /// <summary>
    /// Leaves any message that follows on the screen; the caller sends Enter before going on.
    /// </summary>
    private void Submit(string name)
    {
        Press("nicknamePanel/input");
        Game.Type(name);
        Press("nicknamePanel/confirm");
        Game.Seconds(2);
    }
}
