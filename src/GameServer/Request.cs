using System.Text.Json.Nodes;
using Protocol;

namespace GameServer;

/// <summary>A request that has been checked.</summary>
/// <param name="Player">Whoever is logged in; none before the login.</param>
internal sealed record Request(JsonObject Fields, Account? Player)
{
    public string SignIn => Text("uidGS");
    public string Device => Text("uid");

    public string Text(string key) => Fields[key].Text();

    public int Int(string key) => Fields[key].Int();
}

/// <summary>The server won't do that. The player's game knows what the name means.</summary>
internal sealed class RefusedException(string name) : Exception(name);
