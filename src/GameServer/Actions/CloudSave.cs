using System.Globalization;
using System.Text.Json.Nodes;
using Protocol;

namespace GameServer;

/// <summary>Takes what has changed in a player's progress. Saves may come late, twice or in any order.</summary>
[Action("account_cloud_save", IsForAll = true)]
internal sealed class CloudSave(Database database, Rivals rivals) : IAction
{
    private const int LongestText = 64;

    public void Answer(Request request, Reply reply)
    {
        int user = request.Player!.User,
            version = request.Int("saveVer");
        if (version < 1)
        {
            throw new RefusedException("null_data");
        }
        var saved = SavedCells.Merge(database, user, version, CellsOf(request.Fields));
        string[] orders = request.Text("gaOrd").Split(',', StringSplitOptions.RemoveEmptyEntries);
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

    private static List<(string, string)> CellsOf(JsonObject fields)
    {
        var marks = Enumerable.Range(1, Wire.SaveTables + 1).Select(Wire.TableMark).ToHashSet();
        var cells = fields
            .SkipWhile(field => field.Key != Wire.TableMark(1))
            .TakeWhile(field => field.Key != Wire.TableMark(Wire.SaveTables + 1))
            .Where(field => !marks.Contains(field.Key));
        var found = new List<(string, string)>();
        foreach (var (key, value) in cells)
        {
            string text = value.Text();
            if (
                key.Length > LongestText
                || text.Length > LongestText
                || !double.TryParse(text, CultureInfo.InvariantCulture, out _)
            )
            {
                throw new RefusedException("serveraction_wrong_data_1");
            }
            found.Add((key, text));
        }
        return found;
    }
}
