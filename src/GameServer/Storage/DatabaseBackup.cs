using Microsoft.Data.Sqlite;
using Protocol;

namespace GameServer;

/// <summary>The last whole copy of a database file, which takes the place of a damaged one.</summary>
internal sealed class DatabaseBackup(string path)
{
    private const int Corrupt = 11;
    private const int NotADatabase = 26;

    private readonly string backup = path + ".backup";
    private readonly Lock renewing = new();

    /// <summary>Sets a damaged database aside, and goes on from the backup if that is whole.</summary>
    /// <returns>Whether anything had to be repaired.</returns>
    public bool RepairIfDamaged()
    {
        var isMissing = !File.Exists(path) || new FileInfo(path).Length == 0;
        if (isMissing ? !File.Exists(backup) : IsWhole(path))
            return false;
        foreach (var suffix in (string[])["", "-wal", "-shm"])
        {
            if (File.Exists(path + suffix))
                File.Move(path + suffix, $"{path}.damaged{suffix}", overwrite: true);
        }
        if (File.Exists(backup) && IsWhole(backup))
            File.Copy(backup, path);
        return true;
    }

    /// <summary>The older backup stays when the database has become damaged or the disk is full.</summary>
    public void Renew()
    {
        var fresh = backup + ".new";
        lock (renewing)
        {
            try
            {
                File.Delete(fresh);
                PrivateFile.Make(fresh);
                using (var db = Open(path))
                    db.Do($"VACUUM INTO {fresh}");
                File.Move(fresh, backup, overwrite: true);
            }
            catch (Exception failure) when (failure is SqliteException or IOException or UnauthorizedAccessException)
            { }
        }
    }

    private static bool IsWhole(string file)
    {
        try
        {
            using var db = Open(file);
            return db.One<string>($"PRAGMA integrity_check") == "ok";
        }
        catch (SqliteException damage) when (damage.SqliteErrorCode is Corrupt or NotADatabase)
        {
            return false;
        }
    }

    private static Statements Open(string file) =>
        new(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false }.ToString());
}
