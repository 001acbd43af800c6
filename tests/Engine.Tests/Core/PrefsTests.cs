/*
 * Checks that stored options read alike in the running app and after a new one has been built over
 * the same device, and that a broken options file leaves the caller's defaults.
 */
using Xunit;

namespace Engine.Tests.Core;

public class PrefsTests
{
    [Fact]
    public void Options_read_alike_before_and_after_a_restart_and_a_damaged_file_starts_anew()
    {
        using var game = new TestGame();
        void Restart()
        {
            game.App.Dispose();
            _ = new App(
                new AppOptions
                {
                    Content = game.App.Content,
                    Device = game.Device,
                    Log = _ => { },
                }
            );
        }
        Prefs.Set("level", 3);
        Prefs.Set("name", "Ann");
        for (var i = 0; i < 2; i++)
        {
            Assert.Equal(3, Prefs.Get("level", 0f));
            Assert.Equal(3, Prefs.Get("level", 0));
            Assert.Equal("Ann", Prefs.Get("name", ""));
            // Text is not turned into a number, so the default comes back.
            Assert.Equal(7, Prefs.Get("name", 7));
            Restart();
        }
        // The JSON ends after its key, so the 3 stored before is gone.
        File.WriteAllText(Path.Combine(game.Device.DataFolder, "options.json"), "{\"level\":");
        Restart();
        Assert.Equal(5, Prefs.Get("level", 5));
    }
}
