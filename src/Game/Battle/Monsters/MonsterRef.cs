namespace Game.Battle;

/// <summary>Keeps a pooled monster for one of its lives.</summary>
public readonly record struct MonsterRef
{
    private readonly Enemy? enemy;
    private readonly int life;

    public MonsterRef(Enemy? enemy)
    {
        this.enemy = enemy;
        life = enemy?.Life ?? 0;
    }

    /// <summary>Null once it has died or left, also when the pool has handed it out again.</summary>
    public Enemy? Alive => enemy is { IsTargetable: true } && enemy.Life == life ? enemy : null;
}
