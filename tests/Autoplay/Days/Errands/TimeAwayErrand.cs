namespace Autoplay;

/// <summary>Takes what the time away has earned: its greeting pays when it is closed.</summary>
internal sealed class TimeAwayErrand(Hand hand) : Errand(hand)
{
    private const double GreetingSeconds = 10;

    protected override void Do() => Hand.Wait(GreetingSeconds);
}
