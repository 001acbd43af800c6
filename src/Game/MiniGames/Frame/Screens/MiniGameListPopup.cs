using Engine;

namespace Game.Screens;

/// <summary>The fairground: a booth for every game.</summary>
public class MiniGameListPopup : PopupObjectParent
{
    internal const string FairgroundMusic = "BGM/Games";
    private const GameScenePopupIndex LuckyBox = GameScenePopupIndex.LuckyBoxPopup;

    private readonly List<Booth> views = [];

    [Wired]
    private SceneObject booths = null!;

    [Wired]
    private Template booth = null!;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.MiniGameListPopup;
    public override string Music => FairgroundMusic;

    public override void OnInitialize() => MainMenu.Instance.ButtonsChanged.Add(ShowBooths, this);

    public override void OnShow() => ShowBooths();

    public override void OnRevealed() => ShowBooths();

    private static string? WhyLuckyBoxIsClosed() =>
        MainMenu.Instance.WhyLocked(LuckyBox) ?? (MainMenu.Instance.Has(LuckyBox) ? null : Texts.Get("GameClosed"));

    private void ShowBooths() =>
        booth.ShowEach(
            MiniGameInfo.Booths,
            views,
            booths,
            (view, game) =>
            {
                view.Object.Name = game.Name;
                view.Show(game, game.Name);
                view.LockBecause(game.Popup == LuckyBox ? WhyLuckyBoxIsClosed() : null);
            }
        );
}

/// <summary>The fairground, as the menu opens it.</summary>
public sealed class MiniGamePopup : MiniGameListPopup
{
    public override GameScenePopupIndex PopupId => GameScenePopupIndex.MiniGamePopup;
}
