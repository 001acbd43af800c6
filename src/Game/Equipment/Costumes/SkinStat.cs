namespace Game;

/// <summary>A costume counts for being owned, worn or not.</summary>
internal sealed class SkinStat : PStatCalculator
{
    public override void SumStat(PlayerStats stats)
    {
        var costumes = Costumes.Table;
        for (var number = 0; number < costumes.Count; number++)
        {
            if (Costumes.IsOwned(number) && costumes[number] is { Stat: not StatString.Null } costume)
                stats.AddPercent(costume.Stat, costume.Percent);
        }
    }
}
