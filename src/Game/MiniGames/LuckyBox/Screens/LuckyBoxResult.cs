/*
 * Fills the closing panel of a run in one call, which the popup makes only after a payout has been
 * saved.
 */
using Engine;

namespace Game.Screens;

/// <summary>What a run paid, or the multiplier that it missed.</summary>
public sealed class LuckyBoxResult : Component
{
    [Wired("words")]
    private Label title = null!;

    [Wired]
    private GameFact bonus = null!;

    [Wired]
    private SceneObject prize = null!;

    [Wired]
    private Label coins = null!;

    public void Show(LuckyBoxRun run)
    {
        Object.SetActive(true);
        // A lost run takes its multiplier from the stage table, by run.Stage, to show what was
        // missed; a won run shows its own.
        var (heading, caption, multiplier, sound) = run.HasExploded
            ? ("LuckyBoxLost", "MiniGameMissBonus", LuckyBox.Stage(run.Stage).Multiplier, "SFX/Parts")
            : ("LuckyBoxWon", "MiniGameFinalBonus", run.Multiplier, "SFX/RelicTouch");
        title.Text = Texts.Get(heading);
        bonus.Show(Texts.Get(caption), LuckyBoxHud.Times(multiplier));
        prize.SetActive(!run.HasExploded);
        coins.Text = NumberText.Full(run.Payout);
        SoundManager.PlayInterface(sound);
    }
}
