/*
 * Fills three rows: the attack that the summed level gives now, the attack at the next step, and
 * the agility of the lowest tier. Nothing is kept between calls, so Show reads SubArrowBonuses
 * anew each time the page redraws. OpenTierInfo lists the agility tier by tier in the bubble of
 * the surrounding EquipPopup.
 */
using Engine;

namespace Game.Screens;

/// <summary>What the five sub-arrows give together: attack for their levels, agility for their lowest tier.</summary>
public sealed class SubArrowBonusPanel : Component
{
    private const int FirstTierWithSynergy = 2;

    [Wired]
    private StatRow levelNow = null!,
        levelNext = null!,
        synergy = null!;

    [Wired]
    private Image synergyTier = null!;

    [Wired]
    private Label synergyName = null!;

    public void Show()
    {
        var (next, tier) = (SubArrowBonuses.NextStep, SubArrowBonuses.MinTier);
        levelNow.Name.Text = Phrases.Labelled(Texts.Get("NowTotalLevel"), NumberText.Full(SubArrowBonuses.TotalLevel));
        levelNow.Show(Plus(SubArrowBonuses.Attack));
        levelNext.Name.Text = Texts.Format("SynergyLevel", next.TotalLevel);
        levelNext.Show(Plus(next.Attack));
        synergy.Name.Text = Texts.Format("TierEffectT", tier);
        synergy.Show(Phrases.Labelled(Texts.Get("Agility"), Plus(SubArrowBonuses.Synergy(tier))));
        synergyTier.Sprite = Sprites.Get(ArrowData.tierImg[tier]);
        synergyName.Text = QuiverName(tier);
    }

    public void OpenTierInfo()
    {
        // Range takes a count and not an end, hence the + 1: with a MaxTier of 5 it yields the 4
        // tiers 2 to 5.
        var lines = Enumerable
            .Range(FirstTierWithSynergy, SubArrows.MaxTier - FirstTierWithSynergy + 1)
            .Select(tier => Phrases.Labelled($"T{tier} {QuiverName(tier)}", Plus(SubArrowBonuses.Synergy(tier))));
        Object
            .InParents<EquipPopup>()!
            .Explain(new SkillNote("stat_move", Texts.Get("Agility"), string.Join('\n', lines)));
    }

    /// <summary>
    /// The keys run one below the tier: tier 3 reads QuiverName2, while tiers 0 and 1 share
    /// QuiverName0.
    /// </summary>
    private static string QuiverName(int tier) => Texts.Get($"QuiverName{Math.Max(tier - 1, 0)}");

    private static string Plus(float fraction) => NumberText.SignedPercent(fraction * 100);
}
