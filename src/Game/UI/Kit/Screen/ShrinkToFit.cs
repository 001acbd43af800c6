using System.Numerics;
using Engine;

namespace Game;

/// <summary>Scales a box of fixed size down to its parent's height, which is less on a wide screen.</summary>
public sealed class ShrinkToFit : Component
{
    [Wired(".")]
    private Box box = null!;

    public override void OnLateUpdate()
    {
        base.OnLateUpdate();
        Object.LocalScale = new Vector2(Math.Min(Object.Parent!.Get<Box>()!.Size.Y / box.Size.Y, 1));
    }
}
