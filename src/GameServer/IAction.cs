namespace GameServer;

/// <summary>
/// A request handler. The server finds every class with an <see cref="ActionAttribute"/> and injects services such as
/// <see cref="Database"/> into its constructor.
/// </summary>
internal interface IAction : IAsyncAction
{
    /// <exception cref="RefusedException">The player's game is told why.</exception>
    void Answer(Request request, Reply reply);

    Task IAsyncAction.AnswerAsync(Request request, Reply reply)
    {
        Answer(request, reply);
        return Task.CompletedTask;
    }
}

/// <summary>The same for a handler that waits, which must not hold a thread.</summary>
internal interface IAsyncAction
{
    /// <exception cref="RefusedException">The player's game is told why.</exception>
    Task AnswerAsync(Request request, Reply reply);
}

[AttributeUsage(AttributeTargets.Class)]
internal sealed class ActionAttribute(string name) : Attribute
{
    public string Name => name;

    /// <summary>Whether the action reads or writes whole saves, which takes many times longer than any other.</summary>
    public bool HandlesWholeSaves { get; set; }

    /// <summary>Whether the action runs without a login.</summary>
    public bool AllowsAnonymous { get; set; }

    /// <summary>Whether the action also runs during maintenance and for outdated games.</summary>
    public bool IgnoresServiceStatus { get; set; }
}
