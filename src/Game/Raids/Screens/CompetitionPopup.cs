/*
 * Shows a gate for each raid and fills both again whenever the popup is shown or revealed, so that
 * badges and locks follow what was claimed or changed meanwhile. A gate remembers its raid from
 * Show, and Open leads to that raid's lobby.
 */
using Engine;

namespace Game.Screens;

/// <summary>The doors to the two raids. That of the duels is always locked.</summary>
public sealed class CompetitionPopup : PopupObjectParent
{
    [Wired]
    private RaidGate worldRaid = null!,
        trialRaid = null!;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.CompetitionPopup;

    public override void OnShow()
    {
        worldRaid.Show(RaidMode.World);
        trialRaid.Show(RaidMode.Trial);
    }

    public override void OnRevealed() => OnShow();
}

public sealed class RaidGate : Component
{
    [Wired]
    private Label state = null!;

    [Wired("lock")]
    private SceneObject lockCover = null!;

    [Wired]
    private SceneObject badge = null!;
    private RaidMode raid = RaidMode.World;

    public void Show(RaidMode shown)
    {
        raid = shown;
        lockCover.SetActive(!raid.IsOpen);
        badge.SetActive(raid.HasReward());
        state.Object.SetActive(raid.IsOpen);
        // The countdown is added at the first showing and reused afterwards, since Show runs
        // repeatedly on the same gate.
        state.Object.GetOrAdd<Countdown>().ShowSeason(raid);
    }

    public void Open() => PopupManager.Instance.ShowPopup(raid.Lobby);
}
