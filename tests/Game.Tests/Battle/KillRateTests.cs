/*
 * Checks how kills per minute are measured over 500 kills, stored with their stage, and estimated
 * for stages not yet measured. Farm supplies time and kills, StageEvent.Ready announces a stage,
 * and Saved reads the stored pair. A formation change or a new stage sets the stored stage to -1
 * but keeps the rate as an estimate. Each test has its own arena, which Dispose ends.
 */
using Game.Battle;
using Xunit;

namespace Game.Tests.Battle;

public sealed class KillRateTests : IDisposable
{
    private readonly Arena arena = new();

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;
    /// <summary>
    /// A stage of -1 means that the rate has not been measured for the present stage and formation;
    /// a fresh player has (-1, 100).
    /// </summary>
    private static (int Stage, int Rate) Saved => (Data.killCountMeasuredStage.Value, Data.killCountStage.Value);

    public void Dispose() => arena.Dispose();

    /// <summary>
    /// The rate is 500 kills x 60 / seconds, rounded: 200 seconds give 150, 201 give 149 and 180
    /// give 167. The sweep opens only in the first row; stage 899, level 0 or a rate of 149 each
    /// keep it shut.
    /// </summary>
    [Theory]
    [InlineData(900, 1, 200, 150, true), InlineData(900, 1, 201, 149, false)]
    [InlineData(899, 1, 60, 500, false), InlineData(900, 0, 180, 167, false), InlineData(900, 0, 60, 500, false)]
    public void A_fast_rate_on_a_late_stage_opens_the_sweep(int stage, int level, float seconds, int rate, bool opens)
    {
        (Data.nowStage.Value, Data.fightingLevel.Value) = (stage, level);
        GlobalEventModule.EmitEvent(StageEvent.Ready);
        Farm(seconds, 500);
        Assert.Equal(((stage, rate), opens), (Saved, Fighting.HasSweepKillRate));
    }

    [Fact]
    public void A_rate_holds_until_a_new_formation_or_stage_has_been_measured()
    {
        // One kill short of 500, so nothing is stored yet, and Ready on the same stage does not
        // discard the count. The single kill below completes it: 500 kills in 2 + 8 + 10 seconds
        // are 1500 a minute.
        Farm(8, 499);
        GlobalEventModule.EmitEvent(StageEvent.Ready);
        Assert.Equal((-1, 100), Saved);
        Farm(10, 1);
        var measured = Saved;
        Assert.InRange(measured.Rate, 1490, 1510); // with the arena's first two seconds
        GlobalEventModule.EmitEvent(StageEvent.Ready);
        // This would be a far higher rate, but a stage already measured is not measured again.
        Farm(1, 500);
        Assert.Equal(measured, Saved);

        StageManager.NotifyFormationChanged();
        Assert.Equal((-1, measured.Rate), Saved);
        Farm(30, 500);
        Assert.Equal((0, 1000), Saved);

        Data.nowStage.Value = 1;
        GlobalEventModule.EmitEvent(StageEvent.Ready);
        Assert.Equal((-1, 1000), Saved);
    }

    [Fact]
    public void A_formation_that_ends_a_challenge_is_measured_anew()
    {
        Farm(30, 500);
        Data.nowQuestNum.Value = 59;
        StageManager.Instance.ForceChallengeMode();
        Assert.True(StageManager.Instance.ConfirmStageCancel(() => { }));
        // Asking to leave only opens the popup; the measurement stays valid until OK is clicked
        // and the stage is idle again.
        Assert.NotEqual(-1, Saved.Stage);

        arena.Game.Get<UIPopUp>().CLICK_OK();
        arena.Game.Until(() => StageManager.Instance.stageType == Stage_type.Idle);

        Assert.Equal(-1, Saved.Stage);
    }

    [Fact]
    public void Kills_in_a_challenge_are_not_measured()
    {
        StageManager.Instance.ForceChallengeMode();
        Farm(2, 500);
        Assert.Equal((-1, 100), Saved);
    }

    /// <param name="measured">"97:150" is 150 kills a minute on stage 97.</param>
    [Theory]
    [InlineData("97:150", 97, 150), InlineData("97:150", 20, 150), InlineData("97:150", 130, 150)]
    [InlineData("97:150 20:400", 40, 400), InlineData("97:150 20:400", 97, 165), InlineData("97:150 20:400", 98, 165)]
    [InlineData("97:150 77:180 57:250 37:300 17:400", 97, 165), InlineData("97:400 20:150", 97, 150)]
    [InlineData("20:400", 97, 400)] // nothing is known of the hard stages
    [InlineData("457:300", 459, 200), InlineData("459:60", 449, 60), InlineData("457:300 459:60 400:350", 460, 330)] // a boss
    public void An_easy_stages_rate_does_not_reach_the_hardest(string measured, int now, int rate)
    {
        // The pairs are saved in the order written, so the last is the newest. After "97:150
        // 20:400" stage 40 takes 400, but stage 97 only 165, its own 150 raised by a tenth.
        foreach (var pair in measured.Split(' '))
            KillRate.Save(int.Parse(pair.Split(':')[0]), int.Parse(pair.Split(':')[1]));
        Stages.MoveTo(now);
        StageManager.NotifyFormationChanged();
        Assert.Equal((-1, rate), (Data.killCountMeasuredStage.Value, KillRate.Now));
    }

    [Theory, InlineData(97, 97, 165), InlineData(97, -1, 400), InlineData(459, -1, 266)]
    public void What_an_earlier_version_has_measured_counts_where_it_says(int now, int stage, int rateAfterEasyStage)
    {
        (Data.nowStage.Value, Data.killCountMeasuredStage.Value, Data.killCountStage.Value) = (now, stage, 150);
        // Begin takes up the stored values, so they must be set before it. A rate known to be from
        // stage 97 limits the later 400 to 165; with -1 it limits nothing.
        new KillMeasureStarter().Begin(StageManager.Instance.Object);
        Assert.Equal(150, KillRate.Now);
        KillRate.Save(20, 400);
        Assert.Equal(rateAfterEasyStage, KillRate.Now);
    }

    private void Farm(float seconds, int kills)
    {
        // All frames but one pass first, then the kills are added and the last frame notices them,
        // so the measured time is the full span: 8 seconds are 79 frames and 1.
        arena.Game.Frames((int)MathF.Round(seconds * 10) - 1, 0.1f);
        Data.allKillCount.Value += kills;
        arena.Game.Frames(1, 0.1f);
    }
}
