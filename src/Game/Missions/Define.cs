/*
 * Tells daily, repeat and weekly missions apart by fixed numbers.
 */
namespace Game;

public static partial class Define
{
    public enum Quest_type
    {
        Daily = 0,
        Repeat = 1,
        Weekly = 4,
    }
}
