namespace Engine;

public enum PackState
{
    Unknown,
    Pending,
    Downloading,
    Transferring,
    Completed,
    Failed,
    Canceled,
    WaitingForWifi,
    NotInstalled,
}

/// <summary>How far a download is.</summary>
public readonly record struct PackProgress(PackState State, long Done, long Total)
{
    public float Share => Total == 0 ? 1 : (float)Done / Total;
}

/// <summary>Content was asked for under a key that nothing has.</summary>
public sealed class MissingKeyException(string key) : Exception($"There is no content with the key \"{key}\".")
{
    public string Key => key;
}

/// <summary>What goes wrong on the way to the content. By itself nothing does, and everything is there at once.</summary>
public sealed class PackFaults
{
    /// <summary>Requests that fail, by key. The catalogue's own is "".</summary>
    public Predicate<string> Fails { get; set; } = static _ => false;

    /// <summary>Requests that never get an answer, and downloads that stand still.</summary>
    public Predicate<string> Stalls { get; set; } = static _ => false;

    /// <summary>As fast as the device by itself.</summary>
    public double BytesPerSecond { get; set; } = double.MaxValue;

    /// <summary>Downloads wait for this to end.</summary>
    public bool WaitsForWifi { get; set; }
}

/// <summary>The data asset that says which baked files or folders belong to which pack.</summary>
public sealed class PackList
{
    public Dictionary<string, string[]> Packs { get; set; } = [];
}
