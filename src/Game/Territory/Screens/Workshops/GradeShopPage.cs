/*
 * Sells random items by grade, while subclasses supply the price, the purchase and, if needed,
 * further reasons to refuse. Redraw fills the cards, and a click only opens a question, whose OK
 * calls Buy.
 */
using Engine;

namespace Game.Screens;

/// <summary>Seven offers, each of one random item of its grade.</summary>
public abstract class GradeShopPage : RedrawnView
{
    [Wired]
    private OfferCard[] offer = null!;

    [Wired, Names("term")]
    private string offerTerm = "",
        questionTerm = "";

    public override void OnWake()
    {
        base.OnWake();
        // The card's position is cast to its Rank, so the cards must be wired in the order of that
        // enum.
        foreach (var (grade, card) in offer.Index())
            card.BuyButton.Clicked.Add(() => Ask((Rank)grade), this);
        // Watching one grade's currency is enough only while all grades are paid in the same one.
        Items.Watch(PriceOf(Rank.D).Type, Invalidate, this);
    }

    protected abstract Cost PriceOf(Rank grade);

    /// <summary>
    /// Null means that the grade can be bought.
    /// </summary>
    protected virtual string? WhyNot(Rank grade) => PriceOf(grade).Shortage;

    protected abstract void Buy(Rank grade);

    protected override void Redraw()
    {
        foreach (var (index, card) in offer.Index())
        {
            var (grade, cost) = ((Rank)index, PriceOf((Rank)index));
            card.Title.Text = Texts.Format(offerTerm, grade);
            card.Items.InChildren<ItemCell>()!.Grade = $"{grade}";
            card.BuyButton.Object.InChildren<Price>()!.Show(cost);
            card.BuyButton.RefuseBecause(WhyNot(grade));
        }
    }

    private void Ask(Rank grade) =>
        UI_PopUp.MakePopUp_OK_CANCEL(
            Texts.Format(offerTerm, grade),
            Texts.Format(questionTerm, NumberText.Full(PriceOf(grade).Amount), grade),
            ok: () => Buy(grade)
        );
}
