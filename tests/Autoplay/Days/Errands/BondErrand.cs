/*
 * Goes through the party twice over for each companion: first affinity, then the weapon. The rules
 * are asked before any page is opened, and a null reason means that nothing stands in the way.
 */
using Game;

namespace Autoplay;

/// <summary>Raises the affinity of the party's best companions, and summons and enchants their weapons.</summary>
internal sealed class BondErrand(Hand hand) : Errand(hand)
{
    private const int MostWeaponSteps = 20;

    protected override void Do()
    {
        foreach (var companion in Party)
        {
            if (ZirerAffinity.WhyNot(companion) == null && Select(companion) && Click("detailButton"))
            {
                Click("affinityTab");
                Hold("raiseButton");
                ClickEach("claimButton");
            }
            // Asked anew before each step, as the last one may have used up what it costs.
            if (CanArm(companion) && Select(companion) && Click("detailButton") && Click("weaponTab"))
                Repeat(MostWeaponSteps, () => CanArm(companion) && Arm(companion));
        }
    }

    private static bool CanArm(int companion) =>
        ZirerWeaponUpgrades.WhyNoSummon(companion) == null
        || (ZirerWeapons.HeldBy(companion) != null && ZirerWeaponUpgrades.WhyNoEnchant(companion) == null);

    private bool Arm(int companion)
    {
        // Summoning comes first; enchanting is left for when it is barred.
        if (ZirerWeaponUpgrades.WhyNoSummon(companion) != null)
            return Click("enchantButton") && Click("confirmEnchant");
        var replacesWeapon = ZirerWeapons.HeldBy(companion) != null;
        return Click("summonButton") && (!replacesWeapon || Click("confirmSummon"));
    }
}
