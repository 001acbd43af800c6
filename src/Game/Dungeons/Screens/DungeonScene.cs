/*
 * Draws the lobby view of one dungeon and floor. Show sets every element anew and keeps nothing
 * between calls, so it can be repeated whenever the selection changes.
 */
using Engine;

namespace Game.Screens;

/// <summary>The lobby's picture of a dungeon: its field and leader, the keys held, and what a run brings.</summary>
public sealed class DungeonScene : Component
{
    [Wired]
    private SpriteView landscape = null!;

    [Wired]
    private SceneFigure figure = null!;

    [Wired]
    private Label dungeonName = null!,
        floorName = null!,
        rewardsCaption = null!;

    [Wired]
    private BaseMoney keyCounter = null!;

    [Wired]
    private RewardRow preview = null!;

    public void Show(Dungeon dungeon, int floor)
    {
        var themes = Assets.Get<StageThemeData>();
        var own = themes.Of(Stages.Now, Stage_type.Null, dungeon.Kind)?.Landscape;
        // A dungeon without a theme of its own borrows the landscape of the chapter the player is
        // in.
        landscape.Sprite = StageThemeData.View(own ?? themes.OfChapter(Stages.ChapterOf(Stages.Now)).Landscape);
        figure.Figure.Data = Skeletons.Get(dungeon.LeaderOf(floor).Figure);
        figure.Figure.Loop("idle");
        dungeonName.Text = dungeon.Name;
        floorName.Text = dungeon is FloorDungeon { HasSeveralFloors: true } ? FloorDungeon.FloorName(floor) : "";
        keyCounter.ChangeType(dungeon.Key);
        // The caption has to match what Preview returns: for the trial that is the yield of a
        // single kill, not of a run.
        rewardsCaption.Text = Texts.Get(dungeon is TrialDungeon ? "RewardsOfKill" : "RewardsOfRun");
        preview.Show(dungeon.Preview(floor));
    }
}
