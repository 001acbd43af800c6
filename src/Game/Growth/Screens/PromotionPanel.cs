/*
 * Celebrates a promotion that has already been applied: Open compares the current tier with the
 * one below it, and both opening and closing hand the tutorial its next step.
 */
using Engine;

namespace Game.Screens;

/// <summary>Shows what a won trial has brought.</summary>
public sealed class PromotionPanel : Component
{
    private static readonly GuideRow[] Opened =
    [
        new([Tutorial.UpgradeJob, Tutorial.UpgradeJob2], Done: true, () => Guide.Ping(GuideTarget.JobDone)),
    ];
    /// <summary>
    /// On closing, the two quests part ways: the first goes to ClaimOnReturn, the second pings the
    /// close button.
    /// </summary>
    private static readonly GuideRow[] Closed =
    [
        new([Tutorial.UpgradeJob], Done: true, Guide.ClaimOnReturn),
        new([Tutorial.UpgradeJob2], Done: true, () => Guide.Ping(GuideTarget.CloseButton)),
    ];

    [Wired(".")]
    private ModalPanel modal = null!;

    [Wired]
    private JobCard card = null!;

    [Wired]
    private Label change = null!;

    [Wired]
    private Particles confetti = null!;

    public void Open()
    {
        modal.Open();
        // Jobs.Tier must already be the new tier. After a promotion to 2, the card and the
        // sentence compare 1 with 2.
        card.Show(from: Jobs.Tier - 1, Jobs.Tier);
        change.Text = Texts.Format("JobCompletInfo", JobTexts.NameOf(Jobs.Tier - 1), JobTexts.NameOf(Jobs.Tier));
        confetti.Play();
        SoundManager.PlayInterface("SFX/RevealLegend");
        Guide.React(Opened);
    }

    public void CloseInfoPopup()
    {
        modal.Close();
        Guide.React(Closed);
    }
}
