namespace Game.Screens;

/// <summary>A page that asks for its data when it appears, and follows every change while it is shown.</summary>
public abstract class GuildPage : PopupPage
{
    protected static GuildManager Guilds => GuildManager.Instance;

    public override void OnWake()
    {
        base.OnWake();
        Guilds.Changed.Add(ShowIfLive, this);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        Reload();
    }

    protected abstract void Load();

    protected abstract void Show();

    protected void Reload()
    {
        if (IsLive && QVServerAction.IsOnline)
            Load();
        ShowIfLive();
    }

    protected void ShowIfLive()
    {
        if (IsLive)
            Show();
    }
}
