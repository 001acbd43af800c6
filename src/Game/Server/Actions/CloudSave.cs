using System.Text.Json.Nodes;
using Engine;

namespace Game;

// Copies the player's progress to the server.
public sealed partial class QVServerAction
{
    private readonly CloudDelta delta = new();
    private readonly List<SaveCargo> cargo = [];
    private int savesUnderWay;
    private bool hasUnsaved; // a save was lost, or had no room for all of the cargo

    public bool isCloudSavingNow => savesUnderWay > 0;

    /// <summary>A save was put together in this run.</summary>
    public bool hasBuiltSaveJsonThisSession { get; private set; }

    /// <summary>The player's place in the stage ranking; 0 while unknown.</summary>
    public int iRankingOrderMy_Stage { get; private set; }

    /// <summary>Takes something along with the next save. It asks for none itself.</summary>
    public void SendWithNextSave(SaveCargo what) => cargo.Add(what);

    /// <param name="CALL_TYPE">Why: one of the reasons in <see cref="QVGameSetting"/>.</param>
    /// <param name="FORCE_SAVE">Also right after another save, or beside one that is under way.</param>
    public void account_cloud_save_doing(int CALL_TYPE, bool FORCE_SAVE)
    {
        if (!bLogined)
        {
            if (EndsGame(CALL_TYPE)) // the player waits for it
            {
                Notices.Wait(false);
                Notices.Toast(Texts.Get("MESSAGE_INTERNET_CONNECTION_ERROR"));
            }
            return;
        }
        DB_Pref.FlushPrefs();
        if (!FORCE_SAVE && (isCloudSavingNow || sinceCloudSave < QVGameSetting.Ins.f_delay_cloud_save_block_min))
        {
            return;
        }
        (sinceCloudSave, hasUnsaved, hasBuiltSaveJsonThisSession) = (0, false, true);
        if (CALL_TYPE == QVGameSetting.CLOUD_SAVE_CHANGE_DEVICE)
        {
            Notices.Wait(true);
            GControl.TimeScale_Stop();
        }
        int version = DB_Pref.AddPrefInt(Identity.SaveVersionKey, 1);
        var request = MakeSendingJsonClass("account_cloud_save", "account");
        request["svType"] = ReasonToTell(CALL_TYPE);
        request["saveVer"] = version;
        delta.AddTo(request, version, IsTableIn);
        var aboard = Load(request);
        Run(ct => Save(CALL_TYPE, version, request, aboard, ct));
    }

    /// <summary>Saves, and is true when the server has everything that the player had reached until now.</summary>
    public async Task<bool> SaveToServer(int CALL_TYPE, CancellationToken ct)
    {
        await Frames.Until(() => !isCloudSavingNow, ct); // what is under way may get lost yet
        account_cloud_save_doing(CALL_TYPE, true);
        await Frames.Until(() => !isCloudSavingNow, ct);
        return bLogined && !hasUnsaved;
    }

    private async Task Save(int reason, int version, JsonObject request, List<SaveCargo> aboard, CancellationToken ct)
    {
        savesUnderWay++;
        ServerAnswer answer;
        try
        {
            answer = await Send(request, [], inLine: !IsUrgent(reason), ct);
        }
        finally
        {
            savesUnderWay--;
        }
        bool hasArrived = answer.Outcome == Outcome.Done;
        if (
            (!hasArrived || answer.Message == "account_cloud_save_success_2")
            && QVGameSetting.Ins.i_server_fail_return == 1
        )
        {
            delta.Forget(version);
        }
        hasUnsaved |= !hasArrived || cargo.Count > 0;
        cargo.InsertRange(0, aboard.Where(piece => piece.IsKept && !hasArrived));
        foreach (var piece in aboard.Where(piece => !piece.IsKept || hasArrived))
        {
            piece.Landed?.Invoke(hasArrived ? answer : null);
        }
        if (hasArrived)
        {
            GemOrders.Forget(answer.Fields["gaOk"]);
            if (answer.Int("nsn") is > 0 and var server)
            {
                Identity.Ins.MoveToServer(server);
            }
            if (answer.Int("msr") is not 0 and var rank)
            {
                iRankingOrderMy_Stage = rank;
            }
        }
        else if (EndsGame(reason))
        {
            GControl.TimeScale_Play(); // nothing is left behind that the server doesn't have
        }
        Tell(answer);
        if (hasArrived)
        {
            AfterSave(reason);
        }
        Notices.Wait(false);
    }

    private void AfterSave(int reason)
    {
        switch (reason)
        {
            case QVGameSetting.CLOUD_SAVE_AND_QUIT_LOGOUT:
                GControl.TimeScale_Stop();
                SavedForLogout.Raise();
                break;
            case QVGameSetting.CLOUD_SAVE_AND_SERVER_MAINTAINANCE_QUIT:
                GControl.TimeScale_Stop();
                Notices.Popup(Texts.Get("PopupGuidance"), Texts.Get("PopupSevercheck"), GameEnd.FinishGame);
                break;
            case QVGameSetting.CLOUD_SAVE_CHANGE_DEVICE or QVGameSetting.CLOUD_SAVE_AND_QUIT:
                GameEnd.FinishGame();
                break;
            case QVGameSetting.CLOUD_SAVE_AT_SETTING_POPUP:
                Notices.Toast(Texts.Get("PopupCloudsave"));
                break;
        }
    }

    /// <summary>The player wanted to sign out, and everything is with the server.</summary>
    public Signal SavedForLogout { get; } = new();

    private List<SaveCargo> Load(JsonObject request)
    {
        var aboard = new List<SaveCargo>();
        foreach (var piece in cargo.Where(piece => !piece.Fields.Any(field => request.ContainsKey(field.Key))))
        {
            aboard.Add(piece);
            foreach (var (key, value) in piece.Fields)
            {
                request[key] = value?.DeepClone();
            }
        }
        cargo.RemoveAll(aboard.Contains); // the others need fields that are taken, and wait for the next save
        if (GemOrders.Applied is { Count: > 0 } orders)
        {
            request["gaOrd"] = string.Join(',', orders);
        }
        return aboard;
    }

    // For one player, whose saves fail, the server can leave out tables.
    private bool IsTableIn(int table) =>
        UN != QVGameSetting.Ins.i_error_log_user_no || QVGameSetting.Ins.i_err_log_db[table - 1] == 1;

    private int ReasonToTell(int reason) =>
        reason is QVGameSetting.CLOUD_SAVE_FOCUS_FALSE or QVGameSetting.CLOUD_SAVE_PAUSE_TRUE && TakeExternalMove()
            ? QVGameSetting.CLOUD_SAVE_EXTERNAL_MOVE
            : reason;

    private static bool EndsGame(int reason) =>
        reason
            is QVGameSetting.CLOUD_SAVE_CHANGE_DEVICE
                or QVGameSetting.CLOUD_SAVE_AND_QUIT_LOGOUT
                or QVGameSetting.CLOUD_SAVE_AND_SERVER_MAINTAINANCE_QUIT
                or QVGameSetting.CLOUD_SAVE_AND_QUIT;

    // The game may be gone any moment.
    private static bool IsUrgent(int reason) =>
        EndsGame(reason)
        || reason
            is QVGameSetting.CLOUD_SAVE_PAUSE_TRUE
                or QVGameSetting.CLOUD_SAVE_FOCUS_FALSE
                or QVGameSetting.CLOUD_SAVE_SERVER_MAINTAINANCE;
}
