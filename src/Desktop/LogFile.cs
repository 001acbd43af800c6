using Engine;

namespace Desktop;

/// <summary>The log of this run and of the one before, in the data folder.</summary>
internal sealed class LogFile : IDisposable
{
    private readonly StreamWriter? file;

    public LogFile(string folder)
    {
        Path = System.IO.Path.Combine(folder, "game.log");
        try
        {
            Directory.CreateDirectory(folder);
            if (File.Exists(Path)) File.Move(Path, Path + ".old", overwrite: true);
            file = new StreamWriter(new FileStream(Path, FileMode.Create, FileAccess.Write, FileShare.ReadWrite)) { AutoFlush = true };
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"The log cannot be written: {failure.Message}");
        }
    }

    public string Path { get; }
    public int Errors { get; private set; }

    public void Write(LogLine line)
    {
        if (line.Level == LogLevel.Error) Errors++;
        Write(line.ToString());
    }

    public void Crash(object failure) => Write($"Crash {failure}");

    public void Dispose() => file?.Dispose();

    private void Write(string line)
    {
        line = $"{DateTime.Now:yyyy-MM-dd HH:mm:ss.fff} {line}";
        if (file == null) Console.Error.WriteLine(line);
        else lock (file) file.WriteLine(line);
    }
}
