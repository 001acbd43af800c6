using System.Numerics;
using Game.Battle;
using Xunit;
using static Game.Define;

namespace Game.Tests.Battle;

public class CastleTests
{
    [Fact]
    public void A_rolling_castle_speeds_up_and_halts_before_the_nearest_monster()
    {
        using var arena = new Arena();
        var monster = Arena.Place(2);
        monster.monsterEntity.Stats.GetStat(StatString.AttackRange).Value = 1;
        var castle = Battlefield.Instance.castle;
        castle.SetMoveState(true, speed: 1);
        arena.Game.Seconds(0.5f);
        Assert.Equal(1, castle.CurrentSpeed, 0.04f);

        arena.Game.Until(() => !castle.IsMoving, limit: 6);
        var brakingDistance = 0.25f;
        var distance = Vector2.Distance(Battlefield.Instance.MoveObject.Position, monster.Object.Position);
        Assert.InRange(distance, 3.5f - brakingDistance, 3.5f);

        SpawnManager.DisableAllMonsters();
        arena.Game.Seconds(0.5f);
        Assert.Equal(1, castle.CurrentSpeed, 0.04f);
    }
}
