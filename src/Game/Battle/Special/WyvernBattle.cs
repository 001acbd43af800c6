using Engine;

namespace Game.Battle;

public sealed class WyvernBattle(int floor) : FloorBattle(Dungeons.Wyvern, floor)
{
    public override string Title => Dungeons.Wyvern.Name;
    public override CastleEntrance Entrance => new(StartX: -10, Seconds: 5, MovesCamera: true);
    public override bool PaysKills => true;

    public override Task<BattleEnd> Fight(CancellationToken ct)
    {
        DungeonUI.Instance.StartDungeonTimer();
        Place(Leader, Monster_rank.Boss, Assets.Get<DungeonData>().WyvernStats, SpawnPlaces.Random()).StartAttack();
        return WinWhenFieldIsCleared(ct);
    }
}
