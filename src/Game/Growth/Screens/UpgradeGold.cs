/*
 * Shows one gold upgrade and sells it. Bind must come first, since it sets the line that the other
 * methods read. Show then stores an offer and draws it, ShowAffordable checks that offer's cost,
 * and Buy passes the same offer to GoldUpgrades. After a purchase the callback given to Bind tells
 * the owner.
 */
using Engine;

namespace Game.Screens;

/// <summary>The row of one gold upgrade. It buys exactly the offer that it shows.</summary>
public sealed class UpgradeGold : Component
{
    private const float LightSeconds = 0.5f;
    private const float LightAlpha = 0.9f;
    private const int MostDecimals = 9;

    [Wired]
    private Image light = null!,
        icon = null!;

    [Wired]
    private Label statName = null!,
        level = null!,
        now = null!;

    [Wired]
    private SceneObject arrow = null!;

    [Wired]
    private Label next = null!;

    [Wired("buy")]
    private PushButton button = null!;

    [Wired("buy")]
    private RedDotBinder badge = null!;

    [Wired("buy")]
    private HoldButton hold = null!;

    [Wired("buy")]
    private StepBurst burst = null!;

    [Wired]
    private Price price = null!;

    [Wired]
    private SceneObject maxPlate = null!,
        cover = null!;

    [Wired]
    private Image lockedIcon = null!;

    [Wired]
    private Label lockedName = null!,
        condition = null!;

    /// <summary>
    /// Shared by Show, ShowAffordable and Buy, so the price on display and the purchase belong to
    /// the same offer.
    /// </summary>
    private GoldOffer offer;
    private Tween shining;

    public GoldLine Line { get; private set; } = null!;

    public void Bind(GoldLine line, Action bought)
    {
        Line = line;
        Object.Name = line.Stat.ToString();
        icon.Sprite = lockedIcon.Sprite = Sprites.Get(line.Icon);
        hold.Action = () => Buy(bought);
        badge.ChangeKey(line.Badge);
        // Attack power and attack speed are the two rows the guide can point at; other rows get
        // None.
        button.Object.Get<GuideAnchor>()!.Target = line.Stat switch
        {
            StatString.AttackPower => GuideTarget.BuyAttack,
            StatString.AttackSpeed => GuideTarget.BuySpeed,
            _ => GuideTarget.None,
        };
    }

    public void Show(GoldOffer shown)
    {
        offer = shown;
        statName.Text = lockedName.Text = GameManager.GetStatName(Line.Stat);
        level.Text = LevelText.Of(Line.Level);
        var (then, decimals) = (Line.Level + offer.Levels, 2);
        // Values of 1.001 and 1.004 both read 1.00 at two decimals, so a third is added. The cap
        // ends the search when the texts stay equal, as they can for a line that is not main,
        // because ValueAt ignores decimals there.
        while (offer.Levels > 0 && decimals < MostDecimals && ValueAt(Line.Level, decimals) == ValueAt(then, decimals))
            decimals++; // until it shows what the step changes
        now.Text = ValueAt(Line.Level, decimals);
        // An offer of zero levels has nothing to compare, so the next value, the arrow and the
        // button all disappear.
        next.Show(offer.Levels > 0 ? StatLimits.NextText(Line.Stat, ValueAt(then, decimals)) : "");
        arrow.SetActive(offer.Levels > 0);
        button.Object.SetActive(offer.Levels > 0);
        maxPlate.SetActive(Line.IsMax);
        price.Show(offer.Cost);
        cover.SetActive(!GoldUpgrades.IsOpen(Line));
        condition.Text = LockText();
    }

    /// <summary>
    /// Kept apart from Show so that a change in the player's gold can update the price mark and
    /// button without redrawing the row. It needs the offer that Show stored.
    /// </summary>
    public void ShowAffordable()
    {
        price.IsShort = !offer.Cost.CanPay;
        button.RefuseBecause(price.IsShort ? Texts.Get("NotEnoughGold") : null);
    }

    private void Buy(Action bought)
    {
        // The burst gets the number of levels bought, or 0 when the purchase fails, and 0 also
        // ends the method before any sound or light.
        burst.Amount = GoldUpgrades.Buy(Line, offer) ? offer.Levels : 0;
        if (burst.Amount == 0)
            return;
        SoundManager.PlayInterface("SFX/Touch_to_stat_up");
        // Holding the button can buy again before the light has faded, so the running fade is
        // cancelled and a new one starts from LightAlpha.
        shining.Cancel();
        shining = light.FadeTo(0, LightSeconds, new TweenOptions(Ease.InQuad), LightAlpha);
        bought();
    }

    /// <summary>
    /// Main lines show a shortened number with the requested decimals, the rest a percentage with a
    /// fixed 3.
    /// </summary>
    private string ValueAt(int at, int decimals) =>
        Line.IsMain ? ItemTexts.Short((decimal)Line.ValueAt(at), decimals) : NumberText.Percent(Line.ValueAt(at), 3);

    /// <summary>Names only what is missing.</summary>
    private string LockText()
    {
        // A line with a need of its own names just that one. Otherwise the two lines from OthersOf
        // are measured against this line's level.
        if (Line.Needs is { } needs)
            return OfOne(needs.Stat, needs.Level);
        var (first, second) = GoldUpgrades.OthersOf(Line);
        // With this line at 10, the first at 10 and the second at 8, the text asks for the second
        // at 10. If both are below 10, it names both.
        return GoldUpgrades.Of(first).Level >= Line.Level ? OfOne(second, Line.Level)
            : GoldUpgrades.Of(second).Level >= Line.Level ? OfOne(first, Line.Level)
            : Texts.Format(
                "UnlockMultiStatLevel",
                GameManager.GetStatName(first),
                GameManager.GetStatName(second),
                Line.Level
            );

        static string OfOne(StatString stat, int level) =>
            Texts.Format("UnlockStatLevel", GameManager.GetStatName(stat), level);
    }
}
