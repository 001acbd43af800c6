using System.Text;
using Engine;

namespace Desktop;

/// <summary>
/// Writes the log to the data folder. The previous file is kept as a backup at each start and when it grows too large.
/// </summary>
internal sealed class LogFile(string folder) : IDisposable
{
    private const long MaxBytes = 10_000_000;

    private readonly Lock writing = new();
    private FileStream? file;

    public string Path { get; } = System.IO.Path.Combine(folder, "game.log");

    public void Write(LogLine line) => Write(line.ToString());

    public void Crash(object failure) => Write($"Crash {failure}");

    public void Dispose() => file?.Dispose();

    private void Begin()
    {
        Directory.CreateDirectory(folder);
        if (File.Exists(Path))
        {
            bool isEmpty;
            // Throws while another game is writing the log.
            using (var last = File.Open(Path, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
                isEmpty = last.Length == 0; // as a full disk leaves it
            if (!isEmpty)
                File.Move(Path, Path + ".old", overwrite: true);
        }
        // Without a buffer, a line that finds the disk full is lost alone.
        file = new FileStream(Path, FileMode.Create, FileAccess.Write, FileShare.ReadWrite, bufferSize: 0);
    }

    private void Write(string line)
    {
        line = $"{DateTime.Now:yyyy-MM-dd HH:mm:ss.fff} {line}{Environment.NewLine}";
        lock (writing)
        {
            try
            {
                if (file?.Length > MaxBytes)
                {
                    file.Dispose();
                    file = null;
                }
                if (file == null)
                    Begin(); // until then the last game may still have been ending
                file!.Write(Encoding.UTF8.GetBytes(line));
            }
            catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
            {
                WriteToTerminal(line); // the log goes on as soon as it can
            }
        }
    }

    private static void WriteToTerminal(string line)
    {
        try
        {
            Console.Error.Write(line);
        }
        catch (IOException) { } // it may lead to a file on the same full disk
    }
}
