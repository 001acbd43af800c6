using Game;

namespace Autoplay;

/// <summary>
/// Evolves and awakens the companions, puts those of the highest rank on the castle, and claims the codex's rewards.
/// </summary>
internal sealed class CompanionErrand(Hand hand) : Errand(hand)
{
    // Its passive holds the archer at 1.3 shots a second. The battle power falls to an eighth, so nobody keeps it.
    private const int SlowingSpecies = 21;

    private static IEnumerable<int> Owned => ZirerDatabase.Instance.GetAllReleasedZirers().Where(Data.IsHaveZirer);

    protected override void Do()
    {
        Open("popupButtonController/zirer", "evolveAllButton");
        for (var place = 0; place < ZirerParty.PlaceCount; place++)
        {
            if (BetterFor(place) is { } number && Select(number) && Click("equipButton"))
                Click($"place{place}");
        }
        foreach (var number in Owned.Where(ZirerAwakeningData.CanAwakenLevelUp).Where(Select))
            ClickEach("detailButton", "levelTab", "awakenButton");
        foreach (var number in Owned.Where(Data.CanReceiveNewZirerReward).Where(Select))
            ClickEach("detailButton", "codexTab", "claimButton");
    }

    private static int? BetterFor(int place)
    {
        var held = ZirerParty.Slots[place].Value;
        return Owned
            .Where(number => ZirerParty.IsOpen(place) && ZirerParty.Fits(number, place) && !Data.IsEquipedZirer(number))
            .Where(number => ZirerDatabase.GetGroupNumber(number) != SlowingSpecies)
            .Where(number =>
                held == ZirerParty.Empty || ZirerDatabase.GetZirerRank(number) > ZirerDatabase.GetZirerRank(held)
            )
            .OrderByDescending(ZirerDatabase.GetZirerRank)
            .Cast<int?>()
            .FirstOrDefault();
    }
}
