using System.Numerics;
using Engine;

namespace Game.Screens;

/// <summary>A figure beside the field, which hops for every banner.</summary>
public sealed class Onlooker : Component
{
    private const float HopHeight = 0.3f;

    private Tween hopping;

    public void Hop()
    {
        if (hopping.IsActive)
            return;
        var top = Object.LocalPosition + new Vector2(0, HopHeight);
        hopping = Object.MoveTo(top, 0.16f, new TweenOptions(Repeats: 1, BackAndForth: true));
    }
}
