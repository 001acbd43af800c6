using System.Runtime.InteropServices;
using Engine;

namespace Game.Screens;

/// <summary>The buildings and companions of one region, drawn from back to front.</summary>
public sealed class RegionView : Component
{
    private const float StandUpIntervalSeconds = 0.05f;

    private readonly List<BuildingSlot> buildings = [];
    private readonly List<MapWalker> walkers = [];

    public override void OnWake()
    {
        base.OnWake();
        Object.InChildren(buildings);
        Object.InChildren(walkers);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        for (var i = 0; i < buildings.Count; i++)
            buildings[i].StandUp(i * StandUpIntervalSeconds);
        var data = DB_PlayerGameData.Ins;
        List<int> free = [.. Enumerable.Range(0, data.zirerEvolution.Length).Where(data.IsHaveZirer)];
        Chance.Source.Shuffle(CollectionsMarshal.AsSpan(free));
        // Two ranks of one species look like twins, so the second of each comes after all others.
        free =
        [
            .. free.GroupBy(ZirerDatabase.GetGroupNumber)
                .SelectMany(ranks => ranks.Index())
                .OrderBy(pair => pair.Index)
                .Select(pair => pair.Item),
        ];
        foreach (var walker in walkers.OrderBy(walker => walker.Stands)) // anyone can stand, so those choose last
            walker.ShowOneOf(free);
    }

    // One pass of a bubble sort a frame keeps up with the walkers.
    public override void OnLateUpdate()
    {
        base.OnLateUpdate();
        var figures = Object.Children;
        for (var i = 1; i < figures.Count; i++)
        {
            if (figures[i].LocalPosition.Y > figures[i - 1].LocalPosition.Y)
                figures[i].Index = i - 1;
        }
    }
}
