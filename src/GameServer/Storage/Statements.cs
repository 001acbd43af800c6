using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;
using Microsoft.Data.Sqlite;

namespace GameServer;

/// <summary>Runs SQL. The holes of an interpolated statement travel as parameters, never as part of its text.</summary>
internal sealed class Statements : IDisposable
{
    private readonly SqliteConnection connection;
    private SqliteTransaction? transaction;

    public Statements(string connectionString)
    {
        connection = new SqliteConnection(connectionString);
        connection.Open();
        // The built-in function knows only ASCII. No index may use this one.
        connection.CreateFunction("lower", (string? text) => text?.ToLowerInvariant(), isDeterministic: true);
        // A power cut may lose the last commits but cannot corrupt the file; a login sends a full save.
        try
        {
            Do($"PRAGMA synchronous = NORMAL");
        }
        catch (SqliteException)
        {
            connection.Dispose();
            throw;
        }
    }

    /// <param name="onlyReads">Takes no lock, and sees the database as it was at the first statement.</param>
    public SqliteTransaction Begin(bool onlyReads = false) =>
        transaction = connection.BeginTransaction(deferred: onlyReads);

    /// <summary>Part of a transaction. When the work throws, only what it has written itself is undone.</summary>
    public T Step<T>(Func<T> work)
    {
        const string Start = "step";
        transaction!.Save(Start);
        try
        {
            return work();
        }
        catch
        {
            transaction.Rollback(Start);
            throw;
        }
    }

    public int Do(FormattableString sql)
    {
        using var command = Command(sql);
        return command.ExecuteNonQuery();
    }

    public void Script(string sql)
    {
        using var command = connection.CreateCommand();
        command.CommandText = sql;
        command.ExecuteNonQuery();
    }

    /// <summary>The first value of the first row; the default when there is no row or it is NULL.</summary>
    public T? One<T>(FormattableString sql) =>
        All(sql, row => row.IsDBNull(0) ? default : row.GetFieldValue<T>(0)).FirstOrDefault();

    public List<T> All<T>(FormattableString sql, Func<SqliteDataReader, T> read)
    {
        using var command = Command(sql);
        using var row = command.ExecuteReader();
        var all = new List<T>();
        while (row.Read())
            all.Add(read(row));
        return all;
    }

    /// <summary>Deletes a player's older rows.</summary>
    /// <param name="table">Becomes part of the statement, so it must not come from outside.</param>
    public int KeepNewest([ConstantExpected] string table, int user, int count) =>
        Do(
            FormattableStringFactory.Create(
                $$"""
                DELETE FROM {{table}} WHERE rowid IN (
                    SELECT rowid FROM {{table}} WHERE user = {0} ORDER BY rowid DESC LIMIT -1 OFFSET {1})
                """,
                user,
                count
            )
        );

    public void Dispose() => connection.Dispose();

    private SqliteCommand Command(FormattableString sql)
    {
        var command = connection.CreateCommand();
        command.Transaction = transaction;
        var names = new object[sql.ArgumentCount];
        for (var i = 0; i < names.Length; i++)
        {
            names[i] = $"@{i}";
            command.Parameters.AddWithValue($"@{i}", sql.GetArgument(i) ?? DBNull.Value);
        }
        command.CommandText = string.Format(null, sql.Format, names);
        return command;
    }
}
