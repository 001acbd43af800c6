using Engine;

namespace Game;

/// <summary>The six great buttons at the lower right of the battle.</summary>
public sealed class PopupButtonController : Singleton<PopupButtonController>
{
    [Wired] public MainGameButton Character { get; private set; } = null!;
    [Wired] public MainGameButton Equip { get; private set; } = null!;
    [Wired] public MainGameButton Skill { get; private set; } = null!;
    [Wired] public MainGameButton Castle { get; private set; } = null!;
    [Wired] public MainGameButton Zirer { get; private set; } = null!;
    [Wired] public MainGameButton Territory { get; private set; } = null!;

    /// <summary>Raids hide the whole row.</summary>
    public void SetActiveMainGameButtons(bool active) => Object.SetActive(active);
}

public sealed class MainGameButton : Component
{
    [Wired(".")] public Button Button { get; private set; } = null!;
    [Wired] public Image Lock { get; private set; } = null!;

    /// <summary>Plays when something that flew to the button arrives.</summary>
    [Wired] public Motion Motion { get; private set; } = null!;
}
