/*
 * Joins the egg scene, the feeders, the stocks and the mission rows, and passes feeding and claims
 * on to Hatching and HatchMissions. Feeders and stocks are indexed by material, rows by mission
 * number. Feed and ClaimMission only play effects; the page redraws on enable and on
 * EventProgress.Changed.
 */
using Engine;

namespace Game.Screens;

/// <summary>The hatching event: the egg, what it is fed, and the missions that earn it.</summary>
public sealed class HatchingPage : Component
{
    [Wired]
    private HatchScene scene = null!;

    [Wired]
    private HatchFeeder[] feeder = null!;

    [Wired]
    private HatchStock[] stock = null!;

    [Wired]
    private TaskRow[] mission = null!;

    /// <summary>
    /// Egg numbers in sprite names count from 1: material 1 at egg index 0 gives care_soap1. Any
    /// material other than 0 and 1 takes the toy.
    /// </summary>
    public static Sprite IconOf(int material) =>
        Sprites.Get($"care_{(material == 0 ? "food" : material == 1 ? "soap" : "toy")}{Hatching.EggIndex + 1}")!;

    public override void OnWake()
    {
        base.OnWake();
        foreach (var (i, row) in mission.Index())
            row.ClaimButton.Clicked.Add(() => ClaimMission(i), this);
        GlobalEventModule.AddEvent(EventProgress.Changed, Refresh, this);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        // Comes before Refresh, so that a hatching started here is drawn at once.
        Hatching.StartIfFed();
        Refresh();
    }

    public void Feed(int material)
    {
        if (Hatching.Feed(material))
            scene.PlayFeeding(material, feeder[material].Object.Position);
    }

    private void ClaimMission(int number)
    {
        if (HatchMissions.Claim(number))
            stock[HatchMissions.MaterialOf(number)].PlayGain();
    }

    private void Refresh()
    {
        // Progress can change while the page is hidden; OnEnable redraws it then.
        if (!Object.Active)
            return;
        scene.Refresh();
        for (var material = 0; material < Hatching.Materials; material++)
        {
            feeder[material].Show(material);
            stock[material].Show(material);
        }
        foreach (var (i, row) in mission.Index())
            ShowMission(row, i);
    }

    private static void ShowMission(TaskRow row, int number)
    {
        var material = HatchMissions.MaterialOf(number);
        var goal = HatchMissions.Goal(number);
        var task = HatchMissions.CountsSummons(number)
            ? Texts.Format($"SummonQuest{material}", goal)
            : Texts.Format($"EventHatchingMission{material}", Hatching.Egg.Floor + 1, goal);
        row.Describe(null, task, $"<sprite name=\"{IconOf(material).Name}\"> +1");
        row.Start = (int)HatchMissions.PreviousGoal(number);
        var isOver = Hatching.State == HatchState.Ended;
        row.ClaimButton.HasBadge = HatchMissions.IsWorthClaiming(number);
        // After the end of the event a row is shown with its goal reached, whatever the progress
        // was. CreateSaturating holds progress beyond the range of int at its limit, where a plain
        // cast could turn it negative.
        row.Show(int.CreateSaturating(isOver ? goal : HatchMissions.Progress(number)), (int)goal, isOver);
    }
}
