/*
 * Level buttons are looked up only after the ad buttons have been clicked.
 */
namespace Autoplay;

/// <summary>Renews and raises the blessings.</summary>
internal sealed class BlessingErrand(Hand hand) : Errand(hand)
{
    protected override void Do()
    {
        if (Open("baseMenuList/blessings"))
            ClickEach("adButton", "levelButton");
    }
}
