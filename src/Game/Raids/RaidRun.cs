namespace Game;

/// <summary>One fight against a raid's boss.</summary>
/// <param name="Season">In which it began; it counts only if it also ends there.</param>
/// <param name="LogNo">The server's number for it; 0 when the server could not be reached.</param>
public sealed record RaidRun(RaidMode Raid, int Boss, int Season, int LogNo = 0)
{
    public RaidScore Score { get; } = new();
}

public sealed record RaidResultPopupArgs(RaidRun Run) : PopupArgs(GameScenePopupIndex.RaidResultPopup);
