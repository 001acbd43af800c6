/*
 * Checks the ranking boards, the profiles behind their rows and the daily stage reward against a
 * running server. Rankings keeps a list of rows for each board, and a new load replaces that list.
 * The tests therefore compare the list objects to tell a new load from one held back by the
 * cooldown.
 */
using Engine;
using Game.Screens;
using GameServer;
using Protocol;
using Xunit;

namespace Game.Tests.Social;

public sealed class RankingTests : OnlineTestBase
{
    [Fact]
    public void Real_players_see_each_other_on_the_board_and_in_their_profiles()
    {
        // Without the server's rivals only the two players stand on the board, which makes the
        // ranks certain.
        Server.Server.Get<Config>().Set("server_rivals", "0");
        Data.clearStage.Value = 76;
        Data.playerGender.Value = (int)Gender.Female;
        Data.weapon.Value = 2005;
        Data.zirerPreset.Value = 2;
        Data.zirerSlotB[8].Value = 7;
        Zirers.GiveZirer(7, 1);
        VipTier.Of(5).Grant();
        Save();
        var first = Profiles.Own;
        // Another device means another player, while the server keeps what the first one saved.
        Restart(device: "second");
        Data.clearStage.Value = 3;
        Save();
        Data.clearStage.Value = 8; // the server learns of it with the next save

        Game.Open(GameScenePopupIndex.RankingPopup);

        // Stages count from 0 with fifty to a chapter: 76 = 50 + 26, so chapter 2, stage 27.
        Assert.Equal("Stage 2-27", Find<Label>("step0/value").Text);
        Assert.Equal("Rank 2", Find<Label>("ownRank").Text);
        // The player's own line must show the saved stage 3 like the row, and not the 8 known only
        // to this client.
        Assert.Equal(Find<Label>("step1/value").Text, Find<Label>("ownValue").Text);
        ProfileData? seen = null;
        Profiles.Instance.Run(async ct => seen = await Client.user_profile_show_doing(first.UserNum, ct));
        Game.Until(() => seen != null);
        Assert.Equal(first.Party, seen!.Party);
        // Record equality compares the party by reference, so it is checked item by item above and
        // then put in as the same object. The play time moves on and is left out too.
        Assert.Equal(first with { Party = seen.Party, PlayTimeSec = seen.PlayTimeSec }, seen);
        Press("step0/openProfile");
        Assert.Equal(first.Nickname, Game.Get<ProfilePopup>().Object.Find("words")!.Get<Label>()!.Text);
        Assert.Equal("Platinum", Find<Label>("vip/value").Text);
    }

    [Fact]
    public void Each_tab_shows_its_own_board_and_asks_again_only_after_the_cooldown()
    {
        Game.Open(GameScenePopupIndex.RankingPopup);
        var stages = Rankings.Instance.RowsOf(Board.Stage);
        // Ends on tab 0, the stage board again, still within its cooldown.
        for (var tab = 6; tab >= 0; tab--)
            Game.Tap($"rail/tab{tab}");
        Game.Seconds(0.5f);

        Assert.Same(stages, Rankings.Instance.RowsOf(Board.Stage));
        Assert.Equal(Stages.Title((int)stages[0].Result), Find<Label>("step0/value").Text);
        Assert.Equal(7, Boards.All.Count(board => Rankings.Instance.RowsOf(board).Count == 100));
        Assert.InRange(Rankings.Instance.RowsOf(RaidMode.World.Board)[0].Result, 10, 20); // a logarithm

        // Four frames of 0.26 seconds for each second of cooldown make 1.04 times its length, just
        // past the end.
        Game.Frames(QVGameSetting.Ins.i_ranking_refresh_sec * 4, step: 0.26f);
        Rankings.Instance.Refresh(Board.Stage);
        Game.Until(() => Rankings.Instance.RowsOf(Board.Stage) != stages);
    }

    [Fact]
    public void Rivals_carry_only_what_the_game_has_and_where_it_belongs()
    {
        foreach (var rival in Server.Server.Get<Rivals>().All.Select(rival => rival.ProfileOn(day: 800)))
        {
            Assert.NotNull(Profiles.GetMiniProfileSprite(rival.Portrait, (Gender)rival.Gender));
            // The thousands hold the bow type plus one and the rest its number: 2005 is type 1,
            // number 5.
            Assert.NotNull(ArrowData.Bow((Weapon_type)(rival.Bow / 1000 - 1), rival.Bow % 1000));
            Assert.NotNull(ArrowData.CastlePart(Parts_type.Core, rival.Core));
            // Places 0 to 4 must hold ranged fighters, and the places from 5 on melee ones.
            Assert.All(rival.Party, (number, slot) => Assert.Equal(slot >= 5, ZirerDatabase.IsMeleeZirer(number)));
        }
    }

    [Fact]
    public void A_failed_load_is_told_and_starts_no_cooldown()
    {
        Server.Close();
        Game.Open(GameScenePopupIndex.RankingPopup);
        Game.Until(() => !Rankings.Instance.IsLoading(Board.Stage), 60);
        Assert.Equal(Texts.Get("ServerConnectionFailed"), Find<Label>("emptyNote").Text);
        Server.Open();

        // Asked right after the failure; a cooldown started by it would hold this load back and
        // the wait below would run out.
        Rankings.Instance.Refresh(Board.Stage);

        Game.Until(() => Rankings.Instance.RowsOf(Board.Stage).Count > 0);
    }

    /// <summary>
    /// Brackets are decided by the best stage cleared: 24 still pays 100 diamonds, 25 already 200.
    /// With nothing cleared, -1, nothing is paid.
    /// </summary>
    [Theory]
    [InlineData(-1, 0, 0), InlineData(24, 100, 10), InlineData(25, 200, 10), InlineData(500, 5250, 105)]
    [InlineData(1499, 10_000, 300), InlineData(1950, 11_900, 300), InlineData(2499, 12_000, 400)]
    public void The_daily_reward_pays_the_bracket_of_the_best_stage_once(int stage, int diamonds, int tickets)
    {
        Game.Open(GameScenePopupIndex.RankingPopup);
        // Set after the popup has opened, so the reward has to be worked out from the data at the
        // time of the claim.
        Data.clearStage.Value = stage;

        Press("rewardButton");
        Press("rewardWindow/claim");

        Assert.Empty(StageRankRewards.Claim());
        Assert.Equal(
            (diamonds, tickets),
            (Items.Amount(MoneyVisualType.Diamond), Items.Amount(MoneyVisualType.ZirerSummonTicket))
        );
    }
}
