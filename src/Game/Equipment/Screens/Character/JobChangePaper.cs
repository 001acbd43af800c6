namespace Game.Screens;

/// <summary>The letter that invites the player to the first trial.</summary>
public sealed class JobChangePaper : PopupObjectParent
{
    public override Define.GameScenePopupIndex PopupId => Define.GameScenePopupIndex.JobChangePaper;

    public override void OnHide() => Guide.ShowHeldLine();
}
