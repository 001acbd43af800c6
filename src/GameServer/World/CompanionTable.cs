using System.Text.Json.Nodes;
using Protocol;

namespace GameServer;

/// <summary>Which species of companions each element has. A species' number is its place in the game's table.</summary>
internal static class CompanionTable
{
    private static readonly string[] ElementNames = ["Fire", "Water", "Earth", "Wind", "Light", "Dark"];

    public static int[][] SpeciesByElement { get; } = Read();

    private static int[][] Read()
    {
        using var file = GameTable.Open("ZirerDatabaseSO.json");
        var elements = JsonNode.Parse(file)!["species"]!
            .AsArray()
            .Select(species => species!["element"].Text())
            .ToArray();
        return Array.ConvertAll(
            ElementNames,
            name => elements.Index().Where(species => species.Item == name).Select(species => species.Index).ToArray()
        );
    }
}
