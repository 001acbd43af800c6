/*
 * Runs a floor in two stages: a troop released one by one at random places, then a single boss
 * once the field is empty. Prepare, CountKill and Fight share the count of monsters left, which
 * the dungeon panel shows.
 */
using Engine;

namespace Game.Battle;

/// <summary>Infiltration and front: the castle rolls through a troop, and then meets its leader.</summary>
public sealed class AssaultBattle(FloorDungeon dungeon, int floor) : FloorBattle(dungeon, floor)
{
    /// <summary>
    /// Starts at the whole troop, not at those already released, and falls by one with each kill.
    /// </summary>
    private int remaining;

    public override CastleEntrance Entrance => IsFront ? new(StartX: -7, MovesCamera: true) : new(StartX: -8);
    public override bool ShowsDefeat => true;
    public override bool FallsInSilence => false;

    private bool IsFront => Kind == Sp_stage_type.Front;

    public override void Prepare() => SetRemaining(Table.SpawnCount(Floor));

    public override async Task<BattleEnd> Fight(CancellationToken ct)
    {
        Battlefield.Instance.castle.SetMoveState(true);
        DungeonUI.Instance.StartDungeonTimer();
        var stats = Table.StatsOf(Floor);
        for (var i = 0; i < Table.SpawnCount(Floor); i++)
        {
            // The wait comes first, so with 10 monsters at 0.5 seconds the first appears after 0.5
            // and the last after 5.
            await Frames.Delay(Clock.Game, Table.SpawnSeconds, ct);
            Place(Table.MonsterOf(Floor), Monster_rank.Normal, stats, SpawnPlaces.Random()).StartAttack();
        }
        // The boss must wait for this: the count is set to 1 below, which would be wrong with some
        // of the troop still alive.
        await SpawnManager.FieldCleared(ct);
        SendBoss(MonsterFormulas.Ranked(stats, Monster_rank.Boss)).controlImmun = IsFront;
        SetRemaining(1);
        return await WinWhenFieldIsCleared(ct);
    }

    public override void CountKill(Enemy enemy)
    {
        SetRemaining(remaining - 1);
        foreach (var reward in Table.Rewards)
            DropManager.Instance.ThrowIcon(reward.Type, enemy);
        base.CountKill(enemy);
    }

    private void SetRemaining(int count) => DungeonUI.Instance.Remaining.Show(remaining = count);
}
