using Engine;

namespace Game;

/// <summary>Who plays, and on which server. The server client fills it in at sign-in; saved values and seeded draws go by it.</summary>
public sealed class Identity
{
    public static Identity Ins => App.Current.Shared<Identity>();

    /// <summary>0 while none is known.</summary>
    public int Region { get; set; }

    public int ServerNumber { get; set; }

    /// <summary>The sign-in id; the word "null" stands for nobody.</summary>
    public string UserId { get; set; } = "null";
}
