using Engine;
using static Game.Define;

namespace Game;

public static partial class Define
{
    public enum CastlePieceType
    {
        Lamp,
        Flag,
        MagicStone,
    }
}

/// <summary>What the player's castle looks like.</summary>
public static class CastleDatabase
{
    public const int MaxLevel = 8;

    private const int FirstSingleFortress = 24;
    private const int FortressesPerGroup = 4;
    private const int FirstOwnFigureSkin = 9;

    private static readonly string[] SkinFigures = ["castleskin_grove", "castleskin_tide", "castleskin_star"];
    private static readonly string[] PieceIcons = ["piece_lamp", "piece_flag", "piece_stone"];

    public static int CurLevel => Math.Clamp(Data.castleLevel.Value, 0, MaxLevel);

    /// <summary>The figure of the worn skin, or else of the castle's level.</summary>
    public static string Figure =>
        SkinFigures.ElementAtOrDefault(Data.castleSkin.Value - FirstOwnFigureSkin) ?? $"castle{CurLevel}";

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    /// <summary>
    /// Fortress parts come in groups that share a look and a skin; the last three each have their own.
    /// </summary>
    public static int GetFortressNum(int fortress) =>
        fortress < FirstSingleFortress
            ? fortress / FortressesPerGroup
            : fortress - FirstSingleFortress + FirstSingleFortress / FortressesPerGroup;

    public static int GetPieceUnlockedCastleLevel(CastlePieceType piece) => 3 + 2 * (int)piece;

    public static Sprite? GetPieceIcon(CastlePieceType piece, Rank rank) =>
        Sprites.Get($"{PieceIcons[(int)piece]}_{rank}");
}
