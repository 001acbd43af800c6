using Engine;

namespace Game;

/// <summary>What the server's settings say of the ten pickup banners, by their slots 0 to 9.</summary>
public static class PickupBanners
{
    /// <summary>The companions of a banner: type 0 pickup, 1 attribute, 2 reissue. Other text is skipped.</summary>
    public static List<int> GetPickUpInts(int type, int slot) =>
        [
            .. QVGameSetting
                .Ins.GetSummonZirerNum(type, slot)
                .Split(',')
                .Select(text => int.TryParse(text, out var number) ? number : (int?)null)
                .OfType<int>(),
        ];

    /// <summary>Seconds until the banner ends: negative when it has ended, or its end is not a time.</summary>
    public static double GetPickUpTimes(int slot, int type = 0) =>
        EventEndTimeUtil.TryGetEndUtcEpoch(QVGameSetting.Ins.GetSummonZirerTime(type, slot), out var end)
            ? end - Time.Wall.ToUnixTimeMilliseconds() / 1000.0
            : -1;
}
