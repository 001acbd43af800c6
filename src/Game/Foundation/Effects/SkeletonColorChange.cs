using Engine;

namespace Game;

/// <summary>Tints a whole unit for a status such as poison, frost or a shield.</summary>
public sealed class SkeletonColorChange : Component
{
    private Skeleton? skeleton;
    private SpriteView? sprite;

    public override void OnWake()
    {
        base.OnWake();
        skeleton = Object.InChildren<Skeleton>();
        sprite = Object.InChildren<SpriteView>();
    }

    public void SetColor(Color color)
    {
        skeleton?.Color = color;
        sprite?.Color = color;
    }

    public void ResetColor() => SetColor(Color.White);
}
