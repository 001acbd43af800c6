/*
 * Sends random input to a prepared saved state and collects faults instead of stopping at the
 * first. Run sets up the player, then repeats Step, which acts once through RandomInput, checks at
 * intervals and restarts the game when it quits or a longer interval is over. Each Restart also
 * copies the saved game to a backup, from which the game is restored if the account is ended.
 * Everything found goes through Report, whose set of faults decides both what is printed and the
 * result of Run.
 */
using Engine;
using Game;
using Game.Tests;

namespace Autoplay;

/// <summary>
/// Random input on one saved state. It goes on after a fault, and reports each different one with the last clicks and
/// a picture.
/// </summary>
public sealed class Storm
{
    private const int ClicksBetweenChecks = 250;
    private const int ClicksBetweenRestarts = 5000;
    private const int LongestHoursAway = 30;
    private const int MostTriesToGetOut = 120;

    private readonly string scratch = Directory.CreateTempSubdirectory("storm-").FullName;
    private readonly Plan plan;
    private readonly TextWriter report;
    private readonly string folder;
    private readonly Random random;
    private readonly Computer computer;
    private readonly Hand hand;
    private readonly RandomInput input;
    private readonly HashSet<string> faults = [];
    private readonly HashSet<GameScenePopupIndex> seen = [];
    /// <summary>
    /// Set at the end of SetUpPlayer, so Check must not run before that.
    /// </summary>
    private LedgerAudit audit = null!;
    private int clicks;

    public Storm(Plan plan, TextWriter report)
    {
        (this.plan, this.report) = (plan, report);
        folder = plan.Data ?? Path.Combine(scratch, "game");
        random = new Random(plan.Seed);
        computer = new Computer(folder, plan.Seed);
        hand = new Hand(computer);
        input = new RandomInput(computer, hand, random);
    }

    /// <summary>
    /// Below zero once the account has been ended, which Step uses to tell that case from an
    /// ordinary quit.
    /// </summary>
    private static int Quest => DB_PlayerGameData.Ins.nowQuestNum.Value;
    private string Backup => Path.Combine(scratch, "backup");

    /// <returns>Whether it found no fault.</returns>
    public bool Run()
    {
        using (computer)
        {
            hand.StartGame();
            SetUpPlayer();
            if (plan.StormClicks >= ClicksBetweenRestarts) // takes longer than a short storm
                Report(new BadgeTour(hand).Misleading());
            while (clicks < plan.StormClicks)
            {
                try
                {
                    Step();
                }
                catch (InvalidOperationException failure) when (computer.IsOn)
                {
                    // The loop goes on with the next click. If the computer is no longer on, the
                    // filter lets the exception through and the run ends.
                    Report(failure.Message);
                }
            }
            // Popups without a template are left out, since they could not have been seen.
            var unseen = Enum.GetValues<GameScenePopupIndex>()
                .Except(seen)
                .Where(id => Templates.Find($"{id}") != null);
            report.WriteLine($"Popups seen: {seen.Count}. Never seen: {string.Join(", ", unseen)}");
            report.WriteLine($"{faults.Count} faults in {clicks} clicks and keys");
        }
        // The game's own folder lies in here unless --data named another, which is kept.
        Directory.Delete(scratch, recursive: true);
        return faults.Count == 0;
    }

    /// <summary>
    /// The order matters: the state is written, the restart saves and reloads it, the ledgers are
    /// repaired, and only then does the audit take its baseline.
    /// </summary>
    private void SetUpPlayer()
    {
        if (plan.Player == SavedPlayer.Midway)
            Players.MakeMidway();
        else if (plan.Player == SavedPlayer.Veteran)
            Players.MakeVeteran();
        var hasBought = plan.Player != SavedPlayer.Fresh;
        if (hasBought)
            BuyDailyRewards();
        // A day away brings the daily popups for a player who has bought; a fresh one returns at
        // once.
        Restart(TimeSpan.FromDays(hasBought ? 1 : 0));
        Ledgers.Ins.RepairDiamonds(); // the saved states write totals without their sources
        Ledgers.Ins.RepairEntryKeys();
        audit = new LedgerAudit();
    }

    // Each new day opens their popups, and the VIP tier an offer for the next one.
    private static void BuyDailyRewards()
    {
        VipTier.Of(1).Grant();
        Subscription.Diamonds.Extend();
        Subscription.Tickets.Extend();
        foreach (var deal in HotDeal.All.Where(deal => deal.ExposureType == HotDealExposureType.VIPLevelReached))
            deal.Cell.Value = HotDeal.NeverOpened;
    }

