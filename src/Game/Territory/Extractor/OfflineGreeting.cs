using Engine;

namespace Game;

/// <summary>The collection opens by itself, and says so.</summary>
public sealed record OfflineGreetingArgs() : PopupArgs(GameScenePopupIndex.TerritoryExtractorCollectionPopup);

/// <summary>Greets the player with what the time away has earned, as soon as the screen is free.</summary>
public sealed class OfflineGreeting : Starter
{
    private const GameScenePopupIndex Collection = GameScenePopupIndex.TerritoryExtractorCollectionPopup;

    /// <summary>How long the server may take to tell the time away.</summary>
    private const float AnswerSeconds = 3;

    private static bool IsOpen => PopupManager.Instance.IsOpen(Collection);

    public override void Begin(SceneObject life)
    {
        DB_PlayerGameData.Ins.extractorPendingOfflineSec.reporter.Add(_ => Queue(), life);
        PopupManager.Instance.AllHidden.Add(Queue, life); // closing all popups drops the queued ones too
        Queue();
    }

    /// <summary>Ends as soon as it is known that there is no greeting, or the player is done with it.</summary>
    public static async Task WaitUntilRead(CancellationToken ct)
    {
        var lastCheck = DB_PlayerGameData.Ins.lastMainCheckTime;
        var (known, end) = (lastCheck.Value, Time.RealNow + AnswerSeconds);
        await Frames.Until(() => IsOpen || IsSettled() || Time.RealNow >= end, ct);
        await Frames.Until(() => !IsOpen && !Guide.IsPlayerOccupied, ct);

        bool IsSettled() => lastCheck.Value != known && !Extractor.HasClaimableOfflineReward;
    }

    // A collection that the player has opened pays the time away when it is closed.
    private static void Queue()
    {
        if (ArcherLook.Gender != Gender.Unknown && Extractor.HasClaimableOfflineReward && !IsOpen)
            PopupManager.Instance.EnqueueSequentialPopup(new OfflineGreetingArgs());
    }
}
