using System.Numerics;
using Engine;

namespace Game;

/// <summary>Makes the items of a row or column share its length in fixed ratios, regardless of their content.</summary>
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
            item.Min = Vector2.Zero;
            item.Preferred = Vector2.Zero;
            item.Flexible = new Vector2(ratios[i]);
        }
    }
}
