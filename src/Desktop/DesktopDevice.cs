/*
 * Answers the game's questions about the computer and carries out its requests to the system
 * through SDL and .NET. GameWindow creates it with the window and sets Size whenever the pixel
 * size changes, which tells listeners through Changed. The window is borrowed: GameWindow destroys
 * it, and calls that need it must come before that. Coordinates given to the game are pixels from
 * the lower left, those given to SDL are window points from the top left.
 */
using System.ComponentModel;
using System.Diagnostics;
using System.Net.NetworkInformation;
using System.Numerics;
using System.Reflection;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using Engine;
using SDL;
using static SDL.SDL3;

namespace Desktop;

/// <summary>The player's computer.</summary>
internal sealed unsafe class DesktopDevice(string dataFolder, SDL_Window* window) : IDevice
{
    /// <summary>
    /// The first read on a new computer makes an id and saves it, so later starts get the same one.
    /// </summary>
    public string Id => Prefs.Get("DEVICE_ID", "") is { Length: > 0 } known ? known : NewId();
    public string Model => $"Desktop {RuntimeInformation.OSArchitecture}";
    public string Os => RuntimeInformation.OSDescription;

    /// <summary>The first language that the player has chosen for the whole system, such as "zh-TW".</summary>
    public string Language
    {
        get
        {
            using var chosen = SDL_GetPreferredLocales();
            return chosen is { Count: > 0 } ? $"{Text(chosen[0].language)}-{Text(chosen[0].country)}" : "";

            static string? Text(byte* letters) => Marshal.PtrToStringUTF8((nint)letters);
        }
    }

    /// <summary>
    /// Cut at the plus sign, after which the build may add metadata such as a commit id.
    /// </summary>
    public string Version =>
        typeof(Program)
            .Assembly.GetCustomAttribute<AssemblyInformationalVersionAttribute>()
            ?.InformationalVersion.Split('+')[0]
        ?? "";
    public string DataFolder => dataFolder;
    /// <summary>
    /// Tells only that some network connection is up, not that the internet can be reached.
    /// </summary>
    public bool Online => NetworkInterface.GetIsNetworkAvailable();
    public bool CanVibrate => false;
    public bool VibrationOn { get; set; }
    public long MemoryMB => GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20;
    public long UsedMB => Environment.WorkingSet >> 20;
    public Rect SafeArea => new(0, 0, Size.X, Size.Y);
    public Rect[] Cutouts => [];
    public Signal Changed { get; } = new();

    public string Clipboard
    {
        get => SDL_GetClipboardText() ?? "";
        set => SDL_SetClipboardText(value);
    }

    public Vector2 Size
    {
        get;
        set
        {
            if (field == value)
                return;
            // Stored before the signal, so listeners already read the new size.
            field = value;
            Changed.Raise();
        }
    }

    /// <summary>Screen pixels per window point.</summary>
    public float Density => SDL_GetWindowPixelDensity(window);

    /// <summary>
    /// The length counts hexadecimal digits, of 4 random bits each, not bytes.
    /// </summary>
    public string MakeSecret(int length) => RandomNumberGenerator.GetHexString(length);

    public bool OpenUrl(string url)
    {
        // Only web and mail links reach the system, which would otherwise also open files or start
        // programs registered for other schemes.
        var known = Uri.TryCreate(url, UriKind.Absolute, out var link) && link.Scheme is "http" or "https" or "mailto";
        if (known && SDL_OpenURL(url))
            return true;
        Log.Warn("OpenUrl", $"\"{url}\" cannot be opened.");
        return false;
    }

    public void Share(string text) => Clipboard = text;

    public void Vibrate(float strength, float seconds) { }

    public void EnterText(Rect? at)
    {
        // No rectangle means that no text field is active, so text input ends.
        if (at is not { } place)
        {
            SDL_StopTextInput(window);
            return;
        }
        var density = Density;
        var height = Size.Y;
        // Flips and scales: with a height of 1440 pixels, a density of 2 and a top at 400, y is
        // (1440 - 400) / 2 = 520.
        var area = new SDL_Rect
        {
            x = (int)(place.Left / density),
            y = (int)((height - place.Top) / density),
            w = (int)(place.Width / density),
            h = (int)(place.Height / density),
        };
        SDL_SetTextInputArea(window, &area, 0);
        SDL_StartTextInput(window);
    }

    public void Notify(string title, string body)
    {
        try
        {
            // The "--" ends the options, so a title that begins with a dash is still shown as
            // text. Dispose frees only the handle and does not end the process.
            Process.Start("notify-send", ["--", title, body]).Dispose();
        }
        catch (Win32Exception) // there is no notifier
        {
            SDL_FlashWindow(window, SDL_FlashOperation.SDL_FLASH_UNTIL_FOCUSED);
        }
    }

    private static string NewId()
    {
        var id = Guid.NewGuid().ToString("N");
        // Saved at once, since an id lost in a crash would make this a new device at the next
        // start.
        Prefs.Set("DEVICE_ID", id);
        Prefs.Save();
        return id;
    }
}
