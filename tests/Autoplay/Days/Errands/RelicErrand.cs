using Game;

namespace Autoplay;

/// <summary>Opens the relic cube: by hand until it can go on by itself.</summary>
internal sealed class RelicErrand(Hand hand) : Errand(hand)
{
    private const int MostOpenings = 30;

    protected override void Do()
    {
        Repeat(MostOpenings, () => !Relics.IsAutoOpen && Relics.CanOpen && OpenByHand());
        if (Relics.IsAutoOpen && Relics.CanOpen)
            Open("relicAuto", "relicCube");
        WaitWhile(() => Sight.Button("relicAuto")?.Object.Find("autoCheck") is { Active: true });
    }

    private bool OpenByHand()
    {
        Open("relicCube");
        Hand.Wait(Hand.QuickSeconds);
        return Click($"card{Relics.BestCard}");
    }
}
