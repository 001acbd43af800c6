namespace Engine;

/// <summary>The order of a frame. Posted work comes before it, drawing after it.</summary>
public enum Phase
{
    /// <summary>Pointers, keys and their clicks.</summary>
    Input,

    /// <summary>Library timers and whatever ticks before all objects.</summary>
    Timers,

    /// <summary>Tasks whose wait is over.</summary>
    Waits,

    /// <summary>First starts, then updates.</summary>
    Update,
    Tweens,
    Physics,

    /// <summary>Tasks that wait for this frame's contacts.</summary>
    Contacts,
    Late,
    Layout,

    /// <summary>Tasks that wait for the end of the frame.</summary>
    End,

    /// <summary>What was destroyed gets its last hook.</summary>
    Destroy,
}
