using Engine;

namespace Game;

/// <summary>
/// Follows the server's clock for the upgrades and the mine, and keeps their progress when the clock is set back.
/// </summary>
internal sealed class TerritoryClock : Component
{
    private const string LastSeenKey = "TerritoryLastSeenTime";

    private long lastSeen;

    public override void OnWake()
    {
        base.OnWake();
        lastSeen = SaveFile.Values.Get(LastSeenKey, 0L);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        var now = QVTime.Ins.GetServerEpochTime();
        if (!QVTime.Ins.IsServerTimeSynced || now == lastSeen)
            return;
        foreach (var building in Building.All)
            KeepElapsedTime(building.UpgradeStartCell, now);
        KeepElapsedTime(DB_PlayerGameData.Ins.lastMineClaimTimeUtc, now);
        SaveFile.Values.Set(LastSeenKey, lastSeen = now);
    }

    /// <summary>Moves a start back as far as the clock went back. No start stays in the future.</summary>
    private void KeepElapsedTime(DB_PrefLong start, long now)
    {
        if (start.Value > 0 && (now < lastSeen || now < start.Value))
            start.Value = Math.Clamp(start.Value - Math.Max(lastSeen - now, 0), 1, now);
    }
}

internal sealed class TerritoryStarter : Starter
{
    public override void Begin(SceneObject life)
    {
        life.Add<TerritoryClock>();
        QuestManager.Instance.Started.Add(
            quest =>
            {
                if (quest.Id == Unlocks.TerritoryQuest)
                    GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged); // the buildings' bonuses begin
            },
            life
        );
    }
}
