namespace Engine;

/// <summary>A control that the keyboard can go to.</summary>
public interface IKeyboardControl
{
    /// <summary>Whether it may be used now.</summary>
    bool IsReady { get; }

    /// <summary>A key while the keyboard is at it. False leaves the key to others.</summary>
    bool OnKey(Key key);
}
