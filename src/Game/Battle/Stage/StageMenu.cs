using Engine;
using static Game.Define;

namespace Game.Battle;

/// <summary>
/// Hides the menu's buttons that lead away from a special battle, and those the tutorial has not reached.
/// </summary>
public sealed class StageMenu : Starter
{
    private static readonly (GameScenePopupIndex Button, int FirstQuest)[] Buttons =
    [
        (GameScenePopupIndex.MissionPopup, 55),
        (GameScenePopupIndex.SummonSelectPopup, 34),
        (GameScenePopupIndex.DungeonPopup, 29),
        (GameScenePopupIndex.ConquestPopup, int.MinValue),
        (GameScenePopupIndex.LuckyBoxPopup, int.MinValue),
    ];

    public override void Begin(SceneObject life)
    {
        GlobalEventModule.AddEvent(StageEvent.ModeChanged, Refresh, life);
        DB_PlayerGameData.Ins.nowQuestNum.reporter.Add(_ => Refresh(), life);
        Refresh();
    }

    private static void Refresh()
    {
        var isSpecial = StageManager.Instance.stageType == Stage_type.Null;
        if (isSpecial)
            MainMenu.Instance.Close();
        foreach (var (button, firstQuest) in Buttons)
            MainMenu.Instance.SetActiveButton(
                button,
                !isSpecial && DB_PlayerGameData.Ins.nowQuestNum.Value >= firstQuest
            );
    }
}
