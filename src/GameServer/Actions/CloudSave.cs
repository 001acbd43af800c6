using System.Globalization;
using System.Text.Json.Nodes;
using Protocol;

namespace GameServer;

/// <summary>Stores the changes in a player's progress. Saves may arrive late, twice or out of order.</summary>
[Action("account_cloud_save", IgnoresServiceStatus = true)]
internal sealed class CloudSave(Database database, Rivals rivals) : IAction
{
    public const int MaxOrders = 500;

    private const int MaxCellTextLength = 64;

    /// <summary>
    /// Far more saves than a player makes. Beyond it the version may only grow in small steps, so that no request can
    /// use up the numbers that later saves need.
    /// </summary>
    private const int UsualMaxVersion = 100_000_000;
    private const int MaxVersionStep = 10_000;

    private static readonly HashSet<string> TableMarks =
    [
        .. Enumerable.Range(1, Wire.SaveTables + 1).Select(Wire.TableMark),
    ];

    public void Answer(Request request, Reply reply)
    {
        int user = request.Player.User;
        int version = request.Int("saveVer");
        if (version < 1)
        {
            throw new RefusedException("null_data");
        }
        if (version - MaxVersionStep > Math.Max(request.Player.SaveVersion, UsualMaxVersion))
            throw RefusedException.WrongData();
        var orders = request.List("gaOrd", MaxOrders);
        var saved = SavedCells.Merge(database, user, version, CellsOf(request.Fields));
        var player = database.Write(db =>
        {
            _ = int.TryParse(saved["stgClear"], CultureInfo.InvariantCulture, out int stage);
            db.Do(
                $"UPDATE accounts SET save_version = max(save_version, {version}), stage = {stage} WHERE user = {user}"
            );
            foreach (string order in orders)
            {
                db.Do($"UPDATE orders SET is_granted = 1 WHERE id = {order} AND user = {user}");
            }
            return Account.Find(db, user)!;
        });
        reply["msr"] = database.Read(db => rivals.RankOf(db, player));
        reply["gaOk"] = new JsonArray([.. orders.Select(order => JsonValue.Create(order))]);
        reply["MESSAGE"] = "account_cloud_save_success";
    }

    /// <summary>The fields between the first table mark and the last.</summary>
    private static List<(string, string)> CellsOf(OrderedDictionary<string, string> fields)
    {
        var start = fields.IndexOf(Wire.TableMark(1));
        var end = fields.IndexOf(Wire.TableMark(Wire.SaveTables + 1)) is >= 0 and var last ? last : fields.Count;
        var cells = new List<(string, string)>(fields.Count);
        for (var i = start; i >= 0 && i < end; i++)
        {
            var (key, value) = fields.GetAt(i);
            if (TableMarks.Contains(key))
                continue;
            if (key.Length > MaxCellTextLength || value.Length > MaxCellTextLength || !IsFiniteNumber(value))
                throw RefusedException.WrongData();
            cells.Add((key, value));
        }
        return cells;
    }

    private static bool IsFiniteNumber(string text) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)
        && double.IsFinite(number);
}
