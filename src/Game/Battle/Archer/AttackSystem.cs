using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>
/// Ranks the monsters as targets, keeps them on the road, and launches every arrow of the player's side.
/// </summary>
public sealed class AttackSystem : Singleton<AttackSystem>
{
    private const int RankedTargets = 5;

    // The area in which monsters are kept, from the castle.
    private const float CastleGap = 2.6f;
    private const float HalfRoadWidth = 0.75f;

    private const float LaunchJitter = 0.01f;
    private const float AimJitter = 0.04f;

    private readonly List<(float Distance, Enemy Enemy)> ranked = [];

    /// <summary>
    /// As of the archer's last search: the five nearest in order, then all others. Some may have died since.
    /// </summary>
    public List<Enemy> monsterCloseList { get; } = [];

    /// <summary>All arrows in flight.</summary>
    public List<Arrow> arrow_list { get; } = [];

    public Enemy? closeEnemy => monsterCloseList is [var nearest, ..] ? nearest : null;

    private static Player Archer => Battlefield.Instance.player;

    public override void OnWake()
    {
        base.OnWake();
        GlobalEventModule.AddEvent(StageEvent.Paused, ClearCloseMonsters, this);
        GlobalEventModule.AddEvent(StageEvent.Restarted, Clear, this);
    }

    /// <summary>What the zones and the large arrows of skills gain in size; 0.5 is half as much again.</summary>
    public static float GetSkillRangeMul() => StatManager.Instance.Stats.Final(StatString.SkillRange);

    /// <summary>The first of the targets that still lives.</summary>
    public Enemy? FirstLiving(Enemy? except = null)
    {
        foreach (var enemy in monsterCloseList)
        {
            if (enemy.IsTargetable && enemy != except)
                return enemy;
        }
        return null;
    }

    public void ClearCloseMonsters() => monsterCloseList.Clear();

    public void SearchCloseMonster()
    {
        GetMonstersInRangeSorted(float.PositiveInfinity, monsterCloseList, RankedTargets);
        var nearest = monsterCloseList.Count;
        foreach (var enemy in Monsters.Living)
        {
            if (enemy.IsTargetable && monsterCloseList.IndexOf(enemy, 0, nearest) < 0)
                monsterCloseList.Add(enemy);
        }
        if (TouchManager.Instance.TargetMonster is { } chosen && nearest > 0)
            monsterCloseList[0] = chosen;
    }

    /// <summary>
    /// Fills the buffer with the nearest living monsters in range. Of equally near ones the older comes first.
    /// </summary>
    /// <param name="from">Null for the bow.</param>
    public int GetMonstersInRangeSorted(float range, List<Enemy> buffer, int max, Vector2? from = null)
    {
        var origin = from ?? Archer.View.BowPoint;
        ranked.Clear();
        foreach (var enemy in Monsters.Living)
        {
            var distance = Battlefield.Cal_distance_degree_collider_x(enemy.Object.Position, origin);
            var place = ranked.Count;
            while (place > 0 && ranked[place - 1].Distance > distance)
                place--;
            if (distance > range || place >= max || !enemy.IsTargetable)
                continue;
            ranked.Insert(place, (distance, enemy));
            if (ranked.Count > max)
                ranked.RemoveAt(max);
        }
        buffer.Clear();
        foreach (var (_, enemy) in ranked)
            buffer.Add(enemy);
        return buffer.Count;
    }

    /// <summary>A random living target within the archer's reach, measured in a straight line.</summary>
    public Enemy? GetRangeCloseMonster()
    {
        Enemy? chosen = null;
        var candidates = 0;
        foreach (var enemy in monsterCloseList)
        {
            var isInRange = Vector2.Distance(enemy.Object.Position, Archer.Object.Position) < Archer.attack_range;
            if (enemy.IsTargetable && isInRange && Chance.Int(0, ++candidates) == 0)
                chosen = enemy;
        }
        return chosen;
    }

    /// <summary>The living monster nearest to a place.</summary>
    public static Enemy? NearestTo(Vector2 place, Enemy? except = null)
    {
        Enemy? nearest = null;
        var least = float.PositiveInfinity;
        foreach (var enemy in Monsters.Living)
        {
            var distance = Vector2.DistanceSquared(place, enemy.Object.Position);
            if (enemy == except || distance >= least)
                continue;
            nearest = enemy;
            least = distance;
        }
        return nearest;
    }

    /// <summary>Launches a pooled copy of an arrow's template. Without a target it aims straight ahead.</summary>
    public Arrow Fire(Template template, Vector2 from, Enemy? target, in Launch launch = default)
    {
        var arrow = ObjectPoolManager.Instance.Get<Arrow>(template, from + Jitter(LaunchJitter));
        arrow_list.Add(arrow);
        arrow.Move_arrow(
            template,
            target,
            target == null ? from + Vector2.UnitX : target.AimPoint + Jitter(AimJitter),
            launch
        );
        return arrow;
    }

    /// <summary>Knockbacks and pulls must not carry a monster off the road or into the castle.</summary>
    public static Vector2 ClampToArea(Vector2 position)
    {
        var castle = Battlefield.Instance.castle.Object.Position;
        var y = Math.Clamp(position.Y, castle.Y - HalfRoadWidth, castle.Y + HalfRoadWidth);
        return new Vector2(Math.Max(position.X, Battlefield.Instance.RoadStart(y, CastleGap)), y);
    }

    public override void OnLateUpdate()
    {
        base.OnLateUpdate();
        foreach (var enemy in monsterCloseList)
        {
            if (enemy is { IsTargetable: true, IsLarge: false })
                enemy.Object.Position = ClampToArea(enemy.Object.Position);
        }
    }

    /// <summary>One to five steps up or down.</summary>
    private static Vector2 Jitter(float step) => new(0, Chance.Int(1, 6) * step * (Chance.Int(0, 2) * 2 - 1));

    private void Clear()
    {
        ClearCloseMonsters();
        while (arrow_list is [.., var arrow])
            arrow.ResetArrow();
    }
}
