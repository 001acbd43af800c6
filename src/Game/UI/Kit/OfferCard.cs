using Engine;

namespace Game;

/// <summary>The card of a shop offer. When sold out it stays in place under a stamp.</summary>
public sealed class OfferCard : Component
{
    [Wired("head/text")]
    private Label title = null!;

    [Wired]
    private SceneObject items = null!;

    [Wired("limit")]
    private Label limitLabel = null!;

    [Wired]
    private PushButton buyButton = null!;

    [Wired("soldOut")]
    private SceneObject stamp = null!;

    public bool IsSoldOut => stamp.ActiveSelf;

    public Label Title => title;

    /// <summary>The parent of the cells that show the offer's contents.</summary>
    public SceneObject Items => items;
    public PushButton BuyButton => buyButton;

    public void Show(string limit, bool isSoldOut)
    {
        limitLabel.Text = limit;
        stamp.SetActive(isSoldOut);
    }
}
