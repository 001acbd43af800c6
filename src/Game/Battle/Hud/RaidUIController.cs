/*
 * Keeps the raid display in step with a running battle by polling it. Show stores the battle and
 * hands each button its bone; from then on OnLateUpdate reads score and shield every frame until
 * Hide clears the battle. The tier label is the exception, redrawn only when the tier differs from
 * shownTier.
 */
using Engine;

namespace Game.Battle;

/// <summary>A raid's tier, score and shield, and a button for each part of the boss.</summary>
public sealed class RaidUIController : Singleton<RaidUIController>
{
    private const int LongestScore = 32;

    [Wired]
    private SceneObject contents = null!;

    [Wired]
    private Slider progress = null!;

    [Wired("contents/top/progress/text")]
    private Label percent = null!;

    [Wired]
    private LossGauge shield = null!;

    [Wired]
    private Label step = null!,
        currentScore = null!,
        bestScore = null!;

    [Wired]
    private RaidButton[] part = null!;
    private RaidBattle? battle;
    private int shownTier;

    public void Show(RaidBattle running)
    {
        battle = running;
        // Forgets the last raid's tier, so that the new raid's label is written even if it starts
        // on the same one.
        shownTier = 0;
        contents.SetActive(true);
        bestScore.Text = BigNumber.FromFloat(running.Run.Raid.Score.Value).ToString();
        // Zip ends with the shorter list, so surplus buttons keep the bone they had.
        foreach (var (button, bone) in part.Zip(running.Bones))
            button.InitBone(bone);
    }

    public void Hide()
    {
        battle = null;
        contents.SetActive(false);
    }

    public override void OnLateUpdate()
    {
        base.OnLateUpdate();
        if (battle == null)
            return;
        ShowScore(battle.Run.Score);
        var stats = battle.Boss.Entity.Stats;
        shield.Object.SetActive(stats.CurrentShield > 0);
        // The gauge gets the share of the full barrier: 30 left of 120 shows 0.25. Without a
        // shield the division is skipped.
        if (stats.CurrentShield > 0)
            shield.Show((float)(stats.CurrentShield / stats.Final(StatString.Barrier)));
    }

    private void ShowScore(RaidScore score)
    {
        // Written every frame, so the digits go to the stack instead of a new string. The written
        // number has to fit into LongestScore characters.
        Span<char> text = stackalloc char[LongestScore];
        currentScore.Set(text[..score.TotalDamage.Write(text)]);
        progress.Value = score.Progress;
        percent.Number("{0:0}%", Math.Round(score.Progress * 100));
        if (shownTier == score.Tier)
            return;
        shownTier = score.Tier;
        step.TermNumber("DungeonFloor", shownTier);
        step.Object.Punch(0.2f, 0.4f);
    }
}
