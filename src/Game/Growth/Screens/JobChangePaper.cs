using Engine;

namespace Game.Screens;

/// <summary>The letter that invites the player to the first trial.</summary>
public sealed class JobChangePaper : PopupObjectParent
{
    private const int FirstTier = 1;

    [Wired]
    private ArcherScene scene = null!;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.JobChangePaper;

    public override void OnShow() => scene.Show(FirstTier);

    public override void OnHide() => Guide.ShowHeldLine();
}
