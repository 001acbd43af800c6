/*
 * Follows a player's identity and progress through logins: as a guest, with a linked service, on
 * several devices, from copied data folders and across lost answers. A test usually plays one
 * game, saves or quits, and starts another whose login must bring the right state. The static Ins
 * members belong to the game that is current, so the order in which games are started, used and
 * disposed matters. SignIn brings a device through the title screen with a service, while Save and
 * Check drive the two requests that carry progress and news between client and server.
 */
using Engine;
using Game.Boot;
using Xunit;

namespace Game.Tests.Server;

public sealed class LoginTests : IDisposable
{
    private readonly TestServer testServer = new();

    public void Dispose() => testServer.Dispose();

    [Fact]
    public void A_guests_progress_from_before_the_first_login_comes_along()
    {
        using var game = testServer.Play();
        DB_PlayerGameData.Ins.gold.Value = 77;
        // Before the login the client has no region yet and sends -1 in its place.
        Assert.False(QVServerAction.Ins.bLogined);
        Assert.Equal("-1", (string?)QVServerAction.Ins.MakeSendingJsonClass("game_start_check", "")["sr"]);

        var client = TestServer.LogIn(game);

        // The first login also makes the first save, which is why the version is 1.
        Assert.Equal((77, 1), (DB_PlayerGameData.Ins.gold.Value, DB_Pref.GetPref("saveVer", 0)));
        Assert.Equal(
            ("Europe", "EU-1"),
            (ServerRegion.GetServerRegionName(client.iServerRegion), ServerRegion.GetServerDisplayName())
        );
        Assert.Equal(
            ("2026-01-12", 1),
            (QVGameSetting.Ins.GetSummonZirerTime(0, 1)[..10], QVGameSetting.Ins.i_guild_open)
        );
    }

    [Fact]
    public void A_lost_save_file_comes_back_from_the_server()
    {
        using (var game = testServer.Play())
        {
            TestServer.LogIn(game);
            DB_PlayerGameData.Ins.gold.Value = 41;
            Save(game);
        }
        // The options file stays, and with it the guest's id, so the login still reaches the same
        // account.
        DeleteProgressOnDevice();

        using var again = testServer.Play();
        TestServer.LogIn(again);

        Assert.Equal(41, DB_PlayerGameData.Ins.gold.Value);
    }

    [Fact]
    public void A_lost_options_file_does_not_lose_the_guest()
    {
        string guest;
        using (var game = testServer.Play())
        {
            guest = TestServer.LogIn(game).UID_GS;
        }
        File.Delete(Path.Combine(testServer.FolderOf("device"), "options.json"));

        using var again = testServer.Play();

        // Both ids are compared before any login, so they must have been restored from what is
        // left on the device.
        Assert.Equal((guest, "device"), (Identity.Ins.UserId, Prefs.Get("DEVICE_ID", "")));
    }

