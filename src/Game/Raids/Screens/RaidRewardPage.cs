/*
 * Shows two tabs of one raid's rewards and starts their claims. Open creates the rows once and
 * then fills them; Refresh redraws both tabs from the saved data after a claim, a change of tab,
 * new rankings or a new week. The selected tab decides whether boss, score and rank are those of
 * the running season or of the last one. Tiers are paid at once, but a rank only after the server
 * has answered, so both claims end in ShowPaid.
 */
using Engine;

namespace Game.Screens;

/// <summary>The tiers of the running season, and the rank brackets with the last season's result.</summary>
public sealed class RaidRewardPage : Component
{
    [Wired]
    private UITabGroup tabs = null!;

    [Wired]
    private UITab tierTab = null!,
        rankTab = null!;

    [Wired("tabs/tierTab/badge")]
    private SceneObject tierBadge = null!;

    [Wired("tabs/rankTab/badge")]
    private SceneObject rankBadge = null!;

    [Wired]
    private Scroll tiers = null!,
        brackets = null!;

    [Wired]
    private Template row = null!;

    [Wired]
    private RaidBossCard boss = null!;

    [Wired]
    private Label season = null!,
        rank = null!;

    [Wired]
    private PushButton rankRewardButton = null!;
    private RaidMode raid = RaidMode.World;
    private RaidRewardRow[] tierRows = [];
    private RaidRewardRow[] bracketRows = [];

    public void Open(RaidMode shown)
    {
        raid = shown;
        Object.SetActive(true);
        // Rows and handlers are added only once; a second round would double the rows and the
        // claims of a click.
        if (tierRows.Length == 0)
            CreateRows();
        tabs.Select(tierTab);
        Refresh();
        // Centres on the first unpaid tier: with -1 stored that is row 0, with 4 stored row 5.
        // Once the whole ladder is paid, Min keeps to the last row.
        var next = tierRows[Math.Min(raid.LastPaidRung.Value + 1, tierRows.Length - 1)];
        tiers.CenterOn(next.Object.Get<Box>()!, seconds: 0);
        Rankings.Instance.RefreshOwnRanks();
    }

    public void ClaimTiers() => ShowPaid(raid.ClaimTiers());

    public void ClaimRank() => RaidRuns.Ins.ReceiveRankReward(raid, ShowPaid);

    private void CreateRows()
    {
        tierRows = [.. raid.Data.Ladder.Select(_ => row.Create<RaidRewardRow>(tiers.Content.Object))];
        bracketRows = [.. raid.Data.Brackets.Select(_ => row.Create<RaidRewardRow>(brackets.Content.Object))];
        // Any row's button claims all the tiers that are due, not just its own.
        Array.ForEach(tierRows, each => each.ClaimButton.Clicked.Add(ClaimTiers));
        tabs.OnSelected.Add(ShowTab, this);
        Rankings.Instance.Changed.Add(Refresh, this);
        GlobalEventModule.AddEvent(Every.Week, Refresh, this);
    }

    private void ShowTab(UITab tab)
    {
        // Must come first: it sets the highlight by which the player's own bracket is found below.
        Refresh();
        if (tab == rankTab && Array.Find(bracketRows, each => each.IsHighlighted) is { } own)
            brackets.CenterOn(own.Object.Get<Box>()!, seconds: 0);
    }

    private void ShowPaid(List<Reward> given)
    {
        Rewards.ShowIn(raid.Lobby, given);
        Refresh();
    }

    private void Refresh()
    {
        var isLast = tabs.Current == rankTab;
        var score = (isLast ? raid.PrevScore : raid.Score).Value;
        // Without a score, or while the rank is unknown, the place is 0.
        var place = score > 0 ? Rankings.Instance.OwnRank(isLast ? raid.PrevBoard : raid.Board) ?? 0 : 0;
        season.Text = Texts.Get(isLast ? "RaidLastSeason" : "RaidThisSeason");
        boss.Show(isLast ? raid.PrevBoss : raid.Boss, score);
        rank.Text = RankingTexts.Rank(place);
        tierBadge.SetActive(raid.HasTierReward());
        rankBadge.SetActive(raid.HasRankReward());
        rankRewardButton.Object.SetActive(isLast);
        rankRewardButton.HasBadge = raid.HasRankReward();
        // With null there is no reason to refuse. Otherwise the saved mark tells a reward already
        // taken from one never earned.
        rankRewardButton.RefuseBecause(
            raid.HasRankReward()
                ? null
                : Texts.Get(raid.RankRewardGet.Value == 0 ? "RaidNoRankReward" : "RaidRewardTaken")
        );

        // Rungs count from 0 and tiers from 1. At tier 3 with rung 0 paid, row 0 is checked, rows
        // 1 and 2 can be claimed, and row 3 is locked.
        var (data, tier) = (raid.Data, raid.Tier());
        for (var rung = 0; rung < tierRows.Length; rung++)
            tierRows[rung].ShowTier(rung + 1, data.RewardOfRung(rung), rung < tier, rung <= raid.LastPaidRung.Value);
        foreach (var (view, bracket) in bracketRows.Zip(data.Brackets))
            view.ShowBracket(bracket, isOwn: bracket == data.BracketOf(place));
    }
}
