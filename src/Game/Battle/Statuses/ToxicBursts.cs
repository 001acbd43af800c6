using System.Numerics;
using Engine;
using static Game.Define;

namespace Game.Battle;

/// <summary>
/// A bursting Toxic hurts every monster around it. Those that die of it may burst too: these wait their turn, so that
/// a chain through a crowd needs no recursion.
/// </summary>
internal sealed class ToxicBursts
{
    private const float Radius = 1;

    private readonly Queue<Vector2> waiting = [];
    private readonly List<Collider> struck = [];

    public static void Explode(ISpace? field, Vector2 at) => App.Current.Shared<ToxicBursts>().Run(field, at);

    private void Run(ISpace? field, Vector2 at)
    {
        waiting.Enqueue(at);
        if (waiting.Count > 1)
            return;

        var percent = StatusEffectData.Of(StatusEffectType.Toxic).burstDamage;
        var shot = new Shot(AttackType.Dot) { Skill = new(0, percent), Dot = StatusEffectType.Toxic };
        try
        {
            for (; waiting.TryPeek(out var center); waiting.Dequeue())
            {
                Overlap.Circle(field, center, Radius, ColliderKind.Monster, struck);
                foreach (var collider in struck)
                {
                    if (collider.Object.InParents<MonsterEntity>() is { IsDeath: false } monster)
                        PlayerHits.Instance.DamageAttack(monster, shot);
                }
            }
        }
        finally
        {
            waiting.Clear();
        }
    }
}
