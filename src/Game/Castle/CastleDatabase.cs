using Engine;

namespace Game;

/// <summary>What the player's castle looks like.</summary>
public static class CastleDatabase
{
    public const int MaxLevel = 8;

    private const int FirstSingleFortress = 24;
    private const int FortressesPerGroup = 4;

    public static int CurLevel => Math.Clamp(Data.castleLevel.Value, 0, MaxLevel);

    /// <summary>The figure of the worn skin; else, at the top level, of the fortress part; else of the level.</summary>
    public static string Figure =>
        (CastleSkins.Worn ?? CastleSkins.All.ElementAtOrDefault(Fortress < 0 ? -1 : GetFortressNum(Fortress)))?.Figure
        ?? LevelFigure(CurLevel);

    /// <summary>The ornaments that tell the fortress parts of one group apart. A skin hides them.</summary>
    public static int AddonCount =>
        CastleSkins.Worn == null && Fortress is > 0 and < FirstSingleFortress ? Fortress % FortressesPerGroup : 0;

    private static int Fortress => CurLevel == MaxLevel ? Data.fortress.Value : -1;
    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    public static string LevelFigure(int level) => $"castle{Math.Clamp(level, 0, MaxLevel)}";

    /// <summary>
    /// Fortress parts come in groups that share a look and a skin; the last three each have their own.
    /// </summary>
    public static int GetFortressNum(int fortress) =>
        fortress < FirstSingleFortress
            ? fortress / FortressesPerGroup
            : fortress - FirstSingleFortress + FirstSingleFortress / FortressesPerGroup;

    /// <summary>Without a core the castle shows the plainest one.</summary>
    public static Sprite? GetCoreSprite() => PartSprite(MoneyVisualType.Core, Math.Max(Data.core.Value, 0));

    /// <summary>Only the top level has a rampart, and a skin brings its own.</summary>
    public static Sprite? GetRampartSprite() =>
        CurLevel == MaxLevel && CastleSkins.Worn == null
            ? PartSprite(MoneyVisualType.Rampart, Data.rampart.Value)
            : null;

    private static Sprite? PartSprite(MoneyVisualType kind, int number) =>
        ItemSpriteSo.Particular(kind, number)?.Picture;
}
