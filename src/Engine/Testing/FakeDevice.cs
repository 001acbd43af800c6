/*
 * Plays the device in memory for tests: the game reads the properties that a test has set, and its
 * requests are written to Asked instead of being carried out. Setting Size or SafeArea raises
 * Changed; the other setters do not.
 */
using System.Numerics;
using System.Security.Cryptography;
using System.Text;

namespace Engine;

/// <summary>A device whose every property a test can set.</summary>
public sealed class FakeDevice : IDevice
{
    /// <summary>
    /// Null until a test sets it. Until then the safe area is the whole window and follows Size;
    /// afterwards it stays as set.
    /// </summary>
    private Rect? safeArea;

    public string Id { get; set; } = "test-device";
    public string Model { get; set; } = "Test";
    public string Os { get; set; } = "Test OS";
    public string Language { get; set; } = "English";
    public string Version { get; set; } = "1.0.0";
    public required string DataFolder { get; set; }
    public string Clipboard { get; set; } = "";
    public bool Online { get; set; } = true;
    public bool CanVibrate { get; set; } = true;
    public bool VibrationOn { get; set; } = true;
    public long MemoryMB { get; set; } = 8192;
    public long UsedMB { get; set; } = 200;
    public Signal Changed { get; } = new();

    public Vector2 Size
    {
        get;
        set
        {
            // Stored before the signal, so that listeners read the new size.
            field = value;
            Changed.Raise();
        }
    } = new(1280, 720);

    public Rect SafeArea
    {
        get => safeArea ?? new Rect(0, 0, Size.X, Size.Y);
        set
        {
            safeArea = value;
            Changed.Raise();
        }
    }

    public Rect[] Cutouts { get; set; } = [];

    public bool HasBrowser { get; set; } = true;

    /// <summary>The calls that the game made, in order: "url https://…", "share …", "vibrate 0.5 0.1".</summary>
    public List<string> Asked { get; } = [];

    /// <summary>Follows from the seed, as a player's luck follows from it.</summary>
    public string MakeSecret(int length) =>
        Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes($"{Id} {App.Current.Seed}")))[..length];

    public bool OpenUrl(string url)
    {
        // The request is recorded even when there is no browser and the answer is false.
        Asked.Add($"url {url}");
        return HasBrowser;
    }

    public void Share(string text) => Asked.Add($"share {text}");

    /// <summary>
    /// Invariant formatting keeps "0.5" from becoming "0,5" under another culture.
    /// </summary>
    public void Vibrate(float strength, float seconds) =>
        Asked.Add(FormattableString.Invariant($"vibrate {strength} {seconds}"));

    /// <summary>
    /// Records only whether there is a rectangle, not where it lies.
    /// </summary>
    public void EnterText(Rect? at) => Asked.Add(at == null ? "text off" : "text on");

    public void Notify(string title, string body) => Asked.Add($"notify {title}: {body}");
}
