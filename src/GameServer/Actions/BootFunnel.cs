namespace GameServer;

/// <summary>Counts how many devices reach each step of their first start. Nothing is kept about who they are.</summary>
[Action("funnel_boot_put", AllowsAnonymous = true)]
internal sealed class BootFunnel(Database database) : IAction
{
    // Anybody may call this, so steps and values are limited: the table cannot grow without end.
    private const int MaxValue = 9999;
    private const int SecondsPerDay = 86400;

    // csharpier-ignore
    private static readonly string[] Steps =
    [
        "set_ok", "login_show", "login_try", "login_cancel", "fb_auth_ok", "login_fail", "login_fail_d", "terms_show",
        "tap_show", "tap_touch", "dl_start", "dl_done", "scene_ok", "char_show", "char_ok", "battle_view",
        "login_dwell", "update_required", "app_quit", "app_kill",
    ];

    public void Answer(Request request, Reply reply)
    {
        var step = request.Text("ev");
        var value = Math.Min(request.Int("evVal", 0, SecondsPerDay), MaxValue);
        if (!Steps.Contains(step))
            throw RefusedException.WrongData();
        database.Write(db =>
            db.Do($"INSERT INTO funnel VALUES ({step}, {value}, 1) ON CONFLICT DO UPDATE SET devices = devices + 1")
        );
    }
}
