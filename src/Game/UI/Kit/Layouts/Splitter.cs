using System.Numerics;
using Engine;

namespace Game;

/// <summary>On a row or column: its items share the whole length in these proportions, whatever is in them.</summary>
public sealed class Splitter : Component
{
    [Wired]
    private float[] ratios = [];

    public override void OnWake()
    {
        base.OnWake();
        for (var i = 0; i < Math.Min(ratios.Length, Object.Children.Count); i++)
        {
            var item = Object.Children[i].GetOrAdd<Item>();
            (item.Min, item.Preferred, item.Flexible) = (Vector2.Zero, Vector2.Zero, new Vector2(ratios[i]));
        }
    }
}
