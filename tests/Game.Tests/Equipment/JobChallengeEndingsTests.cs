/*
 * Plays a job challenge to each listed ending through Play of the base class and checks that the
 * job tier rises by exactly one on the winning endings and stays on the others.
 */
using Game.Battle;
using Game.Tests.Battle;
using Xunit;

namespace Game.Tests;

public sealed class JobChallengeEndingsTests : EndingsTestBase
{
    [Theory]
    [InlineData(Ending.Win, true)]
    [InlineData(Ending.WinAndLeave, true)]
    [InlineData(Ending.WinAndClose, true)]
    [InlineData(Ending.CastleFalls, false)]
    [InlineData(Ending.GiveUp, false)]
    [InlineData(Ending.GameClosed, false)]
    public void A_trial_promotes_once_when_its_last_boss_falls(Ending ending, bool isWon)
    {
        // Read before the run, since a win changes Jobs.Tier itself.
        var tier = Jobs.Tier;

        Play(() => Stage.Enter(new JobChallenge()), ending);

        Assert.Equal(isWon ? tier + 1 : tier, Jobs.Tier);
    }
}
