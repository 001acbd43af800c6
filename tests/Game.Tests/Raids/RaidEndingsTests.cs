using Game.Battle;
using Game.Tests.Battle;
using Xunit;

namespace Game.Tests;

/// <summary>A raid cannot be won and takes no key. What its endings record is played on a server.</summary>
public sealed class RaidEndingsTests : EndingsTestBase
{
    [Theory]
    [InlineData(Ending.Clock, true)]
    [InlineData(Ending.CastleFalls, true)]
    [InlineData(Ending.GiveUp, false)]
    [InlineData(Ending.GameClosed, false)]
    public void The_trials_limit_and_the_wide_view_end_with_the_raid(Ending ending, bool showsResult)
    {
        const int TradesSpeedForDamage = 107;
        ZirerParty.Instance.ChangeEquipZirer(TradesSpeedForDamage, place: 0);
        var bonus = Bonus();

        Play(EnterTrial, ending);

        Assert.Equal(bonus, Bonus(), 6);
        Assert.Equal(showsResult, PopupManager.Instance.GetCurrentPopup()?.Name == "RaidResultPopup");
        Assert.True(PopupButtonController.Instance.IsLive);
        if (!showsResult)
            return;
        Game.Tap("doneButton");
        Game.Until(() => PopupManager.Instance.GetCurrentPopup()?.Name == "TrialRaidPopup");

        void EnterTrial()
        {
            Stage.Enter(new RaidBattle(new RaidRun(RaidMode.Trial, Boss: 5, Season: 0)));
            Game.Until(() => StatManager.Instance.Stats.IsLimited);
            Game.Frames();
            Assert.True(Bonus() < bonus);
        }

        static double Bonus() => StatManager.Instance.Stats.GetStat(StatString.CriticalD).PassiveFlat.Sum;
    }

    [Theory]
    [InlineData(Sp_stage_type.Bounty, "DungeonResultPopup")]
    [InlineData(Sp_stage_type.Conquest, null)]
    [InlineData(Sp_stage_type.JobChallenge, null)]
    public void The_result_of_a_battle_that_is_left_for_a_raid_waits_for_its_end(Sp_stage_type left, string? result)
    {
        Stage.Enter(
            left switch
            {
                Sp_stage_type.Bounty => new BountyBattle(),
                Sp_stage_type.Conquest => new ConquestBattle(Conquest.Nodes[^1]),
                _ => new JobChallenge(),
            }
        );
        Game.Until(() => !Stage.IsFading && Monsters.Living.Count > 0, limit: 20);
        Stage.Enter(new RaidBattle(new RaidRun(RaidMode.World, Boss: 0, Season: 0)));
        Game.Seconds(1);

        Assert.False(PopupManager.IsAnyOpen);
        Stage.GiveUp();
        Game.Seconds(1);
        Assert.Equal(result, PopupManager.Instance.GetCurrentPopup()?.Name);
    }
}