    private void Step()
    {
        // Counted before acting, so an input that throws still uses up a click and the loop comes
        // to its end.
        clicks++;
        input.Act();
        if (PopupManager.IsAnyOpen && PopupManager.Instance.GetCurrentPopup()?.Get<PopupObjectParent>() is { } popup)
            seen.Add(popup.PopupId);
        // The last click is checked as well: 600 clicks are checked at 250, 500 and 600.
        if (clicks % ClicksBetweenChecks == 0 || clicks == plan.StormClicks)
            Check();
        // An ended account must be restored first, because a plain Restart would copy its state
        // over the backup.
        if (App.Current.IsQuitting && Quest < 0)
            GoBackToLastRestart();
        else if (App.Current.IsQuitting)
            Restart();
        else if (clicks % ClicksBetweenRestarts == 0)
            Restart(TimeSpan.FromHours(random.NextDouble() * LongestHoursAway));
    }

    private void Restart(TimeSpan away = default)
    {
        // Read before switching off, to compare with what the saved game brings back.
        var quest = Quest;
        report.WriteLine($"{clicks, 7} restarts at quest {quest + 1}");
        computer.SwitchOff(away);
        // Copied while the computer is off and before the game starts again, so the backup is what
        // this start loads.
        Copy(folder, Backup);
        hand.StartGame();
        if (Quest < quest)
            Report("A restart has lost progress.");
    }

    // The options can log out or delete the account, and the storm is meant for a player who has come further.
    private void GoBackToLastRestart()
    {
        report.WriteLine($"{clicks, 7} has ended the account");
        computer.Dispose();
        Copy(Backup, folder);
        hand.StartGame();
    }

    private static void Copy(string from, string to)
    {
        // The target is removed first, so files that exist only there do not survive the copy.
        if (Directory.Exists(to))
            Directory.Delete(to, recursive: true);
        foreach (var file in Directory.GetFiles(from, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(to, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }

    private void Check()
    {
        computer.Game.Picture().Dispose(); // drawing can fail too
        computer.Wait(BadgeAudit.DelaySeconds);
        Report(BadgeAudit.OnRefusingButtons());
        if (!GetsBackToBattle())
        {
            // Names what lies in front, then restarts so that the remaining checks and clicks do
            // not stay stuck behind it.
            Report($"The screen is blocked by {Sight.FrontAt(Hand.Nowhere)?.ToString() ?? "nothing in sight"}.");
            Restart();
        }
        computer.Wait(BadgeAudit.DelaySeconds);
        // A badge may lag briefly, so only one that still lags after a second wait is reported
        // below.
        if (!App.Current.IsQuitting && BadgeAudit.Lagging().Any())
            computer.Wait(BadgeAudit.DelaySeconds); // it may have come due just now
        if (!App.Current.IsQuitting)
            Report([.. audit.Faults(), .. BadgeAudit.Lagging(), .. StatAudit.Lagging()]);
    }

    /// <summary>
    /// Returns true also when the game is quitting, which Step handles after the check.
    /// </summary>
    private bool GetsBackToBattle()
    {
        for (var tries = 0; tries < MostTriesToGetOut; tries++)
        {
            if (App.Current.IsQuitting || Sight.IsBattleFree)
                return true;
            hand.Wait(0); // ends power saving
            if (Guide.IsBusy && Sight.Arrow is { } arrow)
                hand.Click(arrow, Hand.QuickSeconds);
            else if (tries % 3 == 2 && input.PickControl() is { } control)
                hand.Click(control, Hand.QuickSeconds);
            else if (!hand.CloseFront())
                hand.Wait(Hand.QuickSeconds);
        }
        return false;
    }

    // Faults with the same first line count as one.
    private void Report(params IEnumerable<string> found)
    {
        // Add returns false for a first line already in the set, so a stat that lags again with
        // other numbers is dropped, and with nothing new no picture is taken.
        var fault = string.Join(Environment.NewLine, found.Where(each => faults.Add(each.Split('\n')[0])));
        if (fault == "")
            return;
        var name = $"storm-{plan.Player}-{plan.Seed}-{clicks}.png".ToLowerInvariant();
        hand.Report($"Fault at click {clicks}: {fault}", Path.Combine(plan.FaultPictures, name), report);
    }
}
