using Engine;

namespace Game;

/// <summary>What the description popup explains. Name and description replace those of the catalogue.</summary>
public sealed record ItemDescription(
    MoneyVisualType Type,
    int Index = -1,
    string? Name = null,
    string? Description = null
) : PopupArgs(GameScenePopupIndex.ItemDescPopup)
{
    public void Open() => PopupManager.Instance.ShowPopup(this);
}

/// <summary>On any button: a tap explains an item.</summary>
public sealed class ItemInfoButton : Component
{
    [Wired(".")]
    private Button button = null!;

    public MoneyVisualType Explains { get; set; } = MoneyVisualType.Null;
    public int ItemIndex { get; set; } = -1;

    public override void OnWake()
    {
        base.OnWake();
        button.Clicked.Add(Explain, this);
    }

    private void Explain()
    {
        if (Explains != MoneyVisualType.Null)
            new ItemDescription(Explains, ItemIndex).Open();
    }
}
