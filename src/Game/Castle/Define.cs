/*
 * Numbers the castle's pieces, from 0 for the lamp to 2 for the magic stone.
 */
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
