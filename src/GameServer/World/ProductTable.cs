using System.Globalization;

namespace GameServer;

/// <param name="MailCode">The mail that delivers it; null when the game pays it itself.</param>
internal sealed record ProductForSale(int Price, int MaxQuantity, int? MailCode);

/// <summary>The rows of the game's product table that cost golden jewels.</summary>
internal static class ProductTable
{
    private static readonly Dictionary<string, ProductForSale> Rows = Read();

    public static ProductForSale? Find(string id) => Rows.GetValueOrDefault(id);

    private static Dictionary<string, ProductForSale> Read()
    {
        var lines = GameTable.ReadCsv("ShopProduct.csv").ToList();
        return lines
            .Skip(1)
            .Select(cells => lines[0].Zip(cells).ToDictionary())
            .Where(row => row["Currency"] is "" or "GoldenJewel")
            .ToDictionary(
                row => row["Id"],
                row => new ProductForSale(
                    Number(row["Price"]),
                    row["MaxQuantity"] == "" ? 1 : Number(row["MaxQuantity"]),
                    row["Kind"] is "Package" or "StepUp" or "Diamonds" or "Deal" ? Number(row["MailCode"]) : null
                )
            );
    }

    private static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
