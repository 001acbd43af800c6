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

    [Wired("price")]
    private Price cost = null!;

    [Wired]
    private PushButton buyButton = null!;

    [Wired("soldOut")]
    private SceneObject stamp = null!;

    [Wired("sold")]
    public bool IsSoldOut { get; set; }

    public Label Title => title;

    /// <summary>The parent of the cells that show the offer's contents.</summary>
    public SceneObject Items => items;
    public PushButton BuyButton => buyButton;

    public override void OnEnable()
    {
        base.OnEnable();
        stamp.SetActive(IsSoldOut);
    }

    public void Show(string limit, Sprite? currency, string price, bool soldOut)
    {
        limitLabel.Text = limit;
        cost.Show(currency, price);
        stamp.SetActive(IsSoldOut = soldOut);
    }
}
