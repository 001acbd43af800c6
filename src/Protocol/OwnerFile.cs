namespace Protocol;

/// <summary>A file that only its owner may read, made on first use.</summary>
public static class OwnerFile
{
    private const int Tries = 100,
        Pause = 10;

    /// <summary>The file's text. Of several programs or threads that start at once, all get what the first one made.</summary>
    public static string ReadOrMake(string path, Func<string> make)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var options = new FileStreamOptions
        {
            Mode = FileMode.OpenOrCreate,
            Access = FileAccess.ReadWrite,
            Share = FileShare.None,
        };
        if (!OperatingSystem.IsWindows())
        {
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        }
        for (int left = Tries; ; left--)
        {
            try
            {
                using var file = new FileStream(path, options);
                using var reader = new StreamReader(file);
                string text = reader.ReadToEnd();
                if (text.Length > 0)
                {
                    return text;
                }
                using var writer = new StreamWriter(file);
                writer.Write(text = make());
                return text;
            }
            catch (IOException) when (left > 0) // another one has it open
            {
                Thread.Sleep(Pause);
            }
        }
    }
}
