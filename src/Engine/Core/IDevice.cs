using System.Numerics;

namespace Engine;

/// <summary>The machine that the game runs on, or a fake in tests.</summary>
public interface IDevice
{
    string Id { get; }
    string Model { get; }
    string Os { get; }
    string Language { get; }

    /// <summary>The game's own version.</summary>
    string Version { get; }
    string DataFolder { get; }
    string Clipboard { get; set; }
    bool Online { get; }
    bool CanVibrate { get; }
    bool VibrationOn { get; set; }
    long MemoryMB { get; }
    long UsedMB { get; }

    /// <summary>The drawn area in pixels.</summary>
    Vector2 Size { get; }
    Rect SafeArea { get; }
    Rect[] Cutouts { get; }

    /// <summary>Raised when size, safe area or cut-outs changed.</summary>
    Signal Changed { get; }

    /// <summary>Hexadecimal digits that nobody can guess.</summary>
    string MakeSecret(int length);

    /// <summary>False when the system has nothing to open it with.</summary>
    bool OpenUrl(string url);
    void Share(string text);
    void Vibrate(float strength, float seconds);

    /// <summary>
    /// Starts text input, or ends it with null. The screen rectangle tells input methods where to show their
    /// candidates.
    /// </summary>
    void EnterText(Rect? at);

    /// <summary>Shows a message outside the window, where the system has a notifier.</summary>
    void Notify(string title, string body);
}
