using Engine;

namespace Game.Screens;

/// <summary>A raid boss with its name and the player's score against it.</summary>
public sealed class RaidBossCard : Component
{
    [Wired]
    private SceneFigure figure = null!;

    [Wired]
    private Label bossName = null!,
        score = null!;

    public void Show(int number, float stored)
    {
        var boss = RaidMonsterData.Of(number);
        figure.Figure.Data = Skeletons.Get(boss.Figure);
        figure.Figure.Play("idle", loop: true);
        bossName.Text = Texts.Get(boss.Name);
        score.Text = RaidTexts.Score(stored);
    }
}
