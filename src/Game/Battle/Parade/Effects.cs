using System.Numerics;
using Engine;

namespace Game.Battle.Parade;

/// <summary>Effects by name. Each is one set of emitters that throws wherever it is told to.</summary>
public sealed class Effects : Component
{
    private readonly Dictionary<string, List<Particles>> byName = [];

    public override void OnWake()
    {
        base.OnWake();
        foreach (var effect in Object.Children)
        {
            var emitters = new List<Particles>();
            effect.InChildren(emitters);
            byName.Add(effect.Name, emitters);
        }
    }

    public void Play(string name, Vector2 at)
    {
        if (!byName.TryGetValue(name, out var emitters))
            return;
        foreach (var emitter in emitters)
            emitter.Emit(emitter.BurstCount, at + emitter.Object.LocalPosition);
    }
}
