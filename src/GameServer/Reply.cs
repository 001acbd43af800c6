using System.Text.Json.Nodes;

namespace GameServer;

/// <summary>What an action answers: fields, and before them lists if it has any.</summary>
internal sealed class Reply
{
    public JsonArray Lists { get; } = [];
    public JsonObject Fields { get; } = new() { ["RESULT"] = "true" };

    public JsonNode? this[string key]
    {
        set => Fields[key] = value;
    }

    public void Add(JsonObject fields)
    {
        foreach (var (key, value) in fields)
            Fields[key] = value?.DeepClone();
    }

    public static JsonArray Refusal(RefusedException refusal) =>
        [refusal.Fields.With(("RESULT", "false"), ("MESSAGE", refusal.Message))];

    public JsonArray ToJson()
    {
        Lists.Add(Fields);
        return Lists;
    }
}

internal static class JsonFields
{
    public static JsonObject With(this JsonObject json, params (string Key, JsonNode? Value)[] fields)
    {
        foreach (var (key, value) in fields)
            json[key] = value;
        return json;
    }
}
