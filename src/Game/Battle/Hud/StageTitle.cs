using Engine;

namespace Game.Battle;

/// <summary>Where the castle fights, and the one button that leads on: a challenge, or the way out of it.</summary>
public sealed class StageTitle : Component
{
    [Wired]
    private Label stage = null!;

    [Wired]
    private SceneObject idleStageTextObj = null!,
        challengeStageTextObj = null!,
        challengeModeButton = null!,
        giveupBtn = null!;

    public Signal Challenged { get; } = new();
    public Signal GivenUp { get; } = new();

    public void Show(int chapter, int number)
    {
        stage.Text = Texts.Format("StageNumber", chapter, number);
        idleStageTextObj.Punch(0.06f, 0.4f);
    }

    /// <summary>A challenge is red, and leads out instead of on.</summary>
    public void Turn(bool isChallenge)
    {
        challengeStageTextObj.SetActive(isChallenge);
        challengeModeButton.SetActive(!isChallenge);
        giveupBtn.SetActive(isChallenge);
    }

    public void Challenge() => Challenged.Raise();

    public void GiveUp() => GivenUp.Raise();
}
