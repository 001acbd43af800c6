using System.Web;
using Engine;

namespace Game;

/// <summary>Opens the popup that a link's host names, once the game runs and the tutorial is over.</summary>
public sealed class DeeplinkRouter : Singleton<DeeplinkRouter>
{
    private static readonly Dictionary<string, GameScenePopupIndex> PopupOfHost = new(StringComparer.OrdinalIgnoreCase)
    {
        ["summon"] = GameScenePopupIndex.SummonPopup,
        ["gacha"] = GameScenePopupIndex.SummonPopup,
        ["character"] = GameScenePopupIndex.CharacterPopup,
        ["dungeon"] = GameScenePopupIndex.DungeonPopup,
        ["shop"] = GameScenePopupIndex.ShopPopup,
        ["mail"] = GameScenePopupIndex.MailPopup,
        ["event"] = GameScenePopupIndex.EventPopup,
        ["attendance"] = GameScenePopupIndex.Attendance28DPopup,
        ["pass"] = GameScenePopupIndex.PassPopup,
        ["battlepass"] = GameScenePopupIndex.PassPopup,
    };

    private Running routing;

    protected override bool SurvivesScenes => true;

    private static bool CanRoute =>
        QuestManager.HasInstance
        && QuestManager.Instance.tutorialQuestInfos.Count > 0
        && Unlocks.HasReached(QuestTable.FixedCount);

    /// <summary>Null for a link that names no popup.</summary>
    public static GameScenePopupIndex? Resolve(string url) =>
        PopupOfHost.TryGetValue(ExtractHost(url), out var popup) ? popup : null;

    /// <summary>Replaces a link that still waits. A campaign in the query is reported at once.</summary>
    public void OnDeeplinkReceived(string url)
    {
        if (url.Split('#')[0].Split('?', 2) is [_, var query])
            AttributionRelay.ReportAttribution(HttpUtility.ParseQueryString(query));
        routing.Stop();
        if (Resolve(url) is not { } popup)
            return;
        routing = Run(async ct =>
        {
            await Frames.Until(() => CanRoute, ct);
            PopupManager.Instance.ShowPopup(popup);
        });
    }

    private static string ExtractHost(string url)
    {
        if (Uri.TryCreate(url, UriKind.Absolute, out var link) && link.Host.Length > 0)
            return link.Host;
        return url.Split("://", 2) is [_, var rest] ? rest.Split(['/', '?', '#'])[0] : "";
    }
}
