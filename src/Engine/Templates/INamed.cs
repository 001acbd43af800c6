namespace Engine;

/// <summary>Content that templates and data assets refer to by name. A type joins in by implementing it.</summary>
public interface INamed<TSelf>
    where TSelf : class, INamed<TSelf>
{
    /// <summary>The word under which the build lists the names that exist, and which its messages use: "sprite".</summary>
    static abstract string Kind { get; }

    static abstract TSelf? Find(string name);
}
