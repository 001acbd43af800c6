/*
 * Turns a guild's pattern and emblem numbers into the two sprites of its banner, through one
 * shared lookup.
 */
using Engine;
using Protocol;

namespace Game.Screens;

public sealed class GuildBanner : Component
{
    [Wired]
    private Image cloth = null!,
        sign = null!;

    /// <summary>Numbers come from the server, so an unknown one gives the first picture.</summary>
    public static Sprite Emblem(int mark) => Picture("emblem", mark, GuildRules.Emblems);

    public static Sprite Pattern(int pattern) => Picture("pattern", pattern, GuildRules.Patterns);

    public void Show(GuildInfo guild)
    {
        cloth.Sprite = Pattern(guild.Pattern);
        sign.Sprite = Emblem(guild.Mark);
    }

    /// <summary>
    /// With a count of 10, emblem 7 reads guild_emblem_07, while 10 or -1 falls back to
    /// guild_emblem_00.
    /// </summary>
    private static Sprite Picture(string kind, int index, int count) =>
        Sprites.Get($"guild_{kind}_{(index >= 0 && index < count ? index : 0):00}")!;
}
