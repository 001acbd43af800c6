namespace Engine;

/// <summary>Implemented by content types that templates and data assets refer to by name.</summary>
public interface INamed<TSelf>
    where TSelf : class, INamed<TSelf>
{
    /// <summary>The kind under which the build lists the existing names, also used in messages: "sprite".</summary>
    static abstract string Kind { get; }

    static abstract TSelf? Find(string name);
}
