/*
 * Shows battle power, level and experience. Power follows its data cell through a reporter, while
 * ShowLevel has to be called and leaves the target share for OnUpdate to climb to.
 */
using Engine;

namespace Game.Battle;

/// <summary>The player's level, experience and battle power beside the portrait.</summary>
public sealed class ProfileCard : Component
{
    private const float Speed = 4;

    [Wired]
    private Label level = null!,
        power = null!;

    [Wired]
    private Slider experience = null!;

    [Wired("experience/text")]
    private Label percent = null!;
    private int shownLevel;
    private float share;

    public override void OnWake()
    {
        base.OnWake();
        DB_PlayerGameData.Ins.powerPoint.reporter.Add(ShowPower, this);
        ShowPower(DB_PlayerGameData.Ins.powerPoint.Value);
    }

    private void ShowPower(double battlePower) => power.Short(Math.Truncate(battlePower));

    public void ShowLevel(int reached, float experienceShare)
    {
        share = experienceShare;
        percent.Number("{0:2}%", share * 100);
        if (reached == shownLevel)
            return;
        // Still 0 at the first call, so the first level appears without a punch.
        if (shownLevel > 0)
            level.Object.Punch(0.25f, 0.6f);
        shownLevel = reached;
        level.Text = Texts.Format("LevelShort", reached);
        // Only a new level gets here. The bar jumps, because OnUpdate can only raise it and would
        // leave it too high after a level-up.
        experience.Value = share;
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        // A gap of 0.3 closes by 0.024 in a frame of 0.02 seconds. The floor of 0.0002 lets the
        // bar arrive, and Min keeps it from overshooting.
        if (experience.Value < share)
            experience.Value = MathF.Min(
                share,
                experience.Value + MathF.Max(0.0002f, (share - experience.Value) * Speed * Time.RealDelta)
            );
    }
}
