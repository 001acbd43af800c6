namespace Libraries;

/// <summary>
/// One folder of a disk: the few calls whose order and lasting effect a <see cref="SettingsStore"/> relies on.
/// What was not synced may be lost or arrive in another order when the power fails.
/// </summary>
public interface IDisk : IDisposable
{
    IEnumerable<string> Names { get; }

    /// <summary>Makes the folder this disk's own until it is disposed; false while another one has it.</summary>
    bool TryOwn();

    byte[]? Read(string name);
    void Write(string name, ReadOnlySpan<byte> content);
    void Append(string name, ReadOnlySpan<byte> content);

    /// <summary>Replaces whatever had the new name, in one step.</summary>
    void Move(string name, string newName);

    void Delete(string name);

    /// <summary>Returns when the file's content and all names of the folder will outlast a power cut.</summary>
    void Sync(string name);
}
