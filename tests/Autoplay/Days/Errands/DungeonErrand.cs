/*
 * Goes through the dungeons that are on offer and unlocked. Each is fought for as long as its
 * count of cleared floors rises, and what can still be paid for goes into a sweep.
 */
using Engine;
using Game;
using Game.Screens;

namespace Autoplay;

/// <summary>Spends every key: on new floors and records while they are won, and then on sweeps.</summary>
internal sealed class DungeonErrand(Hand hand) : Errand(hand)
{
    private const int MostFloors = 10;

    private static readonly string[] Tabs =
    [
        "infiltrationTab",
        "frontTab",
        "bountyTab",
        "mineTab",
        "trialTab",
        "wyvernTab",
        "spiritLandTab",
    ];

    protected override void Do()
    {
        // Paired by position, so the tabs must keep the order of Dungeons.All.
        foreach (var (dungeon, tab) in Dungeons.All.Zip(Tabs))
        {
            if (dungeon is not { IsOffered: true, LockedBecause: null })
                continue;
            Repeat(MostFloors, () => WinsNewFloor(dungeon, tab));
            if (OpenLobby(dungeon, tab))
                Sweep(dungeon);
        }
    }

    private bool OpenLobby(Dungeon dungeon, string tab) => dungeon.Price.CanPay && Open("baseMenuList/dungeons", tab);

    private bool WinsNewFloor(Dungeon dungeon, string tab)
    {
        var cleared = (dungeon as FloorDungeon)?.Cleared;
        if (OpenLobby(dungeon, tab) && Click("enterButton"))
            WatchFight();
        // Without floors both sides are null and the comparison is false, so such a dungeon is
        // fought at most once before the sweep.
        return (dungeon as FloorDungeon)?.Cleared > cleared;
    }

    private void Sweep(Dungeon dungeon)
    {
        // With Cleared at 5, picks the row of floor 4. Without such a row nothing is picked, and
        // the sweep goes on.
        if (dungeon is FloorDungeon floors)
            Click(
                Sight.All<FloorCell>().Find(cell => cell.Floor == floors.Cleared - 1)?.Object.Find("row")!.Get<Box>()
            );
        if (!Click("sweepButton"))
            return;
        Click("most");
        Click("confirmSweep");
    }
}
