/*
 * Damages files of the server or the device and checks that progress survives and the player hears
 * of it once. The usual path is to play and save, close what owns the file, spoil it, start again
 * and compare the gold. Gold lives on both sides, so either can restore the other's loss, whereas
 * the jewels are written to the server's database alone and show whether its backup was used.
 * RenewBackup and GoBackTo work as a pair that puts the server back to an earlier state.
 */
using Engine;
using GameServer;
using Xunit;

namespace Game.Tests.Server;

public sealed class DamagedFileTests : IDisposable
{
    private readonly TestServer testServer = new();

    private string DatabaseFile => Path.Combine(testServer.FolderOf("server"), "server.db");

    public void Dispose() => testServer.Dispose();

    [Theory]
    [InlineData("GUEST_ID")]
    [InlineData("DEVICE_ID")]
    public void A_changed_id_in_the_options_does_not_make_a_stranger(string key)
    {
        var guest = PlayAndSave(gold: 41);
        var options = Path.Combine(testServer.FolderOf("device"), "options.json");
        // This puts an x before the stored id, so the file stays readable but names somebody else.
        File.WriteAllText(options, File.ReadAllText(options).Replace($"\"{key}\":\"", $"\"{key}\":\"x"));

        using var game = testServer.Play();

        Assert.Equal((guest, "device"), (TestServer.LogIn(game).UID_GS, Prefs.Get("DEVICE_ID", "")));
        Assert.Equal(41, DB_PlayerGameData.Ins.gold.Value);
    }

    [Theory]
    [InlineData("keys.json", true)]
    [InlineData("keys.json", false)]
    [InlineData("logins.key", true)]
    [InlineData("server.db", true)]
    [InlineData("server.db", false)]
    public void A_damaged_server_file_is_set_aside_and_the_player_is_told_once(string name, bool hasBackup)
    {
        var guest = PlayAndSave(gold: 41);
        testServer.Server.Get<Database>().Write(db => db.Do($"UPDATE accounts SET jewels = 300"));
        testServer.Close();
        var file = Path.Combine(testServer.FolderOf("server"), name);
        var bytes = File.ReadAllBytes(file);
        // Everything after the first quarter is overwritten, so the file can't be read as what it
        // was.
        bytes.AsSpan(bytes.Length / 4).Fill((byte)'?');
        File.WriteAllBytes(file, bytes);
        if (!hasBackup)
            File.Delete(file + ".backup");

        // The first start after the damage must tell the player, the second must stay silent.
        foreach (var messages in (int[])[1, 0])
        {
            testServer.Open();
            using (var game = testServer.Play())
            {
                TestServer.LogIn(game);
                Assert.Equal(messages, Steps.Messages().Count(text => text.Contains("damaged")));
            }
            testServer.Close();
        }

        testServer.Open();
        testServer.ExpectLogged(name);
        Assert.True(File.Exists(file + ".damaged"));
        Assert.Equal(41, testServer.Saved(guest, "device", data => data.gold.Value));
        var jewels = testServer.Server.Get<Database>().Read(db => Account.Find(db, guest))!.Jewels;
        // Jewels are lost only if the database itself was damaged and had no backup; the gold of
        // 41 comes back even then, from the device.
        Assert.Equal(hasBackup || name != "server.db" ? 300 : 0, jewels);
    }

    [Fact]
    public void A_game_whose_login_is_gone_with_the_database_does_not_hear_that_somebody_else_plays()
    {
        PlayAndSave(gold: 41);
        // The backup is taken before the login below, so the restored server doesn't know that
        // login.
        var backup = RenewBackup();
        using var game = testServer.Play();
        var client = TestServer.LogIn(game);
        GoBackTo(backup);

        client.game_main_check_all_doing(QVGameSetting.GMCK_DO_TOUCH);
        game.Seconds(1);

        Assert.Equal([Texts.Get("CLOSE_NO_LOG_IN_INFORMATION")], Steps.Messages());
    }

    [Fact]
    public void A_game_that_plays_on_sends_again_what_the_backup_lacks()
    {
        using var game = testServer.Play();
        var client = TestServer.LogIn(game);
        var backup = RenewBackup();
        // This gold is saved after the backup was taken. The device has already sent it once and
        // must notice that the server no longer has it.
        DB_PlayerGameData.Ins.gold.Value = 41;
        Save();
        GoBackTo(backup);

        client.game_main_check_all_doing(QVGameSetting.GMCK_JUST_DOING);
        game.Seconds(1);
        Save();

        Assert.Equal(41, testServer.Saved(client.UID_GS, "device", data => data.gold.Value));

        void Save()
        {
            client.account_cloud_save_doing(QVGameSetting.GMCK_DO_TOUCH, true);
            game.Until(() => !client.isCloudSavingNow);
        }
    }

    [Fact]
    public void A_damaged_save_and_backup_are_set_aside_for_the_copy_on_the_server()
    {
        PlayAndSave(gold: 40);
        PlayAndSave(gold: 41);
        foreach (var name in (string[])["QVFilePrefs.json", "QVFilePrefs.json.bak"])
        {
            var file = Path.Combine(testServer.FolderOf("device"), name);
            var bytes = File.ReadAllBytes(file);
            // A single flipped bit leaves the length unchanged, so the damage shows only in the
            // content.
            bytes[bytes.Length / 2] ^= 1;
            File.WriteAllBytes(file, bytes);
        }

        foreach (var messages in (int[])[1, 0])
        {
            using var game = testServer.Play(scene: SceneNames.Battle);
            TestServer.LogIn(game);
            game.Seconds(1);
            Assert.Equal(messages, Steps.Messages().Count(text => text == Texts.Get("SaveSetAside")));
            Assert.Equal(41, DB_PlayerGameData.Ins.gold.Value);
            Assert.Equal("500", game.Get<Label>("diamonds/amount").Text);
        }
    }

    [Fact]
    public void A_cell_that_is_no_number_does_not_hold_up_the_save()
    {
        // Infinity can't be stored as an ordinary number, yet the gold beside it must still
        // arrive.
        var guest = PlayAndSave(gold: 41, power: double.PositiveInfinity);
        Assert.Equal(41, testServer.Saved(guest, "device", data => data.gold.Value));
    }

    private string PlayAndSave(decimal gold, double power = 1)
    {
        using var game = testServer.Play();
        // The values are set before the login, which takes them along to the account; there is no
        // explicit save.
        DB_PlayerGameData.Ins.gold.Value = gold;
        DB_PlayerGameData.Ins.diamond.Value = 500;
        DB_PlayerGameData.Ins.powerPoint.Value = power;
        return TestServer.LogIn(game).UID_GS;
    }

    private byte[] RenewBackup()
    {
        // Closing and opening renews the backup file. Its bytes are kept in memory because later
        // starts of the server may replace it.
        testServer.Close();
        testServer.Open();
        return File.ReadAllBytes(DatabaseFile + ".backup");
    }

    private void GoBackTo(byte[] backup)
    {
        testServer.Close();
        // With an unreadable database the server has to fall back to the backup, here the older
        // one. Both files are written while it is closed, and the damage it then logs is announced
        // as expected.
        File.WriteAllText(DatabaseFile, "damaged");
        File.WriteAllBytes(DatabaseFile + ".backup", backup);
        testServer.Open();
        testServer.ExpectLogged("server.db");
    }
}
