/*
 * Runs the castle of a live battle through simulated seconds and checks how it moves and how its
 * wheels sound. Each test builds an Arena, orders the castle to move at speed 1 and lets it get up
 * to speed before anything disturbs it. The disturbances are a monster ahead, an advertisement and
 * an open popup.
 */
using System.Numerics;
using Engine;
using Game.Battle;
using Xunit;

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

        // SetMoveState is not called again: the halt leaves the order to move in force, so the
        // castle is back at speed 1 half a second after the monster is gone.
        SpawnManager.DisableAllMonsters();
        arena.Game.Seconds(0.5f);
        Assert.Equal(1, castle.CurrentSpeed, 0.04f);
    }

    [Fact]
    public void Its_wheels_are_silent_behind_popups_and_during_an_advertisement()
    {
        using var arena = new Arena();
        var castle = Battlefield.Instance.castle;
        var wheels = castle.View.Object.Find("wheels")!.Get<Source>()!;
        castle.SetMoveState(true, speed: 1);
        arena.Game.Seconds(0.5f);
        Assert.InRange(wheels.Volume, 0.5f, 1.2f);

        SoundManager.Instance.MuteForAd();
        arena.Game.Frames();
        Assert.Equal(0, wheels.Volume);

        SoundManager.Instance.RestoreFromAd();
        arena.Game.Open(GameScenePopupIndex.DungeonPopup);
        Assert.Equal(0, wheels.Volume);
    }
}
