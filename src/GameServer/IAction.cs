namespace GameServer;

/// <summary>
/// Something that a game can ask for. A class that implements it, and bears the action's name, is all it takes: the server
/// finds it. Its constructor may ask for <see cref="Database"/>, <see cref="Calendar"/> and whatever else the server has.
/// </summary>
internal interface IAction
{
    /// <exception cref="RefusedException">The player's game is told why.</exception>
    void Answer(Request request, Reply reply);
}

[AttributeUsage(AttributeTargets.Class)]
internal sealed class ActionAttribute(string name) : Attribute
{
    public string Name => name;

    /// <summary>Whether it can be asked for without a login.</summary>
    public bool IsOpen { get; set; }

    /// <summary>Whether it goes on during maintenance, and for games that are too old.</summary>
    public bool IsForAll { get; set; }
}
