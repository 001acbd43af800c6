using Engine;

namespace Game;

/// <summary>The collection opens by itself, and says so.</summary>
public sealed record OfflineGreetingArgs() : PopupArgs(GameScenePopupIndex.TerritoryExtractorCollectionPopup);

/// <summary>Greets the player with what the time away has earned, as soon as the screen is free.</summary>
public sealed class OfflineGreeting : Starter
{
    public override void Begin(SceneObject life)
    {
        var data = DB_PlayerGameData.Ins;
        data.extractorPendingOfflineSec.reporter.Add(_ => Queue(), life);
        data.lastMainCheckTime.reporter.Add(_ => Queue(), life); // what was left unclaimed, behind a new day's announcements
        PopupManager.Instance.AllHidden.Add(Queue, life); // closing all popups drops the queued ones too
    }

    // A collection that the player has opened pays the time away when it is closed.
    private static void Queue()
    {
        var greeting = new OfflineGreetingArgs();
        var isOpen = PopupManager.Instance.IsOpen(greeting.Popup);
        if (ArcherLook.Gender != Gender.Unknown && Extractor.HasClaimableOfflineReward && !isOpen)
            PopupManager.Instance.EnqueueSequentialPopup(greeting);
    }
}
