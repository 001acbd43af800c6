using Engine;

namespace Game.Screens;

/// <summary>The row of one species, with a cell for each rank.</summary>
public sealed class ZirerGroup : Component
{
    [Wired("text")]
    private Label nick = null!;

    [Wired]
    private Panel tint = null!;

    [Wired]
    private Image elementIcon = null!,
        kindIcon = null!;

    [Wired]
    private Label kind = null!;

    [Wired("rank")]
    private ZirerItem[] items = null!;

    public IReadOnlyList<ZirerItem> Items => items;

    public void Show(int[] ranks)
    {
        var species = ZirerDatabase.GetGroupNumber(ranks[0]);
        var element = ZirerDatabase.GetZirerType(ranks[0]);
        Object.Name = $"species{species}";
        nick.Text = Zirers.ZirerNick(species);
        tint.Color = ZirerImageDataSO.GetElementColor(element);
        elementIcon.Sprite = ZirerImageDataSO.GetElementSprite(element);
        kindIcon.Sprite = ZirerImageDataSO.GetAttackTypeSprite(ranks[0]);
        kind.Text = Zirers.AttackTypeName(ranks[0]);
        foreach (var (item, number) in items.Zip(ranks))
            item.Show(number);
    }
}
