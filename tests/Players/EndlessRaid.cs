using Game.Battle;

namespace Game.Tests;

/// <summary>A raid without monsters or clock, in which a tap chooses a target.</summary>
internal sealed class EndlessRaid : SpecialBattle
{
    public override Sp_stage_type Kind => Sp_stage_type.World_boss;
    public override string Title => "Endless raid";
    public override float? Seconds => null;
    public override bool CanEnter => true;
    public override CastleEntrance Entrance => new(StartX: -8);

    public override Task<BattleEnd> Fight(CancellationToken ct) =>
        new TaskCompletionSource<BattleEnd>().Task.WaitAsync(ct);

    public override void End(BattleEnd end) { }
}
