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
