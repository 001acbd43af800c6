using Engine;

namespace Gallery;

/// <summary>Contents for templates that are empty by themselves.</summary>
internal static class Samples
{
    private static readonly Dictionary<string, Action<TestGame>> All = new()
    {
        ["patterns/Dialogue"] = _ =>
        {
            Scenes.Object("hud")!.Get<Canvas>()!.Enabled = true;
            Scenes.Object("sheet")!.SetActive(false);
        },
        ["patterns/ScrollList"] = game =>
        {
            game.Frames(2);
            var list = game.Get<Game.SampleDynamicScrollView>();
            for (var i = 1; i <= 10_000; i++) list.AddData(new($"{i}. " + string.Concat(Enumerable.Repeat("Somebody wrote this row. ", 1 + i % 7 * 2))), i == 10_000, false);
            list.MoveIndexCentered(5_000);
        },
    };

    public static void Fill(string name, TestGame game)
    {
        if (All.TryGetValue(name, out var fill)) fill(game);
    }
}
