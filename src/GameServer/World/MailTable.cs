/*
 * Reads the mail rows from the embedded JSON once, keyed by id, and works out how many golden
 * jewels a code pays for a given value.
 */
using System.Text.Json.Nodes;
using Protocol;

namespace GameServer;

/// <summary>The game's table of mail codes. The game pays a mail's rewards, all but the golden jewels.</summary>
internal static class MailTable
{
    public const int Welcome = 2;
    public const int Allowance = 3;

    private static readonly Dictionary<int, JsonNode> Rows = Read();

    public static bool Contains(int code) => Rows.ContainsKey(code);

    /// <summary>
    /// An unknown code or a row without a rewards array gives 0. A jewel line without an amount
    /// counts as 1 before the row's mode is applied.
    /// </summary>
    public static long JewelsOf(int code, long value) =>
        Rows.GetValueOrDefault(code) is { } row && row["rewards"] is JsonArray lines
            ? lines
                .Where(line => line!["type"].Text() == "GoldenJewel")
                .Sum(line => AmountOf(row).Apply(line!["amount"]?.Number<long>() ?? 1, value))
            : 0;

    private static MailAmountMode AmountOf(JsonNode row) =>
        Enum.TryParse(row["amountMode"].Text(), out MailAmountMode mode) ? mode : MailAmountMode.Fixed;

    private static Dictionary<int, JsonNode> Read()
    {
        using var file = GameTable.Open("MailItemDatabase.json");
        var rows = JsonNode.Parse(file)!["entries"]!.AsArray().OfType<JsonNode>();
        // The first row of an id wins; without DistinctBy a repeated id would make ToDictionary
        // throw.
        return rows.DistinctBy(row => row["id"].Int()).ToDictionary(row => row["id"].Int());
    }
}
