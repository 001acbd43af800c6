/*
 * Sells levels of the gold upgrades in steps of 1, 10, 100 or as many as the gold pays for. Each
 * row holds an offer that is quoted again only when areOffersStale is set: on enabling, on a new
 * amount and after a purchase. Incoming gold merely invalidates the page, so Redraw updates what
 * is affordable and leaves the offers alone. After a choice or a purchase the guide is asked
 * again, since its hints depend on the chosen amount.
 */
using Engine;

namespace Game.Screens;

/// <summary>The ten gold upgrades, and how many levels a press buys.</summary>
public sealed class GrowthPopup : CharacterPage
{
    /// <summary>
    /// These are indexes of the amount tabs, and the first three also index Amounts. All has no
    /// entry there and must go through QuoteAll.
    /// </summary>
    private const int One = 0;
    private const int Ten = 1;
    private const int Hundred = 2;
    private const int All = 3;

    private static readonly int[] Amounts = [1, 10, 100];
    private static readonly Tutorial[] HundredSteps = [Tutorial.UpgradeGoldAtk2, Tutorial.UpgradeGoldAtk3];
    private static readonly GuideRow[] Bought = [new([Tutorial.UpgradeGoldAtk], Done: true, Guide.ClaimOnReturn)];

    [Wired]
    private UITab[] amount = null!;

    [Wired]
    private SceneObject[] column = null!;

    [Wired("row")]
    private Template rowTemplate = null!;

    private readonly List<UpgradeGold> rows = [];
    private int chosen = One;
    /// <summary>
    /// Set before Invalidate, and cleared by Redraw once all rows have their new offer.
    /// </summary>
    private bool areOffersStale;

    /// <summary>
    /// The actions read the chosen amount when they run: they point at the amount tab until it is
    /// right, then at the purchase.
    /// </summary>
    private GuideRow[] AmountShown =>
        [
            new([Tutorial.UpgradeGoldAtk], Done: false, GuideToFirstPurchase),
            new(
                HundredSteps,
                Done: false,
                () => Guide.Ping(chosen == Hundred ? GuideTarget.BuyAttack : GuideTarget.BuyHundred)
            ),
            new(
                [Tutorial.UpgradeGoldAspd],
                Done: false,
                () => Guide.Ping(chosen == Ten ? GuideTarget.BuySpeed : GuideTarget.BuyTen)
            ),
            new([Tutorial.UpgradeJob2], Done: false, Popup.Lead),
        ];

    public override void OnWake()
    {
        base.OnWake();
        foreach (var line in GoldUpgrades.Lines)
        {
            // Spreads the rows evenly over the columns in order. With ten lines and two columns,
            // row 4 gives 4 * 2 / 10 = 0 and row 5 gives 1. The count must be read before the row
            // is added.
            var row = rowTemplate.Create<UpgradeGold>(column[rows.Count * column.Length / GoldUpgrades.Lines.Length]);
            row.Bind(line, OnBought);
            rows.Add(row);
        }
        OnChoice(amount, SelectMulti);
        Items.Watch(MoneyVisualType.Gold, Invalidate, this);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        areOffersStale = true;
    }

    /// <summary>For the first purchase the page opens with ten levels chosen.</summary>
    public void GuideOnPage()
    {
        // Runs before the second call, whose hint depends on the amount chosen here.
        Guide.React([new([Tutorial.UpgradeGoldAtk], Done: false, () => chosen = Ten)]);
        Guide.React(AmountShown);
    }

    /// <summary>To as much attack as the gold pays for.</summary>
    public void GuideToAll()
    {
        if (chosen == All)
            Guide.Ping(GuideTarget.BuyAttack);
        else
            Guide.Ping(amount[All]);
    }

    protected override void Redraw()
    {
        ShowChoice(amount, chosen);
        foreach (var row in rows)
        {
            // Gold that comes in changes no offer, so that a price never moves under the pointer.
            if (areOffersStale)
                row.Show(
                    chosen == All ? GoldUpgrades.QuoteAll(row.Line) : GoldUpgrades.Quote(row.Line, Amounts[chosen])
                );
            row.ShowAffordable();
        }
        areOffersStale = false;
    }

    private void SelectMulti(int index)
    {
        chosen = index;
        areOffersStale = true;
        Invalidate();
        Guide.React(AmountShown);
    }

    private void OnBought()
    {
        // The level has risen, so the old quote no longer fits.
        areOffersStale = true;
        Invalidate();
        Guide.React(Bought);
        Guide.React(AmountShown);
    }

    private void GuideToFirstPurchase()
    {
        // Ten levels must be chosen before the purchase is pinged, and the mask follows only if
        // the first row's ten levels can be paid.
        Guide.Ping(chosen == Ten ? GuideTarget.BuyAttack : GuideTarget.BuyTen);
        // A mask would hold a poor player here.
        if (chosen == Ten && GoldUpgrades.Quote(rows[0].Line, Amounts[Ten]).Cost.CanPay)
            Guide.Mask(GuideTarget.BuyAttack);
    }
}
