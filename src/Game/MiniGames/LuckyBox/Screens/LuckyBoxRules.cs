/*
 * Opens the rules and fills them from the stage table and the time limit that the run's display
 * and clock use, so they follow a change there.
 */
using Engine;

namespace Game.Screens;

/// <summary>How the lucky box is played, with what each stage pays and risks.</summary>
public sealed class LuckyBoxRules : Component
{
    [Wired(".")]
    private ModalPanel modal = null!;

    [Wired]
    private Label explanation = null!;

    [Wired]
    private Image[] stagePicture = null!;

    [Wired]
    private Label[] stageOdds = null!;

    [Wired]
    private SceneObject startRow = null!;

    public void Open(bool canStart)
    {
        modal.Open();
        startRow.SetActive(canStart);
        explanation.Text = Texts.Format("LuckyBoxRulesText", LuckyBoxRun.StageSeconds);
        // Stages count from 1 and the arrays from 0. The length comes from stageOdds, so
        // stagePicture needs at least as many entries.
        for (var i = 0; i < stageOdds.Length; i++)
        {
            var stage = LuckyBox.Stage(i + 1);
            stagePicture[i].Sprite = LuckyBoxFigure.Closed(i + 1);
            stageOdds[i].Text =
                $"{LuckyBoxHud.Times(stage.Multiplier)}\n<color=#ff8a80>{LuckyBoxHud.Risk(stage)}</color>";
        }
    }
}
