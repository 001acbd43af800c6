using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>
/// Plays particle effects anywhere without making objects: one stopped copy of each template emits on demand.
/// </summary>
public sealed class SharedEffects : Singleton<SharedEffects>
{
    private readonly Dictionary<(Template, Sprite?), List<Particles>> emitters = [];

    /// <param name="sprite">Replaces the template's own, as for dropped items.</param>
    public void Play(Template effect, Vector2 at, Sprite? sprite = null)
    {
        if (!emitters.TryGetValue((effect, sprite), out var systems))
            emitters[(effect, sprite)] = systems = Create(effect, sprite);
        foreach (var system in systems)
            system.Emit(Math.Max(1, system.BurstCount), at + system.Object.Position);
    }

    private static List<Particles> Create(Template effect, Sprite? sprite)
    {
        var systems = new List<Particles>();
        effect.Create(Scenes.Find<World>()!.Object).InChildren(systems);
        foreach (var system in systems)
        {
            system.Stop(clear: true);
            system.Sprite = sprite ?? system.Sprite;
        }
        return systems;
    }
}
