namespace Autoplay;

/// <summary>Claims the day's reward for the best stage.</summary>
internal sealed class RankingErrand(Hand hand) : Errand(hand)
{
    protected override void Do()
    {
        if (Open("expandMenuButton", "expandMenuGrid/rankings", "rewardButton"))
            Click("claim");
    }
}
