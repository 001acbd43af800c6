using Engine;

namespace Game.Battle;

/// <summary>The stone turtle rises while the castle arrives. It only stands there, and has to be broken in time.</summary>
public sealed class MineBattle(int floor) : FloorBattle(Dungeons.Mine, floor)
{
    private const float RisingSpeed = 0.3f;
    private const float ClockDelaySeconds = 1;

    public override void Prepare()
    {
        var stats = MonsterFormulas.Ranked(Table.StatsOf(Floor), Monster_rank.Boss);
        var turtle = Place(Leader, Monster_rank.Boss, stats, Assets.Get<SpawnDataSO>().BossSpawnCenter);
        turtle.Play("ground_in", loop: false, RisingSpeed);
        turtle.Figure.Queue("idle", loop: true);
    }

    public override async Task<BattleEnd> Fight(CancellationToken ct)
    {
        await Frames.Delay(Clock.Game, ClockDelaySeconds, ct);
        DungeonUI.Instance.StartDungeonTimer();
        return await WinWhenFieldIsCleared(ct);
    }
}
