using System.Runtime.InteropServices;

namespace Libraries;

/// <summary>A folder of the real file system.</summary>
public sealed class FolderDisk(string folder) : IDisk
{
    private const string LockName = "QVFilePrefs.lock";
    private FileStream? ownership;

    public IEnumerable<string> Names =>
        Directory.Exists(folder) ? Directory.EnumerateFiles(folder).Select(path => Path.GetFileName(path)) : [];

    public bool TryOwn()
    {
        for (var i = 0; i < 10; i++) // a game that was just closed may still be saving
        {
            try
            {
                Directory.CreateDirectory(folder);
                ownership = new FileStream(At(LockName), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
                return true;
            }
            catch (IOException failure) when (IsTaken(failure))
            {
                Thread.Sleep(100);
            }
            catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
            {
                return true; // a read-only disk has no other owner either
            }
        }
        return false;
    }

    public byte[]? Read(string name) => File.Exists(At(name)) ? File.ReadAllBytes(At(name)) : null;

    public void Write(string name, ReadOnlySpan<byte> content) => File.WriteAllBytes(At(name), content);

    public void Append(string name, ReadOnlySpan<byte> content) => File.AppendAllBytes(At(name), content);

    public void Move(string name, string newName)
    {
        if (Directory.Exists(At(newName))) // a folder of that name, which no file can replace
            Directory.Move(At(newName), At(newName) + ".damaged");
        File.Move(At(name), At(newName), overwrite: true);
    }

    public void Delete(string name) => File.Delete(At(name));

    public void Sync(string name)
    {
        using (var file = File.OpenHandle(At(name), FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite))
        {
            RandomAccess.FlushToDisk(file);
        }
        if (!OperatingSystem.IsWindows()) // where the file system journals renames itself
            SyncNames();
    }

    public void Dispose() => ownership?.Dispose();

    // The codes for "file in use" on Windows, Linux and macOS.
    private static bool IsTaken(IOException failure) => failure.HResult is unchecked((int)0x80070020) or 11 or 35;

    private string At(string name) => Path.Combine(folder, name);

    private void SyncNames()
    {
        var handle = Open(folder, flags: 0);
        var done = handle >= 0 && FileSync(handle) == 0;
        var error = Marshal.GetLastPInvokeError();
        if (handle >= 0)
            _ = Close(handle);
        if (!done)
            throw new IOException($"The folder can't be synced (error {error}).");
    }

    [DllImport("libc", EntryPoint = "open", SetLastError = true)]
    private static extern int Open([MarshalAs(UnmanagedType.LPUTF8Str)] string path, int flags);

    [DllImport("libc", EntryPoint = "fsync", SetLastError = true)]
    private static extern int FileSync(int handle);

    [DllImport("libc", EntryPoint = "close")]
    private static extern int Close(int handle);
}
