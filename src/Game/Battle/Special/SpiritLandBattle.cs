namespace Game.Battle;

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
