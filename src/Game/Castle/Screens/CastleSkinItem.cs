/*
 * Shows one castle skin with its stat, its source and the buttons to wear or buy it. Toggle and
 * Buy pass the player's choice on to CastleSkins or the shop product. The card does not redraw
 * itself there: Show runs when the worn skin or this skin's owned count changes, and whenever the
 * card is enabled.
 */
using Engine;

namespace Game.Screens;

/// <summary>The card of one skin. Its place among its siblings is the skin's number.</summary>
public sealed class CastleSkinItem : Component
{
    [Wired]
    private Image picture = null!;

    [Wired]
    private Label skinName = null!,
        stat = null!,
        source = null!;

    [Wired]
    private PushButton equipButton = null!;

    [Wired]
    private SceneObject wornMark = null!,
        lockMark = null!,
        premiumMark = null!;

    [Wired]
    private PushButton buyButton = null!;

    [Wired]
    private Price price = null!;

    /// <summary>
    /// Read from the scene each time, but OnWake subscribes to the owned count of the number it
    /// finds then. Cards must therefore stand in table order before they wake and keep their
    /// places.
    /// </summary>
    private int Number => Object.Index;
    /// <summary>
    /// Null once the skin is owned, which hides the buy button and makes Buy do nothing.
    /// </summary>
    private ShopProduct? ForSale =>
        CastleSkins.IsOwned(Number) ? null : ShopProduct.OfLook(MoneyVisualType.CastleSkin, Number);

    public override void OnWake()
    {
        base.OnWake();
        DB_PlayerGameData.Ins.castleSkin.reporter.Add(_ => Show(), this);
        DB_PlayerGameData.Ins.castleSkinHave[Number].reporter.Add(_ => Show(), this);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        Show();
    }

    public void Toggle()
    {
        Input.IgnoreSecondPress(); // that of a double click would undo the first
        CastleSkins.Toggle(Number);
    }

    public void Buy() => ForSale?.Offer();

    private void Show()
    {
        var skin = CastleSkins.All[Number];
        // With no skin worn the saved number is -1, Worn is null and no card counts as worn.
        var (isOwned, isWorn) = (CastleSkins.IsOwned(Number), skin == CastleSkins.Worn);
        picture.Sprite = skin.Icon;
        skinName.Text = CastleSkins.Name(Number);
        stat.Text = PercentBonuses.Describe(skin.Stat, skin.Percent);
        buyButton.Object.SetActive(ForSale != null);
        // Without a product the price keeps its old text, out of sight if it belongs to the hidden
        // button.
        if (ForSale is { } product)
            price.Show(product.Cost);
        source.Text = UnlockText(skin);
        lockMark.SetActive(!isOwned);
        wornMark.SetActive(isWorn);
        premiumMark.SetActive(skin.AcquireType == CastleSkinAcquireType.Premium);
        equipButton.Object.SetActive(isOwned);
        equipButton.Kind = isWorn ? ButtonKind.Slate : ButtonKind.Teal;
        equipButton.Words.Text = isWorn ? Texts.Get("CastleSkinRemove") : Texts.Get("Equip");
    }

    /// <summary>
    /// Skins from fortress parts have no fixed text: theirs names the part that brings the skin.
    /// </summary>
    private string UnlockText(CastleSkinData skin) =>
        skin.AcquireType switch
        {
            CastleSkinAcquireType.Event => Texts.Get("EventUnlock"),
            CastleSkinAcquireType.Premium => Texts.Get("BuyUnlock"),
            _ => Texts.Format("CastleSkinUnlock", Texts.Get(FirstFortress().NameTerm)),
        };

    /// <summary>
    /// Uses the same mapping from part to skin as CastleSkins.GrantFortressSkins and takes the
    /// first match. First throws if no part leads to this number, so every skin of the Fortress
    /// type needs one.
    /// </summary>
    private Gear FirstFortress() =>
        GearSeries
            .Parts[(int)Parts_type.Fortress]
            .All.First(part => CastleDatabase.GetFortressNum(part.Number) == Number);
}
