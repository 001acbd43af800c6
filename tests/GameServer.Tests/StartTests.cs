using Xunit;

namespace GameServer.Tests;

public sealed class StartTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("start-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public async Task A_server_whose_port_is_taken_closes_its_database()
    {
        using var other = new TestServer();
        await Assert.ThrowsAsync<IOException>(() =>
            LocalServer.Start(new ServerOptions(folder) { Port = other.Url.Port })
        );
        Assert.False(File.Exists(Path.Combine(folder, "server.db-wal"))); // which goes with the last connection
    }

    [Theory, InlineData("--port", "0"), InlineData("mail", "*", "1", "1", "1")]
    public async Task A_database_that_cannot_be_opened_is_reported(params string[] options)
    {
        Directory.CreateDirectory(Path.Combine(folder, "server.db"));
        Assert.Equal(1, await Program.Main(["--data", folder, .. options]));
    }
}
