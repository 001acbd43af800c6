namespace Autoplay;

/// <summary>Claims the daily, weekly and repeating missions.</summary>
internal sealed class MissionErrand(Hand hand) : Errand(hand)
{
    protected override void Do()
    {
        Open("baseMenuList/missions");
        foreach (var tab in (string[])["tab0", "tab1", "tab2"])
            Repeat(2, () => Click(tab) && Click("claimAll")); // the missions' points open boxes
    }
}
