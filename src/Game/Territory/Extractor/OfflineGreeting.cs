using Engine;
using static Game.Define;

namespace Game;

/// <summary>Greets the player with what the time away has earned, as soon as the screen is free.</summary>
public sealed class OfflineGreeting : Starter
{
    public const string AutoOpenArg = "offlineAutoOpen";

    public override void Begin(SceneObject life)
    {
        DB_PlayerGameData.Ins.extractorPendingOfflineSec.reporter.Add(_ => Queue(), life);
        PopupManager.Instance.AllHidden.Add(Queue, life); // closing all popups drops the queued ones too
        Queue();
    }

    // A collection that the player has opened pays the time away when it is closed.
    private static void Queue()
    {
        const GameScenePopupIndex collection = GameScenePopupIndex.TerritoryExtractorCollectionPopup;
        if (
            ArcherLook.Gender != Gender.Unknown
            && Extractor.HasClaimableOfflineReward
            && !PopupManager.Instance.IsOpen(collection)
        )
            PopupManager.Instance.EnqueueSequentialPopup(collection, AutoOpenArg);
    }
}
