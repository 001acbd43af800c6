/*
 * Tells how many advertisement summons a kind has left and how long the wait still is, both from
 * saved cells, and books each use. Use checks neither, so its caller must ask first.
 */
using Engine;

namespace Game;

/// <summary>The summons for watching an advertisement: a few a day for each kind, with a wait between two.</summary>
public static class AdSummons
{
    public const int Placement = 1016;

    internal const int CooldownSeconds = 300;

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    public static int Left(Summon_type kind) => Math.Max(0, Data.GetAdsMaxCount(kind) - Data.GetAdsCount(kind)!.Value);

    public static long SecondsToWait(Summon_type kind) =>
        Math.Max(0, Data.GetAdsCool(kind)!.Value - Time.Wall.ToUnixTimeSeconds());

    public static bool IsReady(Summon_type kind) => Left(kind) > 0 && SecondsToWait(kind) == 0;

    public static string? RefusedBecause(SummonBanner banner) =>
        banner.AdDraws == null || Left(banner.Kind) == 0 ? Texts.Get("SummonAdsUsedUp")
        : SecondsToWait(banner.Kind) is > 0 and var seconds ? Texts.Format("SummonAdWait", Durations.Left(seconds))
        : null;

    internal static void Use(Summon_type kind)
    {
        // With advertisements removed, one use takes all that is left: at 3 left the count rises
        // by 3, Left becomes 0 and no wait is set.
        Data.GetAdsCount(kind)!.Value += QVAds.AreRemoved ? Left(kind) : 1;
        if (!QVAds.AreRemoved)
            Data.GetAdsCool(kind)!.Value = Time.Wall.ToUnixTimeSeconds() + CooldownSeconds;
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.SummonAdsChange);
    }
}
