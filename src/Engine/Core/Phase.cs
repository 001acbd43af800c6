namespace Engine;

/// <summary>The phases of a frame, in order. Posted work runs before them, drawing after them.</summary>
public enum Phase
{
    /// <summary>Pointers, keys and their clicks.</summary>
    Input,

    /// <summary>Library timers and other callbacks that run before all objects.</summary>
    Timers,

    /// <summary>Resumes tasks whose wait is over.</summary>
    Waits,

    /// <summary>OnStart, then OnUpdate.</summary>
    Update,
    Tweens,
    Physics,

    /// <summary>Resumes tasks that wait for this frame's contacts.</summary>
    Contacts,
    Late,
    Layout,

    /// <summary>Resumes tasks that wait for the end of the frame.</summary>
    End,

    /// <summary>OnDestroy of everything destroyed in this frame.</summary>
    Destroy,
}
