/*
 * Applies what Unlocks answers to the buttons of the dock and the menu. Begin subscribes for the
 * given life and refreshes once. Progress and changed texts run Refresh, which locks the dock
 * buttons and goes on to RefreshMenu; a new stage mode or new game settings run RefreshMenu alone.
 * That method walks through MenuGates, one row for each menu button, and tells MainMenu separately
 * whether the button is seen and why it is locked.
 */
using Engine;
using Game.Battle;
using Popup = Game.Define.GameScenePopupIndex;

namespace Game.Screens;

/// <summary>Locks and hides the buttons of dock and menu. Other screens ask <see cref="Unlocks"/>.</summary>
internal sealed class UILockManager : Starter
{
    private static readonly MenuGate[] MenuGates =
    [
        new(Popup.MailPopup, Feature.Mail),
        new(Popup.OptionPopup, Feature.Settings),
        new(Popup.EventPopup, Feature.Events),
        new(Popup.PassPopup, Feature.Pass),
        new(Popup.ShopPopup, Feature.Shop),
        new(Popup.BuffPopup, Feature.Blessings),
        new(Popup.ConquestPopup, Feature.Conquest, SeenFromQuest: 0, LeavesBattle: true),
        new(Popup.DungeonPopup, Feature.Dungeons, LeavesBattle: true),
        new(Popup.SummonSelectPopup, Feature.Summon, LeavesBattle: true),
        new(Popup.MissionPopup, Feature.Missions, LeavesBattle: true),
        new(Popup.RankingPopup, Feature.Rankings, SeenFromQuest: 15),
        new(Popup.GuildPopup, Feature.Guild, SeenFromQuest: 15),
        new(Popup.Attendance28DPopup, Feature.Calendar, SeenFromQuest: 0),
        new(Popup.CompetitionPopup, Feature.Contests, SeenFromQuest: int.MinValue),
        new(Popup.MiniGamePopup, Feature.Menu, LeavesBattle: true), // the battle's end would break into a game
        new(Popup.LuckyBoxPopup, Feature.LuckyBox, LeavesBattle: true),
        new(Popup.GrowthSelectPopup, Feature.Growth),
    ];

    public override void Begin(SceneObject life)
    {
        // These two events need only the menu: the gates of the six dock features rest on quest
        // numbers and not on mode or settings.
        GlobalEventModule.AddEvent(StageEvent.ModeChanged, RefreshMenu, life);
        GlobalEventModule.AddEvent(DataChanged.OnGameSettingChanged, RefreshMenu, life);
        Unlocks.Watch(Refresh, life);
        // The reasons for a lock are handed over as finished texts, so they must be fetched again
        // when the texts change.
        Texts.Changed.Add(Refresh, life);
        Refresh();
    }

    private static void Refresh()
    {
        var dock = PopupButtonController.Instance;
        dock.Zirer.LockBecause(Unlocks.WhyLocked(Feature.Companions));
        dock.Character.LockBecause(Unlocks.WhyLocked(Feature.Character));
        dock.Skill.LockBecause(Unlocks.WhyLocked(Feature.Skills));
        dock.Castle.LockBecause(Unlocks.WhyLocked(Feature.Castle));
        dock.Territory.LockBecause(Unlocks.WhyLocked(Feature.Territory));
        dock.Equip.LockBecause(Unlocks.WhyLocked(Feature.Equipment));
        RefreshMenu();
    }

    private static void RefreshMenu()
    {
        var menu = MainMenu.Instance;
        var isSpecial = RunningFight.IsSpecial;
        var isRaid = StageManager.Instance.IsInRaid;
        PopupButtonController.Instance.SetActiveMainGameButtons(!isRaid);
        // This holds for every refresh, so a menu opened during a special battle closes again at
        // the next one.
        if (isSpecial)
            menu.Close();
        foreach (var gate in MenuGates)
        {
            // The rankings open with quest 34 and have SeenFromQuest 15: hidden up to quest 14,
            // shown with a lock from 15 to 33, open from 34. With int.MaxValue the second test
            // fails until the feature opens; with int.MinValue it passes at any quest.
            var isSeen = Unlocks.IsOpen(gate.Feature) || Unlocks.HasReached(gate.SeenFromQuest);
            // The raid is tested first and bars everything but the settings, whatever LeavesBattle
            // says. In other special battles only the marked rows are barred.
            var isBarred = isRaid ? gate.Feature != Feature.Settings : isSpecial && gate.LeavesBattle;
            menu.SetActiveButton(gate.Button, isSeen && !isBarred);
            menu.SetLock(gate.Button, Unlocks.WhyLocked(gate.Feature));
        }
        menu.SetPromotedBaseGridVisible(Unlocks.IsOpen(Feature.Contests));
    }

    /// <param name="SeenFromQuest">From here on it is shown with a lock; otherwise it is hidden until it opens.</param>
    /// <param name="LeavesBattle">Hidden during a special battle.</param>
    private sealed record MenuGate(
        Popup Button,
        Feature Feature,
        int SeenFromQuest = int.MaxValue,
        bool LeavesBattle = false
    );
}
