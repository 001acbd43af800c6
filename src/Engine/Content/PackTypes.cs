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

/// <summary>The progress of a download in bytes.</summary>
public readonly record struct PackProgress(PackState State, long Done, long Total)
{
    public float Share => Total == 0 ? 1 : (float)Done / Total;
}

/// <summary>Thrown when no content has the requested key.</summary>
public sealed class MissingKeyException(string key) : Exception($"There is no content with the key \"{key}\".");

/// <summary>Simulated network faults. By default there are none and downloads finish at once.</summary>
public sealed class PackFaults
{
    /// <summary>Selects the keys whose requests fail. The catalogue's key is "".</summary>
    public Predicate<string> Fails { get; set; } = static _ => false;

    /// <summary>Selects the keys whose requests and downloads hang.</summary>
    public Predicate<string> Stalls { get; set; } = static _ => false;

    /// <summary>Unlimited by default.</summary>
    public double BytesPerSecond { get; set; } = double.MaxValue;

    /// <summary>While true, downloads make no progress.</summary>
    public bool WaitsForWifi { get; set; }
}

/// <summary>The data asset that lists the built files or folders of each pack.</summary>
public sealed class PackList
{
    public Dictionary<string, string[]> Packs { get; set; } = [];
}
