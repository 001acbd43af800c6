using Game;

namespace Autoplay;

/// <summary>
/// Trains the fighting spirit of the companions with what the day's sweep brings, and lets them fight by it from its
/// first level on.
/// </summary>
internal sealed class SpiritErrand(Hand hand) : Errand(hand)
{
    protected override void Do()
    {
        if (Fighting.CanSweep && Open("baseMenuList/growth"))
            Click("sweepButton");
        if (Open("baseMenuList/growth", "fightingTab"))
            Hold("levelUpButton");
        if (Fighting.Level > 0 && !Fighting.IsOn && Open("baseMenuList/growth"))
            Click("fightToggle");
    }
}
