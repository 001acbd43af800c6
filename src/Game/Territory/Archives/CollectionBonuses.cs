using Engine;

namespace Game;

/// <summary>What a registered skill adds, in percent. Its row is the skill's index.</summary>
public sealed record SkillCollectionEntry(StatString StatType, float Value);

/// <summary>
/// What the player's collection adds to each stat, before the archives' rank: percent, but points for penetration.
/// </summary>
public sealed class CollectionBonuses
{
    private readonly float[] normal = new float[(int)StatString.Null];
    private readonly float[] fromLevels = new float[(int)StatString.Null];

    // Looked up once, as every change of stats recounts them all.
    private readonly (DB_PrefInt Copies, StatString Stat, float Percent)[] companions =
    [
        .. Data
            .zirerEvolution.Take(ZirerDatabase.ZirerTotalCount)
            .Select((copies, number) => (copies, ZirerCollection.StatOf(number), ZirerCollection.PercentOf(number))),
    ];

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    /// <summary>The stats that a collection can raise, in the order in which players see them.</summary>
    // csharpier-ignore
    public static readonly StatString[] Stats =
    [
        StatString.AttackPower, StatString.MaxHp, StatString.Defense, StatString.CriticalP, StatString.CriticalD,
        StatString.Cooltime, StatString.AttackSpeed, StatString.SkillD, StatString.SCriticalP, StatString.SCriticalD,
        StatString.BarrierDmgR, StatString.AddEffectP, StatString.DamageReduce, StatString.BuffT, StatString.BadEffectT,
        StatString.ExpAmount, StatString.ItemP, StatString.GoldAmount, StatString.DPenetration,
    ];

    /// <summary>For owning and registering.</summary>
    public float Normal(StatString stat) => normal[(int)stat];

    /// <summary>For the levels of owned gear and of monster research.</summary>
    public float FromLevels(StatString stat) => fromLevels[(int)stat];

    public float Total(StatString stat) => Normal(stat) + FromLevels(stat);

    /// <summary>Reads the saved state anew, without allocating.</summary>
    public void Recount()
    {
        Array.Clear(normal);
        Array.Clear(fromLevels);
        foreach (var gear in ArrowData.AllGear)
            AddGear(gear);
        foreach (var (copies, stat, percent) in companions)
            normal[(int)stat] += copies.Value >= 0 ? percent : 0;
        var skills = Assets.Table<SkillCollectionEntry>();
        for (var index = 0; index < skills.Count; index++)
        {
            if (Data.isRegisteredSkill[index].Value == 1)
                normal[(int)skills[index].StatType] += skills[index].Value;
        }
        AddResearch();
    }

    public static StatString OwnedStatOf(Gear gear) =>
        gear switch
        {
            WeaponItemData => StatString.AttackPower,
            PartsData { Kind: Parts_type.Rampart } => StatString.Defense,
            _ => StatString.MaxHp,
        };

    public static StatString RegisteredStatOf(Gear gear) =>
        gear is WeaponItemData ? StatString.DPenetration : StatString.Defense;

    private void AddGear(Gear gear)
    {
        if (GearEntry.RegistrationOf(gear).Value == 1)
            normal[(int)RegisteredStatOf(gear)] += gear.ArchiveBonus;
        if (!gear.IsOwned)
            return;
        var stat = (int)OwnedStatOf(gear);
        normal[stat] += gear.Owned.Percent;
        fromLevels[stat] += gear.Owned.PerLevel * gear.EffectiveLevel;
        if (gear is WeaponItemData bow)
            normal[(int)bow.OwnedStat] += bow.haveSp;
    }

    private void AddResearch()
    {
        var bestiary = MonsterResearch.Bestiary;
        var monsters = bestiary.GetAll();
        for (var id = 0; id < monsters.Count; id++)
        {
            var level = MonsterResearch.Level(monsters[id]);
            fromLevels[(int)monsters[id].IncreaseStatType] += bestiary.GetAppliedIncreasePercent(level);
        }
    }
}
