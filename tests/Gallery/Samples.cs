using Engine;

namespace Gallery;

/// <summary>Contents for templates that are empty by themselves.</summary>
internal static class Samples
{
    private static readonly Dictionary<string, Action<TestGame>> All = [];

    public static void Fill(string name, TestGame game)
    {
        if (All.TryGetValue(name, out var fill)) fill(game);
    }
}
