using Engine;
using Game.Battle;

namespace Game.Boot;

/// <summary>Starts the game scene, step by step.</summary>
public sealed class GameScene : Component
{
    /// <summary>The guide does not wait longer for a server that is slow or away.</summary>
    private const float MaxAnswerSeconds = 3;

    public override void OnStart()
    {
        base.OnStart();
        PresetRefund.PayOnce();
        Jobs.EnsurePresetLockByJob();
        GiveStarterBow();
        GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);
        StatManager.Instance.CalPowerPoint();
        App.Current.RunInBackground = true;
        StageManager.Instance.Init();
        foreach (var starter in Discover.All<Starter>())
            starter.Begin(Object);
        if (DB_PlayerGameData.Ins.firstCastle.Value == 0)
            return; // the opening starts the quests
        if (QVServerAction.IsOnline)
            Run(StartQuestsAfterNotices);
        else
            QuestManager.Instance.FirstStart();
    }

    // The server's first answer brings the day's announcements and the greeting. A talk, and whatever it then asks for,
    // might keep them waiting for minutes.
    private static async Task StartQuestsAfterNotices(CancellationToken ct)
    {
        QuestManager.Instance.CountAhead();
        var lastCheck = DB_PlayerGameData.Ins.lastMainCheckTime;
        var (known, end) = (lastCheck.Value, Time.RealNow + MaxAnswerSeconds);
        await Frames.Until(() => lastCheck.Value != known || Time.RealNow >= end, ct);
        await Frames.Until(() => PopupManager.Instance.IsScreenFree, ct);
        QuestManager.Instance.FirstStart();
    }

    private static void GiveStarterBow()
    {
        var bow = ArrowData.Bow(Weapon_type.Short_bow, 0)!;
        if (bow.Count.Value < 0 || bow.Level.Value < 0)
            bow.Count.Value = bow.Level.Value = 0;
    }
}
