using Engine;

namespace Game;

public sealed class NewbiePackageData
{
    [Names("term")]
    public string Name { get; init; } = "";

    [Names("term")]
    public string Bubble { get; init; } = "";

    /// <summary>What it would cost in golden jewels, were it not a gift.</summary>
    public int Worth { get; init; }
    public Reward[] Items { get; init; } = [];
}

/// <summary>Gifts for a new player, one after another. Each is ready after a wait on the server's clock.</summary>
public sealed class NewbieEventService : Singleton<NewbieEventService>
{
    private Running announcing;

    /// <summary>Raised every second while there is a gift, and after a claim.</summary>
    public Signal Updated { get; } = new();

    /// <summary>Set during raids.</summary>
    public bool ForceDisable
    {
        get;
        set
        {
            field = value;
            RefreshState();
        }
    }

    public static int CurrentPackageIndex => Data.evNewbieProgress.Value;

    /// <summary>Null after the last one.</summary>
    public static NewbiePackageData? Gift => Assets.Table<NewbiePackageData>().ElementAtOrDefault(CurrentPackageIndex);

    /// <summary>A gift is waited for, or ready.</summary>
    public static bool IsOffered => IsOpen && Data.evNewbieExpireTime.Value > 0;
    public static int SecondsLeft => IsOffered ? QVTime.Ins.GetRestOfTimeSec_ToEnd(Data.evNewbieExpireTime.Value) : 0;
    public static bool CanClaimCurrentPackage => IsOffered && SecondsLeft == 0;

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;
    private static QVGameSetting Settings => QVGameSetting.Ins;

    private static bool IsOpen =>
        QVTime.Ins.IsServerTimeSynced
        && Gift != null
        && Unlocks.HasReached(Settings.i_newbie_event_appear_quest_number);

    /// <summary>A gift without a wait never starts.</summary>
    private static int WaitMinutes =>
        CurrentPackageIndex switch
        {
            0 => Settings.i_newbie_event_time_1,
            1 => Settings.i_newbie_event_time_2,
            2 => Settings.i_newbie_event_time_3,
            3 => Settings.i_newbie_event_time_4,
            4 => Settings.i_newbie_event_time_5,
            _ => 0,
        };

    public override void OnWake()
    {
        base.OnWake();
        Run(ct => Frames.Every(Clock.Real, 1, Tick, ct));
    }

    /// <summary>A gift with a choice of companions is paid only when the choice is made.</summary>
    public void Claim()
    {
        if (!CanClaimCurrentPackage)
            return;
        var items = Gift!.Items;
        if (items.Select(item => ZirerChoice.Of(item.Type)).FirstOrDefault(choice => choice != null) is { } choice)
            choice.Offer(PayTheRest, ZirerSelectCloseMode.HideAll);
        else if (Rewards.Pay(items, DiaGainSource.Event) is [_, ..] given)
        {
            MoveToNextPackage();
            Rewards.Show(given);
        }

        List<Reward> PayTheRest()
        {
            var rest = Rewards.Pay(items.Where(item => ZirerChoice.Of(item.Type) == null), DiaGainSource.Event);
            MoveToNextPackage();
            if (IsOffered)
                PopupManager.Instance.EnqueueSequentialPopup(GameScenePopupIndex.NewbiePopup);
            return rest;
        }
    }

    private void Tick()
    {
        if (IsOpen)
            RefreshState();
    }

    private void MoveToNextPackage()
    {
        announcing.Stop(); // the player has found the gifts before the guide left room to show them
        Data.evNewbieProgress.Value++;
        Data.evNewbieExpireTime.Value = 0;
        RefreshState();
    }

    private void RefreshState()
    {
        var end = int.CreateSaturating(QVTime.Ins.GetServerEpochTime() + WaitMinutes * TimeSpan.SecondsPerMinute);
        if (IsOpen && !IsOffered && !ForceDisable && WaitMinutes > 0)
        {
            Data.evNewbieExpireTime.Value = end;
            if (CurrentPackageIndex == 0)
                announcing = Run(ct => Guide.ShowAtNextPause(GameScenePopupIndex.NewbiePopup, ct));
        }
        else if (IsOffered && WaitMinutes > 0 && Data.evNewbieExpireTime.Value > end)
        {
            Data.evNewbieExpireTime.Value = end; // the clock was set back, which must not prolong the wait
        }
        Updated.Raise();
    }
}
