using Engine;

namespace Game.Boot;

/// <summary>Words a failed load of the game scene, with a short code that a player can pass on.</summary>
public static class SceneLoadError
{
    private static readonly (string Code, string[] Signs)[] Causes =
    [
        ("SCENE-PACK", ["assetpack", "Unable to open archive", "Invalid path", nameof(FileNotFoundException)]),
        ("SCENE-KEY", [nameof(MissingKeyException)]),
        ("SCENE-CDN", [nameof(IOException), nameof(TimeoutException), "ConnectionError", "Hash"]),
    ];

    public static string Describe(Exception failure, bool isOnline)
    {
        var message = Texts.Get(isOnline ? "MESSAGE_GAME_DATA_LOAD_ERROR" : "MESSAGE_INTERNET_CONNECTION_ERROR");
        return $"{message}\n\n[{Classify(failure, isOnline)}]";
    }

    public static string Classify(Exception failure, bool isOnline)
    {
        if (!isOnline)
            return "SCENE-NET";
        var text = "";
        for (var cause = failure; cause != null; cause = cause.InnerException)
            text += $"{cause.GetType().Name}:{cause.Message}\n";
        return Array.Find(Causes, cause => cause.Signs.Any(text.Contains)).Code
            ?? $"SCENE-ETC({failure.GetType().Name})";
    }
}
