/*
 * Claims from the calendar first, then opens the events and visits just the tabs with a badge,
 * where it clicks whatever claim, final, hatch and feed buttons it finds.
 */
using Game.Screens;

namespace Autoplay;

/// <summary>Claims the calendar, and the events that show a badge.</summary>
internal sealed class EventErrand(Hand hand) : Errand(hand)
{
    protected override void Do()
    {
        if (Open("expandMenuButton", "expandMenuGrid/calendar"))
            ClickEach("claimButton");
        Open("baseMenuList/events");
        foreach (var tab in Sight.All<EventTabItem>())
        {
            if (Sight.HasBadge(tab.Object) && Click(tab))
                ClickEach("claimButton", "finalButton", "hatchButton", "feedButton");
        }
    }
}
