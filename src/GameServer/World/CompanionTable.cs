using System.Text.Json.Nodes;
using Protocol;

namespace GameServer;

/// <summary>The companions' species, as the game's table has them. A species' number is its place there.</summary>
internal static class CompanionTable
{
    private static readonly JsonArray Rows = Read();

    public static int[][] SpeciesByElement { get; } =
    [.. new[] { "Fire", "Water", "Earth", "Wind", "Light", "Dark" }.Select(element => SpeciesWith("element", element))];
    public static int[] MeleeSpecies { get; } = SpeciesWith("attack", "Melee");
    public static int[] RangedSpecies { get; } = SpeciesWith("attack", "Range");

    private static int[] SpeciesWith(string column, string value) =>
        [.. Rows.Index().Where(species => species.Item![column].Text() == value).Select(species => species.Index)];

    private static JsonArray Read()
    {
        using var file = GameTable.Open("ZirerDatabaseSO.json");
        return JsonNode.Parse(file)!["species"]!.AsArray();
    }
}
