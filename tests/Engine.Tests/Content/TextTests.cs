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
        game.Expect("no term \"No\"");
        var heard = new List<string>();
        Texts.Changed.Add(() => heard.Add("changed " + Texts.Get("Hello")));
        Texts.Refreshed.Add(() => heard.Add("refreshed"));

        Assert.Equal(
            ("English", "Hello 2.5", "{1}!", "", false),
            (Texts.Language, Texts.Format("Hello", 2.5), Texts.Format("Odd", 1), Texts.Get("No"), Texts.Has("No"))
        );
        Texts.Language = "Klingon";
        Texts.Language = "Korean";
        Texts.Language = "Korean";
        Assert.Equal("Mira님\n안녕", Texts.Format("Hello", "Mira"));
        Assert.Equal(["changed {0}님\n안녕", "refreshed"], heard);

        var ownFolder = "";
        using var later = new TestGame(o =>
        {
            var device = (FakeDevice)o.Device;
            ownFolder = device.DataFolder;
            (o.Content, device.DataFolder) = (content.Store, game.Device.DataFolder);
        });
        Assert.Equal("Korean", Texts.Language);
        later.Device.DataFolder = ownFolder; // each game deletes its folder at its end
    }

    [Fact]
    public void The_devices_language_stays_once_chosen_though_the_device_changes_its_own()
    {
        using var game = new TestGame();
        Texts.Language = "English";

        var ownFolder = "";
        using var later = new TestGame(o =>
        {
            var device = (FakeDevice)o.Device;
            ownFolder = device.DataFolder;
            (device.Language, device.DataFolder) = ("de", game.Device.DataFolder);
        });
        Assert.Equal("English", Texts.Language);
        later.Device.DataFolder = ownFolder;
    }
}
