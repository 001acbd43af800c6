using Engine;

namespace Game;

/// <summary>The six main buttons at the lower right of the battle.</summary>
public sealed class PopupButtonController : Singleton<PopupButtonController>
{
    [Wired]
    public MainGameButton Character { get; private set; } = null!;

    [Wired]
    public MainGameButton Equip { get; private set; } = null!;

    [Wired]
    public MainGameButton Skill { get; private set; } = null!;

    [Wired]
    public MainGameButton Castle { get; private set; } = null!;

    [Wired]
    public MainGameButton Zirer { get; private set; } = null!;

    [Wired]
    public MainGameButton Territory { get; private set; } = null!;

    /// <summary>Raids hide the whole row.</summary>
    public void SetActiveMainGameButtons(bool active) => Object.SetActive(active);
}
