using System.Numerics;
using Game.Battle;
using Xunit;

namespace Game.Tests.Battle;

public sealed class HomingTests
{
    private const float LongFrameSeconds = 0.1f;

    // From above its target the arrow circles it, so a straight line between two frames would cut the curve.
    [Theory, InlineData(0.9f), InlineData(1.2f)]
    public void A_curving_arrow_hits_at_the_same_moment_in_long_frames(float height) =>
        Assert.Equal(SecondsToHit(height, 1 / 144f), SecondsToHit(height, LongFrameSeconds), LongFrameSeconds);

    private static float SecondsToHit(float height, float step)
    {
        using var arena = new Arena();
        var target = Arena.Place(2);
        var from = target.AimPoint + new Vector2(0, height);
        AttackSystem.Instance.Fire(BowArrows.Power(Weapon_type.Magic_bow), from, target);
        var seconds = arena.AwaitLastArrow(step);
        Assert.True(Arena.DamageOf(target) > 0);
        return seconds;
    }
}
