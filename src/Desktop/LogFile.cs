using Engine;

namespace Desktop;

/// <summary>
/// Writes the log to the data folder. The previous file is kept as a backup at each start and when it grows too large.
/// </summary>
internal sealed class LogFile : IDisposable
{
    private const long MaxBytes = 10_000_000;

    private readonly Lock writing = new();
    private StreamWriter? file;

    public LogFile(string folder)
    {
        Path = System.IO.Path.Combine(folder, "game.log");
        try
        {
            Directory.CreateDirectory(folder);
            Begin();
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"The log cannot be written: {failure.Message}");
        }
    }

    public string Path { get; }

    public void Write(LogLine line) => Write(line.ToString());

    public void Crash(object failure) => Write($"Crash {failure}");

    public void Dispose() => file?.Dispose();

    private void Begin()
    {
        if (File.Exists(Path))
        {
            // Throws while another game is writing the log.
            using (File.Open(Path, FileMode.Open, FileAccess.ReadWrite, FileShare.None)) { }
            File.Move(Path, Path + ".old", overwrite: true);
        }
        file = new StreamWriter(new FileStream(Path, FileMode.Create, FileAccess.Write, FileShare.ReadWrite))
        {
            AutoFlush = true,
        };
    }

    private void Write(string line)
    {
        line = $"{DateTime.Now:yyyy-MM-dd HH:mm:ss.fff} {line}";
        lock (writing)
        {
            try
            {
                if (file?.BaseStream.Length > MaxBytes)
                {
                    file.Dispose();
                    Begin();
                }
                (file ?? Console.Error).WriteLine(line);
            }
            catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
            {
                file = null; // the disk is full or gone; the game goes on
            }
        }
    }
}
