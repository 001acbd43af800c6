using Engine;

namespace Game;

/// <summary>A view that shows one row of a <see cref="DynamicScrollView{TScrollViewData, TScrollViewItem}"/> after another.</summary>
public abstract class DynamicScrollViewItem<TScrollViewData> : Component
{
    /// <summary>Makes the view as long as its row needs. Without one all rows are as long as the template.</summary>
    public virtual Fit? SizeFitter => null;

    public abstract void OnUpdate(TScrollViewData data);

    public float GetSize(bool isVertical)
    {
        var size = Object.Get<Box>()!.Size;
        return isVertical ? size.Y : size.X;
    }
}
