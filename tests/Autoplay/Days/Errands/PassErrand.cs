namespace Autoplay;

/// <summary>Claims the passes that show a badge.</summary>
internal sealed class PassErrand(Hand hand) : Errand(hand)
{
    private const int PassCount = 8;

    protected override void Do()
    {
        Open("baseMenuList/pass");
        foreach (var tab in Enumerable.Range(0, PassCount).SelectMany(number => Sight.Buttons($"tab{number}")))
        {
            if (Sight.HasBadge(tab.Object) && Click(tab))
                Click("claimAllButton");
        }
    }
}
