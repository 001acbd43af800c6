namespace Game.Battle;

public enum BuffLayer
{
    Flat,
    Multiplier,
    Factor,
}

/// <summary>What a buff adds to one temporary layer of one stat, and how many shots it lasts.</summary>
public readonly record struct BuffEffect(StatString Stat, BuffLayer Layer = default, double Amount = 0, int Charges = 0)
{
    public static BuffEffect None => new(StatString.Null);

    public void AddTo(CharacterStats stats) => Change(stats, Amount);

    public void RemoveFrom(CharacterStats stats) => Change(stats, -Amount);

    private void Change(CharacterStats stats, double amount)
    {
        if (Stat == StatString.Null)
            return;
        var stat = stats.GetStat(Stat);
        if (Layer == BuffLayer.Flat)
            stat.TempModifier += amount;
        else if (Layer == BuffLayer.Multiplier)
            stat.TempMultModifier += amount;
        else
            stat.Buff += amount;
    }
}
