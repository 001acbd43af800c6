using System.Text.Json;
using Engine;
using Game;
using Game.Battle;
using Game.Screens;

namespace Autoplay;

/// <summary>
/// One thing that a player does in a sitting, from the battle screen and back to it. It may read the rules to decide,
/// as a player reads the screen, but acts only by the hand. A button that is missing or off is passed over.
/// </summary>
internal abstract class Errand(Hand hand)
{
    private const int MostCovers = 5;
    private const int MostWindows = 20;
    private const double LongestHoldSeconds = 20;

    private static readonly TimeSpan LongestWait = TimeSpan.FromHours(2); // won stages chain on for chapters

    protected Hand Hand => hand;

    protected static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    protected static int[] Party =>
        [.. ZirerParty.Slots.Select(slot => slot.Value).Where(companion => companion != ZirerParty.Empty)];

    /// <summary>The presets of skills that can be chosen on the battle screen.</summary>
    protected static IEnumerable<int> OpenPresets =>
        Enumerable.Range(0, SkillSlots.PresetCount).Where(SkillSlots.IsPresetOpen);

    public void Run()
    {
        hand.Note($"begins {GetType().Name}");
        Do();
        if (Sight.All<Label>().Find(label => label.Text.Contains("NaN", StringComparison.Ordinal)) is { } broken)
            throw new InvalidOperationException($"{broken.Object} shows {broken.Text}.");
        ReturnToBattle();
    }

    protected abstract void Do();

    /// <summary>
    /// Goes from the battle screen along these buttons, and says whether it got to their end. It starts again when an
    /// offer has opened in front of them.
    /// </summary>
    protected bool Open(params string[] paths)
    {
        ReturnToBattle();
        var hasArrived = paths.All(Click);
        return Sight.All<HotDealPopup>().Count > 0 ? Open(paths) : hasArrived;
    }

    /// <summary>Opens a building of the territory, if its region is open.</summary>
    protected bool Visit(Building building) =>
        TerritoryRegions.WhyLocked(building.Region) == null
        && Open(
            "popupButtonController/territory",
            $"bookmark{(int)building.Region}",
            $"{NodeOf($"{building.Type}")}/Box/openButton"
        );

    /// <summary>Opens the collection at a companion that the player owns.</summary>
    protected bool Select(int companion) =>
        Open("popupButtonController/zirer", $"{ZirerDatabase.GetZirerType(companion)}".ToLowerInvariant() + "Tab")
        && Click(Sight.All<ZirerGroupContainer>().Single().GetZirerItemUI(companion)?.Object.Get<Box>());

    /// <summary>Selects an item on the open page of bows or castle parts.</summary>
    protected bool Select(Gear gear) => Click(TabOf(gear.Series)) && Click($"item{gear.Number}");

    /// <summary>How templates name the part that shows this.</summary>
    protected static string NodeOf(string shown) => JsonNamingPolicy.CamelCase.ConvertName(shown);

    protected static string TabOf(GearSeries kind) =>
        $"kindTab{(kind.IsBow ? GearSeries.Bows : GearSeries.Parts).Index().First(each => each.Item == kind).Index}";

    protected void Choose(int preset)
    {
        if (preset != Data.skillPreset.Value)
            Open($"presets/skillPreset{preset}");
    }

    protected bool Click(string path) => Click(Find(path));

    protected bool Click(Component control) => Click(control.Object.Get<Box>());

    /// <summary>Agrees when the game asks back, and sits through an advertisement.</summary>
    protected bool Click(Box? control)
    {
        if (control == null || !Reach(control))
            return false;
        hand.Click(control, Hand.QuickSeconds);
        hand.TryClick(Sight.Button("answers/ok"), Hand.QuickSeconds);
        WaitWhile(() => Sight.All<AdPoster>().Count > 0);
        return true;
    }

    /// <summary>Clicks the price of an offer on the shown shelf.</summary>
    protected bool ClickOffer(string name) =>
        Sight.All<OfferCard>().Find(card => card.Title.Text == name) is { } offer && Click(offer.BuyButton);

    protected void ClickEach(params string[] paths)
    {
        foreach (var control in paths.SelectMany(Sight.Buttons))
            Click(control);
    }

    protected bool Hold(string path) => Hold(Find(path));

    protected bool Hold(Box? control)
    {
        if (control == null || !Reach(control))
            return false;
        hand.Hold(control, LongestHoldSeconds);
        return true;
    }

    /// <summary>Repeats a step while it succeeds, at most so many times.</summary>
    protected static void Repeat(int most, Func<bool> step)
    {
        for (var done = 0; done < most && step(); done++) { }
    }

    protected void WaitWhile(Func<bool> isGoingOn)
    {
        var deadline = hand.Played + LongestWait;
        while (isGoingOn())
        {
            if (hand.Played > deadline)
                throw new InvalidOperationException($"{GetType().Name} waits for something that never ends.");
            hand.Wait(1);
        }
    }

    protected bool Summon(string button)
    {
        if (!Click(button))
            return false;
        WaitWhile(() => PopupManager.Instance.IsSummoning);
        return Click("closeResult");
    }

    protected void WatchFight()
    {
        var stage = StageManager.Instance;
        hand.Wait(Hand.ThinkingSeconds);
        WaitWhile(() =>
            stage.IsFading || stage.stageType != Stage_type.Idle || stage.sp_Stage_Type != Sp_stage_type.Null
        );
        hand.Wait(Hand.ThinkingSeconds);
    }

    protected void ReturnToBattle()
    {
        hand.Wait(0); // ends power saving
        for (var closed = 0; Dismiss(); closed++)
        {
            if (closed == MostWindows)
                throw new InvalidOperationException($"{Sight.FrontAt(Hand.Nowhere)} does not close.");
        }
    }

    private static Box? Find(string path) => Sight.Button(path) ?? Sight.Buttons(path).FirstOrDefault();

    // Scrolls to the control, and closes the rewards and offers that have come to lie over it.
    private bool Reach(Box control)
    {
        for (
            var covers = 0;
            covers < MostCovers && control.IsAlive() && control.Object.Active && !Sight.IsOff(control);
            covers++
        )
        {
            if (hand.Reach(control))
                return true;
            if (covers == 0)
                hand.Wait(Hand.QuickSeconds); // it may still be moving in
            else
                Dismiss();
        }
        return false;
    }

    private bool Dismiss()
    {
        if (hand.TryClick(Sight.Button("receiveButton")))
            return true; // a companion to choose, whose details the last click has opened
        if (!hand.TryClick(Sight.Button("choose"), Hand.QuickSeconds))
            return hand.TryClick(Sight.Button("answers/ok")) || hand.CloseFront();
        hand.TryClick(Sight.Button("okButton")); // a prize to choose
        return true;
    }
}
