using Engine;

namespace Game;

// The conquest map (0) has one cell per area; its two sub-maps store their areas as bits.
public sealed partial class DB_PlayerGameData
{
    public DB_PrefLong[]? GetConquestMapList(int map)
    {
        switch (map)
        {
            case 1:
                return conquestMap2List;
            case 2:
                return conquestMap3List;
            default:
                Log.Error("Conquest", $"There is no sub-map {map}.");
                return null;
        }
    }

    public bool IsConquestNodeCleared(int map, int node) =>
        map switch
        {
            0 => conquestAreaList[node].Value > 0,
            1 or 2 => BitMaskUtil.HasBit(GetConquestMapList(map)!, node),
            _ => false,
        };

    public void SetConquestNodeCleared(int map, int node)
    {
        if (map == 0)
            conquestAreaList[node].Value = 1;
        else if (map is 1 or 2)
            BitMaskUtil.SetBit(GetConquestMapList(map)!, node);
    }

    /// <summary>Counts the cleared areas of all maps and stores the sum.</summary>
    public int GetConquestClearCount() =>
        conquestAreaCount.Value =
            conquestAreaList.Count(area => area.Value == 1)
            + BitMaskUtil.CountBits(conquestMap2List)
            + BitMaskUtil.CountBits(conquestMap3List);

    public int GetConquestEvent() => conquestEventGetReward.Count(reward => reward.Value == 1);
}
