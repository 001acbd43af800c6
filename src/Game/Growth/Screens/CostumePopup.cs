/*
 * Shows all costumes in a grid and tries the selected one on a figure, with its bonus, its source
 * and the ways to get it. A click only changes the selection and invalidates; Redraw then fills
 * the cells and passes the selected row to ShowSelected. Wearing, buying and the pass all act on
 * that same selection, and a change of ownership redraws the page too.
 */
using Engine;

namespace Game.Screens;

/// <summary>All costumes, and the selected one tried on.</summary>
public sealed class CostumePopup : CharacterPage
{
    /// <summary>
    /// Indexed by costume number, as is caption, so both need an entry for each row of the table.
    /// </summary>
    [Wired]
    private ItemCell[] cell = null!;

    [Wired]
    private Label[] caption = null!;

    [Wired]
    private ArcherScene scene = null!;

    [Wired]
    private Label costumeName = null!,
        bonus = null!,
        source = null!;

    [Wired]
    private PushButton wearButton = null!,
        buyButton = null!,
        passButton = null!;

    [Wired]
    private Price price = null!;

    /// <summary>
    /// Number of the costume tried on, which need not be worn or owned.
    /// </summary>
    private int selected;

    /// <summary>
    /// Null for an owned costume, which hides the buy button; a press without a product does
    /// nothing.
    /// </summary>
    private ShopProduct? ForSale =>
        Costumes.IsOwned(selected) ? null : ShopProduct.OfLook(MoneyVisualType.PlayerCostume, selected);

    private Pass? InPass => Costumes.IsOwned(selected) ? null : PassService.FindWithCostume(selected);

    public override void OnWake()
    {
        base.OnWake();
        // Ownership can change while the page is open, for instance by a purchase, and then the
        // buttons and locks must follow.
        foreach (var owned in DB_PlayerGameData.Ins.costumeHave)
            owned.reporter.Add(_ => Invalidate(), this);
    }

    public void ClickCostume(int number)
    {
        selected = number;
        Invalidate();
    }

    public void EquipSkin()
    {
        Input.IgnoreSecondPress(); // that of a double click would take it off
        Costumes.EquipSkin(selected);
        Invalidate();
    }

    public void Buy() => ForSale?.Offer();

    /// <summary>
    /// Needs a pass that holds the costume; the button is active only while there is one.
    /// </summary>
    public void OpenPass() => PopupManager.Instance.ShowPopup(new PassPopupArgs(InPass!.Type));

    public void ZoomIllust() => Popup.Zoom.Open(selected);

    /// <summary>
    /// Drops an earlier selection in favour of the clothes that are worn.
    /// </summary>
    protected override void StartAnew() => selected = ArcherLook.Clothes;

    protected override void Redraw()
    {
        foreach (var (number, row) in Costumes.Table.Index())
        {
            cell[number].Picture = ArcherLook.Portrait(number);
            cell[number].Grade = row.Rank.ToString();
            cell[number].Mark = row.Type == CostumeType.Job ? null : Sprites.Get("icon_star");
            cell[number].IsEquipped = Costumes.IsWorn(number);
            cell[number].IsLocked = !Costumes.IsOwned(number);
            cell[number].IsDeveloping = Costumes.IsDeveloping(number);
            cell[number].IsSelected = number == selected;
            caption[number].Text = Texts.Get(row.Name);
        }
        ShowSelected(Costumes.Table[selected]);
    }

    private void ShowSelected(CostumeInfo costume)
    {
        var isOwned = Costumes.IsOwned(selected);
        // The number of a job costume doubles as the job tier that unlocks it. The same words
        // serve as the source and as the reason why it can't be worn.
        var obtainedBy = costume.Type switch
        {
            CostumeType.Job => JobTexts.OpensWith(selected),
            CostumeType.Buy => Texts.Get("CostumeFromShop"),
            CostumeType.Event => Texts.Get("CostumeFromEvent"),
            _ => Texts.Get("Developing"),
        };
        scene.Show(selected);
        costumeName.Text = Texts.Get(costume.Name);
        // An unowned costume still shows its bonus, but in the quiet colour.
        bonus.Text =
            costume.Stat == StatString.Null
                ? Texts.Get("CostumeNoBonus")
                : PercentBonuses.Describe(costume.Stat, costume.Percent, isOwned);
        bonus.Color = isOwned ? Palette.Rise : Palette.Quiet;
        source.Text = isOwned ? Texts.Get("CostumeOwned") : obtainedBy;
        var isWorn = Costumes.IsWorn(selected);
        wearButton.Words.Text = Texts.Get(isWorn ? "CostumeTakeOff" : "CostumeWear");
        // Ownership is tested first, so a missing costume gives its source as the reason. A worn
        // one is refused only if it can't be taken off, and null leaves the button free.
        wearButton.RefuseBecause(
            !isOwned ? obtainedBy
            : isWorn && !Costumes.CanTakeOff(selected) ? Texts.Get("CostumeOfJob")
            : null
        );
        // Pass and shop are looked up separately, so both buttons can show at once.
        passButton.Object.SetActive(InPass != null);
        passButton.Words.Text = InPass?.Name ?? "";
        buyButton.Object.SetActive(ForSale != null);
        if (ForSale is { } product)
            price.Show(product.Cost);
    }
}
