/*
 * Checks how Texts looks up and formats terms, tells of a change of language and keeps the choice.
 * The choice lives with the device, so a second TestGame on the same Device stands for a later
 * start of the game.
 */
using Engine;
using Xunit;

public class TextTests
{
    [Fact]
    public void Speaks_the_chosen_language_and_remembers_it()
    {
        using var content = new ContentFolder(
            """
            == texts/English
            Hello	Hello {0}
            Odd	{1}!
            == texts/Korean
            Hello	{0}님\n안녕
            """
        );
        using var game = content.Start();
        // Announced beforehand, because the lookup of "No" below logs this message.
        game.Expect("no term \"No\"");
        var heard = new List<string>();
        Texts.Changed.Add(() => heard.Add("changed " + Texts.Get("Hello")));
        Texts.Refreshed.Add(() => heard.Add("refreshed"));

        // A placeholder without an argument stays as it is: "{1}!" with one argument. An unknown
        // term gives an empty text.
        Assert.Equal(
            ("English", "Hello 2.5", "{1}!", "", false),
            (Texts.Language, Texts.Format("Hello", 2.5), Texts.Format("Odd", 1), Texts.Get("No"), Texts.Has("No"))
        );
        // An unknown language changes nothing, and choosing Korean twice tells of it once. Changed
        // comes before Refreshed and already reads the new texts.
        Texts.Language = "Klingon";
        Texts.Language = "Korean";
        Texts.Language = "Korean";
        Assert.Equal("Mira님\n안녕", Texts.Format("Hello", "Mira"));
        Assert.Equal(["changed {0}님\n안녕", "refreshed"], heard);

        using var later = new TestGame(o => (o.Content, o.Device) = (content.Store, game.Device));
        Assert.Equal("Korean", Texts.Language);
    }

    [Fact]
    public void The_devices_language_stays_once_chosen_though_the_device_changes_its_own()
    {
        using var game = new TestGame();
        Texts.Language = "English";

        // The device reports another language after the choice, and the choice has to win.
        game.Device.Language = "de";
        using var later = new TestGame(o => o.Device = game.Device);
        Assert.Equal("English", Texts.Language);
    }
}
