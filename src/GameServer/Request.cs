using System.Globalization;
using System.Text.Json.Nodes;

namespace GameServer;

/// <summary>A request whose envelope and login have been checked. Every way to read a field has a limit.</summary>
/// <param name="Address">The sender's network address.</param>
internal sealed record Request(OrderedDictionary<string, string> Fields, string Address)
{
    private const int MaxIdLength = 128;

    /// <summary>Null when an open action is asked without a login.</summary>
    public Account? Login { get; init; }

    /// <summary>Who asks. An action never takes that from a field.</summary>
    public Account Player => Login ?? throw RefusedException.NotLoggedIn();

    public string SignIn => Id("uidGS");
    public string Device => Id("uid");

    /// <summary>A missing field is "".</summary>
    public string Text(string key, int maxLength = MaxIdLength)
    {
        var text = Fields.GetValueOrDefault(key, "");
        return text.Length <= maxLength ? text : throw RefusedException.WrongData();
    }

    /// <summary>What is missing or no 32-bit number is 0.</summary>
    public int Int(string key) =>
        int.TryParse(Fields.GetValueOrDefault(key), CultureInfo.InvariantCulture, out var number) ? number : 0;

    public long Long(string key) =>
        long.TryParse(Fields.GetValueOrDefault(key), CultureInfo.InvariantCulture, out var number) ? number : 0;

    public int Int(string key, int min, int max) =>
        Int(key) is var number && number >= min && number <= max ? number : throw RefusedException.WrongData();

    /// <summary>The comma-separated entries of a field.</summary>
    public string[] List(string key, int maxCount)
    {
        var entries = Text(key, maxCount * (MaxIdLength + 1)).Split(',', StringSplitOptions.RemoveEmptyEntries);
        return entries.Length <= maxCount && entries.All(entry => entry.Length <= MaxIdLength)
            ? entries
            : throw RefusedException.WrongData();
    }

    private string Id(string key) =>
        Fields.GetValueOrDefault(key) is { Length: > 0 and <= MaxIdLength } id and not "null"
            ? id
            : throw new RefusedException("tarnwickello_register_null_id_error");
}

/// <summary>Refuses a request. The game has a text for each error name.</summary>
/// <param name="fields">What the game is told besides.</param>
internal sealed class RefusedException(string name, JsonObject? fields = null) : Exception(name)
{
    public JsonObject Fields { get; } = fields ?? [];

    public static RefusedException WrongData() => new("serveraction_wrong_data_1");

    public static RefusedException NotLoggedIn() => new("account_login_check_validation_error_3");
}
