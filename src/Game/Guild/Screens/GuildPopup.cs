/*
 * Switches between the guild search and the member pages by whether the player has a guild.
 * Refresh does the switching and the locking of tabs; it runs when the popup is shown or revealed
 * and at each change the manager raises. While the popup is active, it also calls the manager's
 * FollowOthers at a fixed interval.
 */
using Engine;

namespace Game.Screens;

/// <summary>The search for a player without a guild, the pages for a member. It changes over by itself.</summary>
public sealed class GuildPopup : PopupObjectParent
{
    private const float FollowSeconds = 5;

    [Wired]
    private SceneObject finder = null!,
        pages = null!;

    [Wired]
    private UITabGroup tabs = null!;

    [Wired]
    private UITab mainTab = null!,
        skillTab = null!,
        rankTab = null!,
        waitListTab = null!;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.GuildPopup;

    private static GuildManager Guilds => GuildManager.Instance;

    public override void OnInitialize() => Guilds.Changed.Add(Refresh, this);

    public override void OnEnable()
    {
        base.OnEnable();
        Run(ct => Frames.Every(Clock.Real, FollowSeconds, Guilds.FollowOthers, ct), Until.Inactive);
    }

    public override void OnShow()
    {
        // Comes before the selection, so that the pages and the locks are up to date when the main
        // tab is chosen.
        Refresh();
        if (Guilds.HasGuild)
            tabs.Select(mainTab);
    }

    public override void OnRevealed() => Refresh();

    /// <summary>
    /// Only 1 opens a tab. Other settings lock it with the text returned here.
    /// </summary>
    private static string? WhyLocked(int setting) => setting == 1 ? null : Texts.Get("Developing");

    private void Refresh()
    {
        // The manager's changes arrive while the popup is closed too. They can be skipped, since
        // OnShow refreshes.
        if (!Object.Active)
            return;
        // Must be read before SetActive below, which makes both sides equal. Panels opened for the
        // state that is left are hidden.
        var hasChangedOver = pages.ActiveSelf != Guilds.HasGuild;
        if (hasChangedOver)
            ModalPanel.HideAll(Object);
        pages.SetActive(Guilds.HasGuild);
        finder.SetActive(!Guilds.HasGuild);
        if (!Guilds.HasGuild)
            return;
        skillTab.LockBecause(WhyLocked(QVGameSetting.Ins.i_guild_lock_skill_tab));
        rankTab.LockBecause(WhyLocked(QVGameSetting.Ins.i_guild_lock_rank_tab));
        waitListTab.Object.SetActive(Guilds.CanViewGuildWaitList);
        // Judges the tab by the locks and the visibility set just above, so it stays last. A
        // member who loses the wait list while looking at it lands on the main tab.
        if (hasChangedOver || tabs.Current is { IsLocked: true } or { Object.ActiveSelf: false })
            tabs.Select(mainTab);
    }
}