    [Fact]
    public void A_linked_service_opens_the_account_elsewhere_and_the_first_device_is_told_so()
    {
        using var first = testServer.Play("first");
        var guest = TestServer.LogIn(first);
        DB_PlayerGameData.Ins.powerPoint.Value = 1.5e100;
        guest.firebase_auth_login_google_doing(LoginType.Google, testServer.Token("alice"));
        Save(first);

        using var second = SignIn("second", "alice");
        var client = QVServerAction.Ins;

        Assert.Equal((1.5e100, guest.UN), (DB_PlayerGameData.Ins.powerPoint.Value, client.UN));
        // Reading App matters for its effect: it makes the first game the current one again, so
        // that the static members below speak of it and not of the second.
        _ = first.App;
        guest.game_main_check_all_doing(QVGameSetting.GMCK_JUST_DOING);
        first.Frames(3);
        Assert.Contains("multiple log-ins", Steps.Messages()[^1]);
        // A time scale near zero shows that the displaced game stands still.
        Assert.InRange(Time.Scale, 0, 0.001f);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Of_two_copies_of_a_data_folder_one_plays_and_neither_overwrites_the_others_progress(bool isInUse)
    {
        using (var before = testServer.Play("folder"))
            TestServer.LogIn(before);
        // This copy is older than the 5000 gold earned next, so its login has to fetch them from
        // the server. In the other case the copy is renewed while the first game runs and already
        // holds them.
        testServer.CopyDevice("folder", "copy");

        using (var first = testServer.Play("folder"))
        {
            TestServer.LogIn(first);
            Earn(first, 5000);
            if (isInUse)
            {
                SaveFile.Values.Flush();
                testServer.CopyDevice("folder", "copy");
            }
            // The copied folder comes with the same device id, so the server can't tell the two
            // games apart by it.
            using var second = testServer.Play("copy", id: "folder");
            TestServer.LogIn(second);
            Earn(second, 300);

            _ = first.App;
            Earn(first, 20);
            Earn(first, 20); // as many saves as the other has made
            Assert.Contains("multiple log-ins", Steps.Messages()[^1]);
        }
        using var again = testServer.Play("folder");
        TestServer.LogIn(again);
        // 5000 from the first game and 300 from the second. The 40 that the first earned after it
        // was displaced must not replace them.
        Assert.Equal(5300, DB_PlayerGameData.Ins.gold.Value);

        static void Earn(TestGame game, int gold)
        {
            DB_PlayerGameData.Ins.gold.Value += gold;
            Save(game);
        }
    }

    [Fact]
    public void A_login_that_comes_after_its_game_was_closed_does_not_end_the_next_one()
    {
        string guest;
        using (var before = testServer.Play())
            guest = TestServer.LogIn(before).UID_GS;
        var network = new FaultyNetwork(seed: 1);
        using (var closed = testServer.ShowTitle("device", network: network))
        {
            // The first settings have to arrive undisturbed; only the login after them is held
            // back.
            closed.Until(() => QVServerAction.Ins.isCompleteFirstSetting);
            network.ForcedFault = NetworkFault.Delayed;
            QVServerAction.Ins.SignInAsGuest(guest);
            // For the client this login has failed, but its request is kept and reaches the server
            // later.
            closed.Until(() => !QVServerAction.Ins.IsLoggingIn);
        }
        using var game = testServer.Play();
        TestServer.LogIn(game);

        // The old request arrives while the new game is logged in. If it took the login over, the
        // save below would be refused and a message would appear.
        network.DeliverLate();
        DB_PlayerGameData.Ins.gold.Value = 41;
        Save(game);

        Assert.Empty(Steps.Messages());
        Assert.Equal(41, testServer.Saved(guest, "device", data => data.gold.Value));
    }

    [Fact]
    public void A_copy_that_never_heard_of_another_game_does_not_overwrite_its_progress()
    {
        using (var first = testServer.Play("folder"))
        {
            TestServer.LogIn(first);
            SaveFile.Values.Flush();
            testServer.CopyDevice("folder", "copy");
            // With the server closed the five saves go nowhere, yet the device has tried more
            // often than the other copy will. The number of attempts must not make its gold of 1
            // look newer than the 2 that was really saved.
            testServer.Close();
            DB_PlayerGameData.Ins.gold.Value = 1;
            for (var i = 0; i < 5; i++)
                Save(first);
        }
        testServer.Open();
        using (var second = testServer.Play("copy", id: "folder"))
        {
            TestServer.LogIn(second);
            DB_PlayerGameData.Ins.gold.Value = 2;
            Save(second);
        }

        using var again = testServer.Play("folder");
        TestServer.LogIn(again);

        Assert.Equal(2, DB_PlayerGameData.Ins.gold.Value);
    }

    [Fact]
    public void Another_devices_progress_is_newer_however_often_this_one_tried_to_save()
    {
        using (var first = testServer.Play("first"))
        {
            var client = TestServer.LogIn(first);
            client.firebase_auth_login_google_doing(LoginType.Google, testServer.Token("alice"));
            // The link has to be confirmed before the server closes, or the second device would
            // find no account under this name.
            first.Until(() => client.LoginType == LoginType.Google);
            testServer.Close();
            DB_PlayerGameData.Ins.gold.Value = 1;
            for (var i = 0; i < 5; i++)
            {
                Save(first);
            }
            testServer.Open();
        }
        using (var second = SignIn("second", "alice"))
        {
            DB_PlayerGameData.Ins.gold.Value = 2;
            Save(second);
        }

        using var again = testServer.Play("first");
        TestServer.LogIn(again);

        Assert.Equal(2, DB_PlayerGameData.Ins.gold.Value);
    }

    [Fact]
    public void Whoever_closes_the_window_goes_on_from_there_at_another_device()
    {
        using (var first = SignIn("first", "alice"))
        {
            DB_PlayerGameData.Ins.gold.Value = 5;
            // No save is requested here: quitting has to send the 5 gold itself before the game
            // ends.
            QVServerAction.Ins.SaveAndQuit();
            first.Until(() => first.App.IsQuitting);
        }
        using var second = SignIn("second", "alice");
        Assert.Equal(5, DB_PlayerGameData.Ins.gold.Value);
    }

    [Fact]
    public void What_the_player_has_chosen_and_scored_comes_along_to_another_device()
    {
        using (var first = SignIn("first", "alice"))
        {
            var data = DB_PlayerGameData.Ins;
            // The check comes before playing so that the day and week are settled first and don't
            // reset the points afterwards.
            Check(first);
            PlayGoblinRush();
            data.goblinRushDay.Value = 0; // as after an update
            // With the day set to 0 the check must not take the week for a new one and wipe what
            // was just scored.
            Check(first);
            (data.onAutoSkill.Value, data.nextTryPower.Value) = (1, 5e9);
            QVServerAction.Ins.SaveAndQuit();
            first.Until(() => first.App.IsQuitting);
        }
        using var second = SignIn("second", "alice");
        var loaded = DB_PlayerGameData.Ins;
        // One of three free attempts is used, 17,000 points are scored and the first tier is
        // claimed.
        Assert.Equal((2, 17_000, true), GoblinRush);
        Assert.Equal((1, 5e9), (loaded.onAutoSkill.Value, loaded.nextTryPower.Value));
    }

    [Fact]
    public void The_players_blocked_by_an_account_come_back_with_their_names()
    {
        ProfileData blocked;
        using (var other = testServer.Play("other"))
        {
            TestServer.LogIn(other);
            // Own speaks of the game that is current, so the profile is read before the other game
            // is disposed.
            blocked = Profiles.Own;
        }
        using (var game = testServer.Play())
        {
            TestServer.LogIn(game);
            BlockList.Ins.AddBlockUser(blocked.UserNum, blocked.Nickname);
            Save(game);
        }
        // The list on the device is gone, so the name shown in the chat can only come from the
        // account.
        DeleteProgressOnDevice();

        using var again = testServer.Play();
        TestServer.LogIn(again);
        again.Open(GameScenePopupIndex.ChatPopup);
        again.TapEach("blacklistButton");
        again.Frames(3);
        Assert.Equal(blocked.Nickname, again.Get<Label>("blockedName").Text);
        Assert.Equal([new BlockUserData(blocked.UserNum, blocked.Nickname)], BlockList.Ins.BlockedUsers);
    }

    /// <param name="earlier">The device's list after an earlier version has been used there.</param>
    /// <param name="other">Whom another device has blocked meanwhile, instead of 7 and 8.</param>
    [Theory]
    [InlineData(new[] { 7, 8, 12 }, null, new[] { 7, 8, 12 })]
    [InlineData(new[] { 8 }, null, new[] { 8 })]
    [InlineData(new[] { 7, 8, 12 }, new[] { 8, 9 }, new[] { 8, 12, 9 })]
    [InlineData(new[] { 7, 12 }, new[] { 8, 9 }, new[] { 12, 9 })]
    public void An_earlier_version_and_another_device_block_and_unblock_beside_each_other(
        int[] earlier,
        int[]? other,
        int[] blocked
    )
    {
        using (var first = SignIn("first", "alice"))
        {
            // 7 and 8 are the last state both sides share, and each side's changes are measured
            // against it. If the device then has 7, 8, 12 and the other 8, 9, the device has added
            // 12 while the other has dropped 7 and added 9, which leaves 8, 12, 9.
            Block(7, 8);
            Save(first);
            var users = earlier.Select(user => $$"""{"UserNum":{{user}},"NickName":"Odo"}""");
            // The list is written straight to the save file, past the BlockList, so nothing
            // records it as a change by this version.
            SaveFile.Values.Set("CHAT_BLOCKED_USERS", $$"""{"Users":[{{string.Join(',', users)}}]}""");
        }
        if (other != null)
        {
            using var second = SignIn("second", "alice");
            BlockList.Ins.BlockedUsers.ToList().ForEach(user => BlockList.Ins.RemoveBlockUser(user.UserNum));
            Block(other);
            Save(second);
        }
        using var again = SignIn("first", "alice");
        Assert.Equal(blocked, BlockList.Ins.BlockedUsers.Select(user => user.UserNum));

        static void Block(params int[] users) =>
            Array.ForEach(users, user => Assert.True(BlockList.Ins.AddBlockUser(user, "Ada")));
    }

    [Fact]
    public void A_longer_list_of_blocked_players_than_an_account_holds_stays_whole_on_its_device()
    {
        using (SignIn("first", "alice"))
        {
            // 35 players are more than the 30 an account holds. Saving and loading again must not
            // cut the device's list down to what the account could take.
            var users = Enumerable.Range(1, 35).Select(user => $$"""{"UserNum":{{user}},"NickName":"Odo"}""");
            SaveFile.Values.Set("CHAT_BLOCKED_USERS", $$"""{"Users":[{{string.Join(',', users)}}]}""");
        }
        using (var second = SignIn("first", "alice"))
            Save(second);
        using var third = SignIn("first", "alice");
        Assert.Equal(35, BlockList.Ins.BlockedUsers.Count);
    }

    [Fact]
    public void A_full_list_of_blocked_players_takes_in_nobody_whom_a_friend_has_blocked_on_the_device()
    {
        // This entry stays on the first device, where it belongs to alice and not to ben.
        using (SignIn("first", "alice"))
            BlockList.Ins.AddBlockUser(99, "Odo");
        var full = Enumerable.Range(1, 30).ToArray(); // as many as an account holds
        using (var second = SignIn("second", "ben"))
        {
            // The limit is set to 30 so that the client accepts the whole list.
            QVGameSetting.Ins.i_chat_ignore_max = full.Length;
            Assert.All(full, user => BlockList.Ins.AddBlockUser(user, "Ada"));
            Save(second);
        }
        using var friend = SignIn("first", "ben");
        // Ben's list is full, so if 99 were mixed in on this device, one of his own entries would
        // have no room.
        Assert.Equal(full, BlockList.Ins.BlockedUsers.Select(user => user.UserNum));
    }

    /// <param name="today">The account's scores are from day 5, and day 7 begins a week.</param>
    [Theory]
    [InlineData(6, true, 3000, 0b111)]
    [InlineData(6, false, 3000, 0b001)]
    [InlineData(7, true, 2000, 0b110)]
    public void What_an_earlier_version_has_scored_and_claimed_here_joins_the_accounts_own(
        int today,
        bool isFirstLogin,
        int score,
        int claims
    )
    {
        using var game = new TestGame();
        var data = DB_PlayerGameData.Ins;
        (data.goblinRushWeeklyScore.Value, data.goblinRushRewardBit.Value) = (2000, 0b110);
        data.goblinRushBestScore.Value = 1500;
        // A stored last run means that this version has been here before. Then the account's
        // values replace the device's instead of being joined with them.
        if (!isFirstLogin)
            DB_Pref.SetPref(QVServerAction.LastRunKey, "any");

        // On day 6 a first login takes the higher score, 3000, and joins the claims: 110 and 001
        // give 111. On day 7 the account's scores belong to the week before and are dropped, so
        // the device's 2000 and 110 remain.
        CloudLoad.ToDevice(
            new()
            {
                ["reDay"] = today,
                ["gRushDay"] = 5,
                ["gRushWeekScore"] = 3000,
                ["gRushRwdBit"] = 0b001,
                ["gRushBest"] = 1000,
            }
        );
        data.InitData();

        Assert.Equal((score, claims), (data.goblinRushWeeklyScore.Value, data.goblinRushRewardBit.Value));
        // The best score isn't bound to a week, so the higher of 1500 and 1000 stays in all three
        // cases.
        Assert.Equal(1500, data.goblinRushBestScore.Value);
    }

    [Theory, InlineData(12, 0), InlineData(13, 1)]
    public void A_save_from_before_automatic_skills_came_along_has_them_on_since_the_guide(int quest, int isOn)
    {
        using var game = new TestGame();
        // The save has no entry for automatic skills, so the quest decides: at 12 they are off,
        // from 13 on.
        CloudLoad.ToDevice(new() { ["gqNo"] = quest });
        Assert.Equal(isOn, DB_PlayerGameData.Ins.onAutoSkill.Value);

        // Once the player has switched them off, loading the same save again must not switch them
        // back on.
        DB_PlayerGameData.Ins.onAutoSkill.Value = 0;
        CloudLoad.ToDevice(new() { ["gqNo"] = quest });
        Assert.Equal(0, DB_PlayerGameData.Ins.onAutoSkill.Value);
    }

    [Fact]
    public void What_a_full_disk_refuses_is_on_the_server_after_quitting()
    {
        var folder = testServer.FolderOf("full");
        using (var game = new TestGame(Start))
        {
            TestServer.LogIn(game);
            SaveFile.Values.Flush();
            // With its folder moved away the game can't write its save, which stands in for a full
            // disk.
            Directory.Move(folder, folder + "-away");
            DB_PlayerGameData.Ins.gold.Value = 70_000;
            SaveFile.Values.Flush();
            game.Frames(1);
            game.Key(Key.Enter); // closes the message that the disk is full
            game.App.Close();
            game.Tap("answers/ok");
            game.Until(() => game.App.IsQuitting);
        }
        // The folder from before the failure returns, still without the 70,000 gold. The next
        // login must therefore get them from the server.
        Directory.Delete(folder, recursive: true);
        Directory.Move(folder + "-away", folder);
        using var again = new TestGame(Start);
        TestServer.LogIn(again);
        Assert.InRange(DB_PlayerGameData.Ins.gold.Value, 70_000, 80_000); // the archer goes on earning

        // Both games start with the same folder and device id, so the second one is the same
        // device to the server.
        void Start(AppOptions options)
        {
            GameStart.Prepare(options);
            options.Device = new FakeDevice { DataFolder = folder, Id = "full" };
            GameStart.Connect(options, testServer.Configure);
        }
    }

    /// <param name="isEarlier">Whether an earlier version runs there, which does not save Goblin Rush.</param>
    [Theory, InlineData(false), InlineData(true)]
    public void A_week_that_another_device_has_begun_restarts_what_is_counted_per_week(bool isEarlier)
    {
        using (var first = SignIn("first", "alice"))
        {
            Check(first);
            PlayGoblinRush();
            Save(first);
        }
        testServer.Clock.Now += TimeSpan.FromDays(7);
        using (var second = SignIn("second", "alice"))
        {
            if (isEarlier)
                (QVGameSetting.Ins.i_error_log_user_no, QVGameSetting.Ins.i_err_log_db[15]) = (
                    QVServerAction.Ins.UN,
                    0
                );
            Check(second);
            Save(second);
        }

        using var again = SignIn("first", "alice");

        // All three attempts are back and both score and claim are gone, although the first device
        // still holds last week's values.
        Assert.Equal((3, 0, false), GoblinRush);
    }

    [Fact]
    public void A_service_that_belongs_to_somebody_else_leaves_a_guest_a_guest()
    {
        // This game only creates the account that alice belongs to and is closed at once.
        using (SignIn("first", "alice")) { }
        using var game = testServer.Play("second");
        var guest = TestServer.LogIn(game);

        guest.firebase_auth_login_google_doing(LoginType.Google, testServer.Token("alice"));
        game.Until(() => Steps.Messages().Length > 0);

        Assert.Contains("already been linked", Steps.Messages()[^1]);
        // The refused link must neither change the login nor halt the game, as a displaced login
        // would.
        Assert.Equal((LoginType.Guest, 1), (guest.LoginType, Time.Scale));
    }

    [Fact]
    public void A_link_whose_answer_was_lost_is_known_after_the_next_start_also_for_a_name_given_up_before_the_terms()
    {
        using (var title = testServer.ShowTitle("device"))
        {
            title.Until(() => QVServerAction.Ins.isCompleteFirstSetting);
            QVServerAction.Ins.firebase_auth_login_google_doing(LoginType.Google, testServer.Token("alice"));
            title.Until(() => QVServerAction.Ins.HasLinkedAccount);
            // The sign-in is known to the server, but the terms were never accepted. Clearing the
            // device's values lets the next game begin as a new guest.
            SaveFile.Values.DeleteAll();
        }
        string guest;
        var network = new FaultyNetwork(seed: 1);
        using (var game = testServer.Play(configure: address => address.CreateHandler = () => network))
        {
            guest = TestServer.LogIn(game).UID_GS;
            // The server carries out the link and only its answer is lost, so the client still
            // believes it has none.
            network.ForcedFault = NetworkFault.AnswerLost;
            QVServerAction.Ins.firebase_auth_login_google_doing(LoginType.Google, testServer.Token("alice"));
            game.Frames();
            // The fault ends after the one request, so that later ones are answered again.
            network.ForcedFault = null;
            Assert.False(QVServerAction.Ins.HasLinkedAccount);
        }

        using var next = testServer.Play();
        var client = TestServer.LogIn(next);

        Assert.Equal((guest, true), (client.UID_GS, client.HasLinkedAccount));
    }

    [Fact]
    public void Nobody_gets_in_with_another_devices_guest_or_a_made_up_token()
    {
        string guest;
        using (var game = testServer.Play("mine"))
        {
            guest = TestServer.LogIn(game).UID_GS;
        }
        using var thief = testServer.ShowTitle("thief");
        var client = QVServerAction.Ins;
        var failures = 0;
        // Failures are counted so that each attempt is waited for by itself and the second can't
        // pass on the first one's failure.
        client.LoginFailed.Add(_ => failures++);
        thief.Until(() => client.isCompleteFirstSetting);

        client.SignInAsGuest(guest);
        thief.Until(() => failures == 1);
        client.firebase_auth_login_google_doing(LoginType.Google, "made up");
        thief.Until(() => failures == 2);

        Assert.False(client.bLogined);
    }

    private void DeleteProgressOnDevice()
    {
        // The pattern covers the save and its backup; options.json remains, so the device still
        // knows who it is.
        foreach (var file in Directory.GetFiles(testServer.FolderOf("device"), "QVFilePrefs*"))
            File.Delete(file);
    }

    /// <summary>Somebody who has accepted the terms comes with a sign-in service.</summary>
    private TestGame SignIn(string device, string subject)
    {
        var game = testServer.ShowTitle(device);
        var client = QVServerAction.Ins;
        var isReady = false;
        // The handlers are added before any frame runs, so no event is missed. The settings lead
        // to the service's login, a new account then passes through the terms, and a known one
        // goes straight on to ready. The caller has to dispose the game.
        client.ReadyToStart.Add(() => isReady = true);
        client.TermsNeeded.Add(client.game_start_check_register_after_terms);
        client.FirstSettingsCame.Add(() =>
            client.firebase_auth_login_google_doing(LoginType.Google, testServer.Token(subject))
        );
        game.Until(() => isReady);
        return game;
    }

    [Fact]
    public void A_new_player_reads_the_terms_before_there_is_an_account()
    {
        using var game = testServer.ShowTitle("device");
        var client = QVServerAction.Ins;
        var asks = false;
        var isReady = false;
        client.TermsNeeded.Add(() => asks = true);
        client.ReadyToStart.Add(() => isReady = true);
        game.Until(() => client.isCompleteFirstSetting);
        Assert.Equal([LoginType.Google, LoginType.Apple, LoginType.Guest], client.Title.Logins);
        client.SignInAsGuest("guest");
        game.Until(() => asks);
        // Another second shows that nothing logs the player in while the terms are unanswered.
        game.Seconds(1);
        Assert.False(client.bLogined);

        client.game_start_check_register_after_terms();
        game.Until(() => isReady);

        Assert.True(client.bLogined && DB_PlayerGameData.Ins.nickname.Value.Length > 5);
    }

    /// <summary>
    /// After PlayGoblinRush in a fresh week this gives 2, 17,000 and true; in an untouched week 3,
    /// 0 and false.
    /// </summary>
    private static (int AttemptsLeft, int Score, bool IsClaimed) GoblinRush =>
        (GoblinRushService.FreeAttemptsLeft, GoblinRushService.WeeklyScore, GoblinRushService.IsTierClaimed(0));

    private static void PlayGoblinRush()
    {
        GoblinRushService.TryConsumeFreeAttempt();
        GoblinRushService.AddPoints(17_000, 17_000);
        GoblinRushService.ClaimTier(0);
    }

    private static void Check(TestGame game)
    {
        // This polls the server for news such as a new day or week, and the frames let the client
        // act on it.
        QVServerAction.Ins.game_main_check_all_doing(QVGameSetting.GMCK_JUST_DOING);
        game.Frames(3);
    }

    private static void Save(TestGame game)
    {
        QVServerAction.Ins.account_cloud_save_doing(QVGameSetting.GMCK_DO_TOUCH, true);
        // The wait ends when the attempt is over, whether or not it succeeded, so this can also be
        // called while the server is closed.
        game.Until(() => !QVServerAction.Ins.isCloudSavingNow);
    }
}
