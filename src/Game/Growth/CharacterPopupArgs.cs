namespace Game;

/// <summary>The tabs of the character popup, in their order.</summary>
public enum CharacterTab
{
    Info,
    Gold,
    Points,
    Job,
    Costumes,
    Abilities,
}

/// <param name="IsPromoted">Whether the archer has just won the next job, which is then celebrated.</param>
public sealed record CharacterPopupArgs(CharacterTab Tab, bool IsPromoted = false)
    : PopupArgs(GameScenePopupIndex.CharacterPopup);
