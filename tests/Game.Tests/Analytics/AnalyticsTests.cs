/*
 * Checks what analytics writes, by reading back the files in the test device's data folder. The
 * first two tests go through QVAnalytics and its analytics.jsonl, the last drives an AnalyticsFile
 * directly with a small size limit.
 */
using Engine;
using Xunit;

namespace Game.Tests;

public class AnalyticsTests
{
    [Fact]
    public void Progress_follows_the_given_parameters_and_the_switch_silences_all_but_crash_reports()
    {
        using var game = new TestGame();
        var data = DB_PlayerGameData.Ins;
        (data.nowQuestNum.Value, data.clearStage.Value, data.tPlaySec.Value) = (12, 340, 5000);
        QVAnalytics.Ins.LogEventWithProgress("shop_view", ("panel", "shop"));
        QVGameSetting.Ins.i_firebase_analytics_log_on = 0;
        QVGameSetting.Ins.InitGameSettingAtClient(); // the login brings the other settings
        // Sent with the switch off: only the crash report's user id may follow the event logged
        // earlier, so the file holds exactly two lines.
        QVAnalytics.Ins.ReportLogin("u1", LoginType.Guest, isNewAccount: true);
        Assert.Equal(
            [
                """{"kind":"Event","name":"shop_view","values":"""
                    + """{"panel":"shop","gq_no":12,"stg_clear":340,"t_play_sec":5000}}""",
                """{"kind":"CrashReport","name":"user_id","values":{"id":"u1"}}""",
            ],
            File.ReadAllLines(Path.Combine(game.Device.DataFolder, "analytics.jsonl"))
        );
    }

    [Fact]
    public void Consent_to_storage_alone_denies_personalisation()
    {
        using var game = new TestGame();
        new CurrentGDPR(IsGDPR: true, Purposes: "1", Vendors: "").Store();
        QVAnalytics.Ins.ApplyStoredConsent();
        var sent = File.ReadAllText(Path.Combine(game.Device.DataFolder, "analytics.jsonl"));
        Assert.Contains("""analytics_storage":true,"ad_user_data":false,"ad_personalization":false""", sent);
        Assert.Contains("""{"eea":"1","adPersonalization":"0","adUserData":"0"}""", sent);
    }

    [Fact]
    public void The_file_stays_small_and_keeps_the_newest_line()
    {
        using var game = new TestGame();
        var path = Path.Combine(game.Device.DataFolder, "small.jsonl");
        var file = new AnalyticsFile(path, maxBytes: 200);
        // NaN has no form as a JSON number, so this also shows that such a value does not stop the
        // writing.
        for (var i = 0; i < 50; i++)
            file.Send(AnalyticsKind.Event, $"event{i}", [("value", double.NaN)]);
        // The bound is looser than maxBytes, which leaves 100 bytes for a line that crosses the
        // limit; the lower bound rules out an emptied file.
        Assert.InRange(new FileInfo(path).Length, 1, 300);
        Assert.Contains("event49", File.ReadAllText(path));
    }
}
