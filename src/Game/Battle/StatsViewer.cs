using Engine;

namespace Game.Battle;

/// <summary>For debugging: a snapshot of the final stats of the unit that it is attached to.</summary>
public sealed class StatsViewer : Component
{
    public IReadOnlyDictionary<StatString, double> Values { get; private set; } = new Dictionary<StatString, double>();
    public double Health { get; private set; }
    public double Shield { get; private set; }

    public override void OnStart()
    {
        base.OnStart();
        UpdateStatsDisplay();
    }

    public void UpdateStatsDisplay()
    {
        var stats = Object.Get<BaseEntity>()!.Stats;
        Values = Enum.GetValues<StatString>()
            .Where(key => key != StatString.Null)
            .ToDictionary(key => key, key => stats.GetStat(key).GetFinalValue());
        Health = stats.hp;
        Shield = stats.CurrentShield;
    }
}
