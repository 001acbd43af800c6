using Engine;

namespace Game.Battle;

/// <summary>The monsters on the field.</summary>
public static class Monsters
{
    /// <summary>Those that can be targeted, in the order of their spawning. A hit may remove one.</summary>
    public static List<Enemy> Living => Shared.Living;

    /// <summary>The living, the dying and the dissolving.</summary>
    public static List<Enemy> OnField => Shared.OnField;

    public static Signal OnAnyMonsterSpawned => Shared.Spawned;

    /// <summary>Raised after the monster has left <see cref="Living"/>, and before its drops are rolled.</summary>
    public static Signal<MonsterEntity> OnAnyMonsterDead => Shared.Died;

    private static State Shared => App.Current.Shared<State>();

    private sealed class State
    {
        public List<Enemy> Living { get; } = [];
        public List<Enemy> OnField { get; } = [];
        public Signal Spawned { get; } = new();
        public Signal<MonsterEntity> Died { get; } = new();
    }
}
