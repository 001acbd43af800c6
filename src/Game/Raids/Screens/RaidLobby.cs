/*
 * Runs the lobby of either raid; the two subclasses only choose which. The slots are created once,
 * in the order of the raid's bosses, and Refresh fills them again along with badges and board. The
 * main page and the reward page take turns: opening one hides the other. A new week redraws and
 * recentres the lobby, while a change of the rankings redraws only the board.
 */
using Engine;
using Game.Battle;

namespace Game.Screens;

/// <summary>Where a raid is entered: its bosses, the season's best players, and the way to rewards and shop.</summary>
public abstract class RaidLobby(RaidMode raid) : PopupObjectParent
{
    [Wired]
    private SceneObject mainPage = null!,
        lightBonus = null!;

    [Wired]
    private Scroll strip = null!;

    [Wired]
    private Template slot = null!;

    [Wired]
    private Label ownRank = null!;

    [Wired]
    private Podium podium = null!;

    [Wired]
    private PushButton rewardsButton = null!;

    [Wired]
    private RaidRewardPage rewardPage = null!;
    private WorldRaidSlot[] slots = [];

    public override GameScenePopupIndex PopupId => raid.Lobby;

    public override void OnInitialize()
    {
        slots = [.. raid.Data.Bosses.Select(_ => slot.Create<WorldRaidSlot>(strip.Content.Object))];
        // The weekly event serves both raids, as the trial's two-week seasons also turn at the end
        // of a week.
        GlobalEventModule.AddEvent(Every.Week, ShowSeason, this);
        Rankings.Instance.Changed.Add(ShowBoard, this);
    }

    /// <summary>
    /// Leads back to the main page even if the popup was left on its rewards. The handlers below
    /// only refresh, so that the open page and the scroll position stay.
    /// </summary>
    public override void OnShow() => CloseRewards();

    public override void OnRevealed() => Refresh();

    public override void OnReturnedToTop() => Refresh();

    public void Attack() => RaidBattle.Start(raid);

    public void OpenShop() => PopupManager.Instance.ShowPopup(raid.Shop);

    public void OpenRanking() => PopupManager.Instance.ShowPopup(new RankingPopupArgs(raid.Board));

    public void OpenRewards()
    {
        mainPage.SetActive(false);
        rewardPage.Open(raid);
    }

    public void CloseRewards()
    {
        rewardPage.Object.SetActive(false);
        mainPage.SetActive(true);
        ShowSeason();
    }

    private void ShowSeason()
    {
        Refresh();
        // IndexOf gives -1 for a boss that is not in the list, and Max turns that into the first
        // slot. The list must therefore have at least one boss.
        var current = slots[Math.Max(0, Array.IndexOf(raid.Data.Bosses, raid.Boss))];
        strip.CenterOn(current.Object.Get<Box>()!, seconds: 0);
    }

    private void Refresh()
    {
        foreach (var (view, boss) in slots.Zip(raid.Data.Bosses))
            view.Show(raid, boss);
        lightBonus.SetActive(raid.IsTrial && raid.Boss == PlayerHits.LightWeakRaidBoss);
        rewardsButton.HasBadge = raid.HasTierReward() || raid.HasRankReward();
        Rankings.Instance.Refresh(raid.Board);
        // Draws the rows already at hand; ShowBoard runs again once the rankings report a change.
        ShowBoard();
    }

    private void ShowBoard()
    {
        podium.Show(raid.Board, Rankings.Instance.RowsOf(raid.Board));
        ownRank.Text = RankingTexts.Rank(Rankings.Instance.OwnRank(raid.Board));
    }
}

public sealed class RaidPopup() : RaidLobby(RaidMode.World);

public sealed class TrialRaidPopup() : RaidLobby(RaidMode.Trial);
