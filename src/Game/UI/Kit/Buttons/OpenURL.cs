/*
 * Picks an address by language, from the server's or the game's settings, and hands it to Open,
 * through which all the handlers go. The language is read at each call, so a change applies from
 * the next click.
 */
using Engine;

namespace Game;

/// <summary>Click handlers that open web pages. Some pages have a separate Korean version.</summary>
public sealed class OpenURL : Component
{
    private static QVServerAction Server => QVServerAction.Ins;
    private static QVGameSetting Settings => QVGameSetting.Ins;
    private static bool IsKorean => Texts.Language == "Korean";

    /// <summary>Only the Korean forum has a board for each subject.</summary>
    public static string BoardOf(string koreanBoard) => IsKorean ? koreanBoard : Server.URL_COMMUNITY_ENG;

    public void CafeURL() => Open(IsKorean ? Server.URL_COMMUNITY_KOR : Server.URL_COMMUNITY_ENG);

    /// <summary>
    /// In other languages than Korean this opens the English community page.
    /// </summary>
    public void CouponURL() => Open(BoardOf(Settings.s_url_coupon));

    public void PrivacyPolicy() => OpenPost(3);

    public void FirstPurchase() => OpenPost(298);

    public void AbilityInfo() => OpenPost(298);

    public void GameOperationPolicy()
    {
        if (IsKorean)
            Open(Settings.s_url_privacy_policy);
        else
            OpenPost(11);
    }

    public void CafeOperationPolicy()
    {
        if (IsKorean)
            Open(Settings.s_url_operating_policy);
        else
            OpenPost(14);
    }

    /// <summary>
    /// Trimming the slash gives the same address whether or not the setting ends with one.
    /// </summary>
    private static void OpenPost(int number) => Open($"{Settings.s_url_cafe.TrimEnd('/')}/tarnwickello/{number}");

    private static void Open(string url) => QVServerAction.OpenExternalURL(url);
}
