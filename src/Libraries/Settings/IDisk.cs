namespace Libraries;

/// <summary>
/// The file operations on one folder whose order and durability a <see cref="SettingsStore"/> relies on. After a power
/// cut, anything not synced may be lost or reordered.
/// </summary>
public interface IDisk : IDisposable
{
    IEnumerable<string> Names { get; }

    /// <summary>
    /// Locks the folder until this disk is disposed. Returns false when another process holds the lock.
    /// </summary>
    bool TryOwn();

    byte[]? Read(string name);
    void Write(string name, ReadOnlySpan<byte> content);
    void Append(string name, ReadOnlySpan<byte> content);

    /// <summary>Renames a file atomically, replacing any file with the new name.</summary>
    void Move(string name, string newName);

    void Delete(string name);

    /// <summary>Returns when the file's content and the folder's entries will survive a power cut.</summary>
    void Sync(string name);
}
