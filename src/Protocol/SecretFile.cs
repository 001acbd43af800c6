using System.Text.Json;

namespace Protocol;

/// <summary>A file that only its owner may read, made on first use, with a backup beside it.</summary>
public static class SecretFile
{
    private const int MaxAttempts = 100;
    private const int RetryMilliseconds = 10;

    /// <summary>
    /// What the file holds. A damaged file is set aside and replaced by its backup, or else by a new one. Processes
    /// that start at once all get the same.
    /// </summary>
    /// <param name="parse">Throws on a damaged text.</param>
    /// <param name="repaired">Called with the path of a file that was damaged.</param>
    public static T ReadOrMake<T>(string path, Func<string> make, Func<string, T> parse, Action<string> repaired)
    {
        using var file = OpenAlone(path);
        using var backup = OpenAlone(path + ".backup");
        var (text, spare) = (Read(file), Read(backup));
        if (!IsWhole(text))
        {
            if (text != "")
            {
                using var aside = OpenAlone(path + ".damaged");
                Write(aside, text);
                repaired(path);
            }
            text = IsWhole(spare) ? spare : make();
            Write(file, text);
        }
        if (spare != text)
            Write(backup, text);
        return parse(text);

        bool IsWhole(string candidate)
        {
            try
            {
                parse(candidate);
                return true;
            }
            catch (Exception damage) when (damage is FormatException or JsonException or InvalidDataException)
            {
                return false;
            }
        }
    }

    private static string Read(FileStream file)
    {
        using var reader = new StreamReader(file, leaveOpen: true);
        return reader.ReadToEnd();
    }

    private static void Write(FileStream file, string text)
    {
        file.SetLength(0);
        file.Write(System.Text.Encoding.UTF8.GetBytes(text));
        file.Flush(flushToDisk: true);
    }

    private static FileStream OpenAlone(string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var options = new FileStreamOptions
        {
            Mode = FileMode.OpenOrCreate,
            Access = FileAccess.ReadWrite,
            Share = FileShare.None,
        };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = PrivateFile.OwnerOnly;
        for (var attempt = 1; ; attempt++)
        {
            try
            {
                return new FileStream(path, options);
            }
            catch (IOException) when (attempt < MaxAttempts) // another process has it open
            {
                Thread.Sleep(RetryMilliseconds);
            }
        }
    }
}
