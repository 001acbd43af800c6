using Engine;
using static Game.Define;

namespace Game.Battle;

/// <summary>A floor that is won by beating its boss in time. No other ending costs or pays anything.</summary>
public abstract class FloorBattle(FloorDungeon dungeon, int floor) : DungeonBattle(dungeon, floor)
{
    public override string Title => $"{dungeon.Name} {Floor + 1}";
    public override float? Seconds => Table.Seconds;

    protected FloorTable Table => dungeon.Table;
    protected MonsterEntry Leader => dungeon.LeaderOf(Floor);

    protected override DungeonResult? Settle(BattleEnd end) => end == BattleEnd.Won ? dungeon.Win(Floor) : null;

    protected MonsterEntity SendBoss(MonsterStatData stats)
    {
        var boss = Place(Leader, Monster_rank.Boss, stats, SpawnPlaces.Boss());
        boss.StartAttack();
        UIManager.Instance.PlayBossMark();
        return boss.monsterEntity;
    }
}

/// <summary>Infiltration and front: the castle rolls through a troop, and then meets its leader.</summary>
public sealed class AssaultBattle(FloorDungeon dungeon, int floor) : FloorBattle(dungeon, floor)
{
    private int remaining;

    public override CastleEntrance Entrance => IsFront ? new(StartX: -7, MovesCamera: true) : new(StartX: -8);
    public override bool ShowsDefeat => true;

    protected override bool FallEndsRun => true;

    private bool IsFront => Kind == Sp_stage_type.Front;

    public override void Prepare() => SetRemaining(Table.SpawnCount(Floor));

    public override async Task<BattleEnd> Fight(CancellationToken ct)
    {
        Battlefield.Instance.castle.SetMoveState(true);
        DungeonUI.Instance.StartDungeonTimer();
        var stats = Table.StatsOf(Floor);
        for (var i = 0; i < Table.SpawnCount(Floor); i++)
        {
            await Frames.Delay(Clock.Game, Table.SpawnSeconds, ct);
            Place(Table.MonsterOf(Floor), Monster_rank.Normal, stats, SpawnPlaces.Random()).StartAttack();
        }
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

public sealed class SpiritLandBattle(int floor) : FloorBattle(Dungeons.SpiritLand, floor)
{
    private const float SpeedBonus = 0.3f;

    public override Task<BattleEnd> Fight(CancellationToken ct)
    {
        DungeonUI.Instance.StartDungeonTimer();
        var (attack, defense, health) = Table.StatsOf(Floor);
        var boss = SendBoss(new MonsterStatData(attack * 10, defense * 5, health * 15));
        boss.controlImmun = true;
        boss.Stats.GetStat(StatString.MoveSpeed).MultModifier = SpeedBonus;
        return WinWhenFieldIsCleared(ct);
    }
}

public sealed class WyvernBattle(int floor) : FloorBattle(Dungeons.Wyvern, floor)
{
    public override string Title => Dungeons.Wyvern.Name;
    public override CastleEntrance Entrance => new(StartX: -10, Seconds: 5, MovesCamera: true);

    public override Task<BattleEnd> Fight(CancellationToken ct)
    {
        DungeonUI.Instance.StartDungeonTimer();
        SendBoss(Assets.Get<DungeonData>().WyvernStats);
        return WinWhenFieldIsCleared(ct);
    }
}
