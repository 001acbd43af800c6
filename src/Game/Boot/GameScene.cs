using Engine;
using Game.Battle;

namespace Game.Boot;

/// <summary>Starts the game scene, step by step.</summary>
public sealed class GameScene : Component
{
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
            Run(StartQuestsAfterGreeting);
        else
            QuestManager.Instance.FirstStart();
    }

    // A talk, and whatever it then asks for, may keep the greeting waiting for minutes.
    private static async Task StartQuestsAfterGreeting(CancellationToken ct)
    {
        await OfflineGreeting.WaitUntilRead(ct);
        QuestManager.Instance.FirstStart();
    }

    private static void GiveStarterBow()
    {
        var bow = ArrowData.Bow(Weapon_type.Short_bow, 0)!;
        if (bow.Count.Value < 0 || bow.Level.Value < 0)
            bow.Count.Value = bow.Level.Value = 0;
    }
}
