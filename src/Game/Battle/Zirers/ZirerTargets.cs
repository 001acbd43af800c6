using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>Finds monsters for companions, without garbage. During a transition there are none to aim at.</summary>
public static class ZirerTargets
{
    public const int DefaultMaxTargets = 30;

    /// <summary>Of equally near ones the older.</summary>
    public static Enemy? Nearest<T>(T unit, Func<T, Vector2, bool> accepts)
        where T : Zirer
    {
        Enemy? nearest = null;
        var least = float.PositiveInfinity;
        foreach (var enemy in Monsters.Living)
        {
            var point = unit is MeleeZirer ? enemy.MeleePoint : enemy.Object.Position;
            var distance = Vector2.DistanceSquared(unit.Object.Position, point);
            if (distance >= least || !CanAimAt(enemy) || !accepts(unit, point))
                continue;
            nearest = enemy;
            least = distance;
        }
        return nearest;
    }

    /// <summary>Any monster in the unit's detect range; the avoided one only when there is no other.</summary>
    public static Enemy? PickRandom(Zirer unit, Enemy? avoid = null)
    {
        Enemy? chosen = null;
        var candidates = 0;
        foreach (var enemy in Monsters.Living)
        {
            if (!CanAimAt(enemy) || !unit.IsInDetectRange(enemy.Object.Position))
                continue;
            if (enemy == avoid ? chosen == null : Chance.Int(0, ++candidates) == 0)
                chosen = enemy;
        }
        return chosen;
    }

    /// <summary>Nearest first.</summary>
    public static Found NearestTo(Vector2 place, int max)
    {
        var found = Found.Rent();
        var list = found.Enemies;
        foreach (var enemy in Monsters.Living)
        {
            var distance = Vector2.DistanceSquared(place, enemy.Object.Position);
            var index = list.Count;
            while (index > 0 && Vector2.DistanceSquared(place, list[index - 1].Object.Position) > distance)
                index--;
            if (index >= max || !enemy.CanBeHit)
                continue;
            list.Insert(index, enemy);
            if (list.Count > max)
                list.RemoveAt(max);
        }
        return found;
    }

    /// <summary>The first link, then the monsters in the order in which the archer ranks them.</summary>
    public static Found Chain(Enemy first, int max)
    {
        var found = Found.Rent();
        found.Enemies.Add(first);
        AttackSystem.Instance.SearchCloseMonster();
        foreach (var enemy in AttackSystem.Instance.monsterCloseList)
        {
            if (found.Enemies.Count < max && enemy.CanBeHit && !found.Enemies.Contains(enemy))
                found.Enemies.Add(enemy);
        }
        return found;
    }

    public static Found All() => Along(default, default, float.PositiveInfinity);

    public static Found Only(Enemy? enemy)
    {
        var found = Found.Rent();
        if (enemy != null)
            found.Enemies.Add(enemy);
        return found;
    }

    /// <summary>Those whose body touches a horizontal capsule.</summary>
    public static Found InCapsule(Vector2 center, Vector2 size, int max = DefaultMaxTargets)
    {
        var half = new Vector2(Math.Max(0, size.X - size.Y) / 2, 0);
        return Along(center - half, center + half, size.Y / 2, max);
    }

    /// <summary>Those whose body comes within a radius of the line between two points.</summary>
    public static Found Along(Vector2 from, Vector2 to, float radius, int max = int.MaxValue)
    {
        var found = Found.Rent();
        foreach (var enemy in Monsters.Living)
        {
            if (found.Enemies.Count < max && enemy.IsOnWay(from, to, radius))
                found.Enemies.Add(enemy);
        }
        return found;
    }

    private static bool CanAimAt(Enemy enemy) => enemy.CanBeHit && !StageManager.Instance.IsFading;

    /// <summary>
    /// A borrowed list, given back by <c>using</c>. Each search has its own, because a hit may set off another search.
    /// </summary>
    public readonly struct Found(List<Enemy> enemies) : IDisposable
    {
        public List<Enemy> Enemies => enemies;

        private static Stack<List<Enemy>> Spare => App.Current.Shared<Stack<List<Enemy>>>();

        public void Dispose()
        {
            enemies.Clear();
            Spare.Push(enemies);
        }

        internal static Found Rent() => new(Spare.TryPop(out var list) ? list : []);
    }
}
