using Microsoft.VisualBasic.FileIO;

namespace GameServer;

/// <summary>The game's tables that the server needs too. The build puts them into it.</summary>
internal static class GameTable
{
    public static Stream Open(string file) => typeof(GameTable).Assembly.GetManifestResourceStream(file)!;

    /// <summary>The cells of each line, the first of which names the columns.</summary>
    public static IEnumerable<string[]> ReadCsv(string file)
    {
        using var table = new TextFieldParser(Open(file));
        table.SetDelimiters(",");
        while (table.ReadFields() is { } cells)
            yield return cells;
    }
}
