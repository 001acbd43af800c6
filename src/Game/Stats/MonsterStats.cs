namespace Game;

/// <summary>The stats of a monster or boss. Its spawner replaces the base values with those of the stage.</summary>
public sealed class MonsterStats : CharacterStats
{
    public MonsterStats() => Initialize();

    public Monster_rank Rank { get; set; } = Monster_rank.Null;
    public Monster_type Type { get; set; } = Monster_type.Null;

    /// <summary>Puts the default base values back and fills the health.</summary>
    public void Initialize()
    {
        SetBaseValues(
            (StatString.MaxHp, 100),
            (StatString.AttackPower, 40),
            (StatString.AttackSpeed, 1),
            (StatString.MoveSpeed, 1),
            (StatString.AttackRange, 1),
            (StatString.MonsterDefense, 0),
            (StatString.MonsterDefenseM, 0)
        );
        hp = MaxHp;
    }
}
