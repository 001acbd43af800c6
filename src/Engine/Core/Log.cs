namespace Engine;

public enum LogLevel
{
    Info,
    Warn,
    Error,
}

/// <summary>One line of the log. About is the path of the object or component concerned.</summary>
public readonly record struct LogLine(LogLevel Level, string Tag, string Text, string? About)
{
    public override string ToString() =>
        About == null ? $"{Level} [{Tag}] {Text}" : $"{Level} [{Tag}] {Text} ({About})";
}

/// <summary>The running game's log.</summary>
public static class Log
{
    public static void Info(string tag, string text, object? about = null) => Write(LogLevel.Info, tag, text, about);

    public static void Warn(string tag, string text, object? about = null) => Write(LogLevel.Warn, tag, text, about);

    /// <summary>Logs each distinct text once per game, for messages that would repeat every frame.</summary>
    public static void WarnOnce(string tag, string text, object? about = null)
    {
        if (IsNew(text))
            Warn(tag, text, about);
    }

    /// <inheritdoc cref="WarnOnce"/>
    public static void ErrorOnce(string tag, string text)
    {
        if (IsNew(text))
            Error(tag, text);
    }

    public static void Error(string tag, string text, object? about = null) => Write(LogLevel.Error, tag, text, about);

    /// <summary>Logs a caught exception as an error.</summary>
    public static void Failure(Exception failure, object? about = null) =>
        Error(failure.GetType().Name, failure.ToString(), about);

    private static bool IsNew(string text) => App.CurrentOrNull?.Shared<LoggedTexts>().Texts.Add(text) ?? true;

    private static void Write(LogLevel level, string tag, string text, object? about)
    {
        var line = new LogLine(level, tag, text, about?.ToString());
        if (App.CurrentOrNull?.LogTo is { } sink)
            sink(line);
        else
            Console.Error.WriteLine(line);
    }

    private sealed class LoggedTexts
    {
        public HashSet<string> Texts { get; } = [];
    }
}
