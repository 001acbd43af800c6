using Game;
using Game.Battle;

namespace Autoplay;

/// <summary>Lets the archer fight, and moves back a chapter whenever the castle does not hold.</summary>
internal sealed class FarmErrand(Hand hand, TimeSpan end) : Errand(hand)
{
    private static readonly TimeSpan Longest = TimeSpan.FromMinutes(5);
    private static readonly TimeSpan Look = TimeSpan.FromMinutes(1);

    private bool hasFallen;

    protected override void Do()
    {
        var until = Hand.Played + Longest < end ? Hand.Played + Longest : end;
        GlobalEventModule.AddEvent(StageEvent.CastleFell, OnFall);
        while (Hand.Played < until)
        {
            hasFallen = false;
            Hand.Wait(Math.Min(Look.TotalSeconds, (until - Hand.Played).TotalSeconds));
            if (hasFallen && Open("moveBtnGroup", "downChapter"))
                Click("moveButton");
        }
        GlobalEventModule.RemoveEvent(StageEvent.CastleFell, OnFall);
    }

    private void OnFall() => hasFallen = true;
}
