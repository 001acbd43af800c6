using System.Text.Json.Nodes;
using Engine;

namespace Game;

/// <summary>
/// What a feature does with the server's news: it reads its own fields of the answers. Every derived class is found by
/// itself, and none may count on being told before another.
/// </summary>
public abstract class ServerListener
{
    /// <summary>The server has answered for the first time; the player has not signed in yet.</summary>
    public virtual void Reached() { }

    /// <summary>The player is logged in, and this device has the account's progress.</summary>
    public virtual void LoggedIn(ServerAnswer answer, bool isNewAccount) { }

    /// <summary>The player is removed from this device, and so are all values that are stored under his id.</summary>
    public virtual void Removing() { }

    /// <summary>A new day has reset the daily cells. The event <see cref="Every.Day"/> then tells the screens.</summary>
    /// <param name="isFirst">The account was made on it.</param>
    public virtual void DayBegan(bool isFirst) { }

    /// <summary>A new week has reset the weekly cells.</summary>
    public virtual void WeekBegan() { }

    /// <summary>The regular check was answered. Clock, settings and periods already follow it.</summary>
    public virtual void Checked(ServerAnswer answer) { }

    /// <summary>A cloud save is about to be sent, and may carry fields of this feature.</summary>
    public virtual void Saving(JsonObject request) { }

    /// <summary>The server has a cloud save.</summary>
    public virtual void Saved(ServerAnswer answer) { }

    /// <summary>Tells the player about a refusal of this feature; false for any other.</summary>
    public virtual bool Explains(string refusal) => false;

    internal static void Tell(Action<ServerListener> news)
    {
        foreach (var listener in App.Current.Shared<Found>().All)
            Guard.Run(news, listener, listener);
    }

    internal static bool AnyExplains(string refusal) =>
        Array.Exists(App.Current.Shared<Found>().All, listener => listener.Explains(refusal));

    private sealed class Found
    {
        public ServerListener[] All { get; } = Discover.All<ServerListener>();
    }
}
