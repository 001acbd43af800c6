/*
 * Sells relics through Lab and shows each drawn one on a card for RevealSeconds. Buy starts the
 * timer, and HideCard ends it early on a click, on the next purchase or when the page is disabled.
 */
using Engine;

namespace Game.Screens;

/// <summary>A card reveals the relic that was drawn, until it is clicked away or its time is up.</summary>
public sealed class LabShopPage : GradeShopPage
{
    private const float RevealSeconds = 2.5f;

    [Wired]
    private SceneObject reveal = null!;

    [Wired]
    private BaseRelicInfo card = null!;

    private Running revealing;

    public override void OnDisable()
    {
        base.OnDisable();
        HideCard();
    }

    public void HideCard()
    {
        // The timer must stop along with the card, or an earlier purchase's timer would hide the
        // card of a later one.
        revealing.Stop();
        reveal.SetActive(false);
    }

    protected override Cost PriceOf(Rank grade) => Lab.PriceOf(grade);

    protected override void Buy(Rank grade)
    {
        // Null means nothing was drawn, so a card already on show stays.
        if (Lab.Buy(grade) is not { } draw)
            return;
        HideCard();
        reveal.SetActive(true);
        card.SetRelicInfo(draw.Number, draw.Diamonds);
        card.IsLocked = false;
        SoundManager.PlayInterface("SFX/RelicGet");
        revealing = Run(async ct =>
        {
            await Frames.Delay(Clock.Real, RevealSeconds, ct);
            reveal.SetActive(false);
        });
        Rewards.Show(new Reward(MoneyVisualType.Diamond, draw.Diamonds));
    }
}
