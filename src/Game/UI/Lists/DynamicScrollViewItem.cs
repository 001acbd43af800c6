using Engine;

namespace Game;

/// <summary>A reusable row view of a <see cref="DynamicScrollView{TScrollViewData, TScrollViewItem}"/>.</summary>
public abstract class DynamicScrollViewItem<TScrollViewData> : Component
{
    /// <summary>Sizes the view to its content. When null, all rows have the template's length.</summary>
    public virtual Fit? SizeFitter => null;

    public abstract void OnUpdate(TScrollViewData data);

    public float GetSize(bool isVertical)
    {
        var size = Object.Get<Box>()!.Size;
        return isVertical ? size.Y : size.X;
    }
}
