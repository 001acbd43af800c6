/*
 * Fills one relic card from the relic table and the player's own count. The one-argument
 * SetRelicInfo works out the diamonds and passes them to the two-argument one, which sets all the
 * rest of the card anew, so that a card can be reused for another relic. The lock cover stands
 * apart: SetRelicInfo leaves it alone, and the caller sets IsLocked.
 */
using Engine;

namespace Game.Screens;

/// <summary>The card of a relic: what a copy adds, and how many the player has.</summary>
public sealed class BaseRelicInfo : Component
{
    [Wired]
    private Panel outline = null!;

    [Wired]
    private Image rays = null!,
        picture = null!,
        rarity = null!;

    [Wired]
    private Label relicName = null!,
        effect = null!,
        description = null!,
        owned = null!;

    [Wired]
    private Price diamonds = null!;

    [Wired]
    private SceneObject cover = null!;

    public bool IsLocked
    {
        get => cover.ActiveSelf;
        set => cover.SetActive(value);
    }

    /// <summary>
    /// Also colours the sparks of the cube in automatic mode, so they match the outline of the
    /// card.
    /// </summary>
    public static Color ColorOf(int number) =>
        GameManager.HexColor(GameManager.RareOutlineHex((int)Relics.Table[number].rarity));

    /// <summary>A relic on offer: one that is full would be paid in diamonds.</summary>
    public void SetRelicInfo(int number) =>
        SetRelicInfo(number, Relics.IsFull(number) ? Relics.GetChangedia(Relics.Table[number].rarity) : 0);

    public void SetRelicInfo(int number, int diamondsInstead)
    {
        var relic = Relics.Table[number];
        // These pick the label at the end: 0 copies read as new, a full relic as MAX, and 3 of 10
        // as "(3 / 10)".
        var (count, isFull) = (Relics.Owned(number), Relics.IsFull(number));
        outline.Color = rays.Color = ColorOf(number);
        picture.Sprite = relic.picture;
        rarity.Sprite = relic.rarity.Icon();
        relicName.Text = Texts.Get(relic.name);
        description.Text = Texts.Get(relic.description);
        var amount = relic.IsPercent ? NumberText.Percent(relic.effectNum) : NumberText.Decimal(relic.effectNum);
        effect.Text =
            $"{GameManager.GetStatName(relic.Stat)}<color=#10F46C> {StatLimits.OfferText(relic.Stat, $"+{amount}")}</color>";
        (owned.Text, owned.Color) =
            count == 0 ? (Texts.Get("RelicNew"), Palette.Gold)
            : isFull ? ("MAX", Palette.Lacking)
            : ($"({count} / {relic.maxCount})", Palette.Cream);
        diamonds.Object.SetActive(diamondsInstead > 0);
        diamonds.Show(ItemSpriteSo.GetItemSprite(MoneyVisualType.Diamond), $"{diamondsInstead}");
    }
}
