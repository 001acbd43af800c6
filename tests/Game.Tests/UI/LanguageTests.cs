/*
 * Checks how phrases are joined in different languages, and that a language shown for want of a
 * typeface does not replace the player's stored choice.
 */
using Engine;
using Xunit;

namespace Game.Tests.UI;

public sealed class LanguageTests : IDisposable
{
    private readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("French", "Feu, glace", "Feu. Glace.", "Feu : glace")]
    [InlineData("Japanese", "Feu、glace", "Feu.Glace.", "Feu：glace")]
    public void Words_are_joined_as_in_the_language(string language, string list, string sentences, string labelled)
    {
        Texts.Language = language;
        Assert.Equal(list, Phrases.List(["Feu", "glace"]));
        // The empty part is skipped and leaves no double space.
        Assert.Equal(sentences, Phrases.Sentences("Feu.", "", "Glace."));
        Assert.Equal(labelled, Phrases.Labelled("Feu", "glace"));
    }

    [Fact]
    public void A_language_without_a_typeface_is_not_kept_as_the_choice()
    {
        Texts.Language = "Japanese";
        Texts.ShowIn("English");
        Assert.Equal("English", Texts.Language);
        // The stored choice is still Japanese although English is on show, so the two must be kept
        // apart.
        Assert.Equal("Japanese", Prefs.Get("Language", ""));
        Assert.True(Label.CanDraw("日本語"));
        Assert.False(Label.CanDraw("\uE000"));
    }
}
