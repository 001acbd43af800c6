namespace Game;

/// <summary>The stats of one unit, with its health and shield.</summary>
public abstract class CharacterStats
{
    public double hp;
    public double CurrentShield;

    /// <summary>Damage taken under Rupture; a share of it is dealt again when that bursts.</summary>
    public double takeDmg;

    private readonly BaseStat?[] stats = new BaseStat?[(int)StatString.Null];

    public double AttackPower => GetStat(StatString.AttackPower).GetFinalValue();
    public double MaxHp => GetStat(StatString.MaxHp).GetFinalValue();
    public double Defense => GetStat(StatString.Defense).GetFinalValue();

    /// <summary>Whether the stats leave out what was bought, as they do in a trial raid.</summary>
    public bool IsLimited { get; internal set; }

    public BaseStat GetStat(StatString key) => stats[(int)key] ??= Create(key);

    /// <summary>For the keys whose class has further layers, such as <see cref="MainStat"/>.</summary>
    public T GetStat<T>(StatString key)
        where T : BaseStat => (T)GetStat(key);

    /// <summary>
    /// The value that counts in a fight. Attack, health and defence outgrow a float: use their properties.
    /// </summary>
    public float Final(StatString key) => (float)GetStat(key).GetFinalValue();

    public virtual bool HasPerk(int perk) => false;

    public void ResetAll()
    {
        foreach (var stat in stats)
            stat?.ResetAll();
    }

    public void ResetTempAll()
    {
        foreach (var stat in stats)
            stat?.ResetTempAll();
    }

    /// <summary>Until <see cref="EndTrial"/>, gear may be taken off and put on to see what it gives.</summary>
    public void BeginTrial()
    {
        foreach (var stat in stats)
            stat?.BeginTrial();
    }

    public void EndTrial()
    {
        foreach (var stat in stats)
            stat?.EndTrial();
    }

    protected void SetBaseValues(params ReadOnlySpan<(StatString Key, double Value)> values)
    {
        foreach (var (key, value) in values)
            GetStat(key).Value = value;
    }

    private BaseStat Create(StatString key) =>
        key switch
        {
            StatString.AttackPower => new AttackStat(this),
            StatString.MaxHp or StatString.Defense => new MainStat(this),
            StatString.AttackSpeed => new AttackSpeedStat(this),
            StatString.DamageReduce => new DamageReduceStat(this),
            StatString.GoldAmount or StatString.ExpAmount => new DropAmountStat(this),
            StatString.SCriticalD => new SharedCriticalStat(this, Perks.SkillCriticalShare),
            StatString.ECriticalD => new SharedCriticalStat(this, Perks.ZirerCriticalShare),
            StatString.EAttackSpeed => new ZirerAttackSpeedStat(this),
            StatString.MoveSpeed => new MoveSpeedStat(this),
            StatString.IdleWaveDelay => new IdleWaveDelayStat(this),
            _ => new BaseStat(this),
        };
}
