using Protocol;

namespace GameServer;

/// <summary>Keeps for the operator where a player came from: the newest value of each known field.</summary>
[Action("funnel_attr_put")]
internal sealed class Attribution(Database database) : IAction
{
    public void Answer(Request request, Reply reply)
    {
        var user = request.Player.User;
        var fields = AttributionFields
            .All.Where(request.Fields.ContainsKey)
            .ToDictionary(key => key, key => request.Text(key, AttributionFields.MaxLength));
        database.Write(
            request.Player,
            db => fields.Sum(field => db.Do($"REPLACE INTO attributions VALUES ({user}, {field.Key}, {field.Value})"))
        );
    }
}
