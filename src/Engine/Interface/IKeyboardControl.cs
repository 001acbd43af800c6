namespace Engine;

/// <summary>A control that can have keyboard focus.</summary>
public interface IKeyboardControl
{
    /// <summary>Whether the control is interactable now.</summary>
    bool IsReady { get; }

    /// <summary>Handles a key while focused. Returns false to pass the key on.</summary>
    bool OnKey(Key key);
}
