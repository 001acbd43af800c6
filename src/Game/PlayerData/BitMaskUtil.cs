/*
 * Treats an array of cells as one row of flags, 32 to an int cell and 64 to a long cell; a change
 * goes through Value, so it is saved and reported at once.
 */
using System.Numerics;

namespace Game;

/// <summary>Flags spread over the bits of an array of cells.</summary>
public static class BitMaskUtil
{
    /// <summary>
    /// Index 37 lies in masks[1], as 37 / 32 = 1, at bit 37 % 32 = 5.
    /// </summary>
    public static bool HasBit(DB_PrefInt[] masks, int index) => (masks[index / 32].Value >> (index % 32) & 1) != 0;

    public static void SetBit(DB_PrefInt[] masks, int index) => masks[index / 32].Value |= 1 << (index % 32);

    public static void ClearBit(DB_PrefInt[] masks, int index) => masks[index / 32].Value &= ~(1 << (index % 32));

    public static bool HasBit(DB_PrefLong[] masks, int index) => (masks[index / 64].Value >> (index % 64) & 1) != 0;

    public static void SetBit(DB_PrefLong[] masks, int index) => masks[index / 64].Value |= 1L << (index % 64);

    public static int CountBits(DB_PrefLong[] masks) => masks.Sum(mask => BitOperations.PopCount((ulong)mask.Value));
}
