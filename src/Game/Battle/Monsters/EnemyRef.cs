namespace Game.Battle;

/// <summary>A monster kept over frames.</summary>
public readonly struct EnemyRef(Enemy? enemy)
{
    private readonly int life = enemy?.Life ?? 0;

    /// <summary>Null once it has died or left, also when the pool has handed it out again.</summary>
    public Enemy? Living => enemy is { IsTargetable: true, CanBeHit: true } && enemy.Life == life ? enemy : null;

    /// <summary>Also a corpse, until it has dissolved.</summary>
    public Enemy? Body => enemy is { IsLive: true } && enemy.Life == life ? enemy : null;
}
