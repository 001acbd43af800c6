using Engine;
using Game;
using Game.Tests;
using static Game.Define;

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

    private readonly Plan plan;
    private readonly TextWriter report;
    private readonly string folder;
    private readonly Random random;
    private readonly Computer computer;
    private readonly Hand hand;
    private readonly RandomInput input;
    private readonly HashSet<string> faults = [];
    private readonly HashSet<GameScenePopupIndex> seen = [];
    private LedgerAudit audit = null!;
    private int clicks;

    public Storm(Plan plan, TextWriter report)
    {
        (this.plan, this.report) = (plan, report);
        folder = plan.Data ?? Directory.CreateTempSubdirectory("storm-").FullName;
        random = new Random(plan.Seed);
        computer = new Computer(folder, plan.Seed);
        hand = new Hand(computer);
        input = new RandomInput(computer, hand, random);
    }

    /// <returns>Whether it found no fault.</returns>
    public bool Run()
    {
        using (computer)
        {
            hand.StartGame();
            SetUpPlayer();
            while (clicks < plan.StormClicks)
            {
                try
                {
                    Step();
                }
                catch (InvalidOperationException failure) when (computer.IsOn)
                {
                    Report(failure.Message);
                }
            }
            var unseen = Enum.GetValues<GameScenePopupIndex>().Except(seen).Where(id => Templates.Find($"{id}") != null);
            report.WriteLine($"Popups seen: {seen.Count}. Never seen: {string.Join(", ", unseen)}");
            report.WriteLine($"{faults.Count} faults in {clicks} clicks and keys");
        }
        if (plan.Data == null)
            Directory.Delete(folder, recursive: true);
        return faults.Count == 0;
    }

    private void SetUpPlayer()
    {
        if (plan.Player == SavedPlayer.Midway)
            Players.MakeMidway();
        else if (plan.Player == SavedPlayer.Veteran)
            Players.MakeVeteran();
        hand.RestartGame();
        Ledgers.Ins.RepairDiamonds(); // the saved states write totals without their sources
        Ledgers.Ins.RepairEntryKeys();
        audit = new LedgerAudit();
    }

    private void Step()
    {
        clicks++;
        input.Act();
        if (PopupManager.IsAnyOpen && PopupManager.Instance.GetCurrentPopup()?.Get<PopupObjectParent>() is { } popup)
            seen.Add(popup.PopupId);
        if (clicks % ClicksBetweenChecks == 0 || clicks == plan.StormClicks)
            Check();
        if (App.Current.IsQuitting)
            Restart(TimeSpan.Zero);
        else if (clicks % ClicksBetweenRestarts == 0)
            Restart(TimeSpan.FromHours(random.NextDouble() * LongestHoursAway));
    }

    private void Restart(TimeSpan away)
    {
        var quest = DB_PlayerGameData.Ins.nowQuestNum.Value;
        var hasQuit = App.Current.IsQuitting;
        report.WriteLine($"{clicks, 7} restarts at quest {quest + 1}{(hasQuit ? ", because the game has quit" : "")}");
        hand.RestartGame(away);
        if (DB_PlayerGameData.Ins.nowQuestNum.Value >= quest)
            return;
        if (!hasQuit) // the options can end the account, and then quit
            Report("A restart has lost progress.");
        SetUpPlayer();
    }

    private void Check()
    {
        computer.Game.Picture().Dispose(); // drawing can fail too
        computer.Wait(Hand.QuickSeconds); // some badges follow at the end of the frame
        foreach (var fault in audit.Faults().Concat(BadgeAudit.Faults()))
            Report(fault);
        if (GetsBackToBattle())
            return;
        Report($"The screen is blocked by {Sight.FrontAt(Hand.Nowhere)?.ToString() ?? "nothing in sight"}.");
        Restart(TimeSpan.Zero);
    }

    private bool GetsBackToBattle()
    {
        for (var tries = 0; tries < MostTriesToGetOut; tries++)
        {
            if (App.Current.IsQuitting || Sight.IsBattleFree)
                return true;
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
    private void Report(string fault)
    {
        if (!faults.Add(fault.Split('\n')[0]))
            return;
        var name = $"storm-{plan.Player}-{plan.Seed}-{clicks}.png".ToLowerInvariant();
        var picture = Path.Combine(plan.Pictures ?? "artifacts/autoplay", name);
        report.WriteLine(string.Join(Environment.NewLine, hand.History));
        report.WriteLine($"Fault at click {clicks}: {fault} See {picture}");
        computer.SavePicture(picture);
    }
}
