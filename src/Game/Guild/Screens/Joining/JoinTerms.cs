/*
 * Edits the join type and minimum level inside other panels. Show fills the controls and AppliedTo
 * reads them into a copy, leaving the given guild as it was. Tab order must match the values of
 * JoinType.
 */
using Engine;
using Protocol;

namespace Game.Screens;

/// <summary>Chooses how a guild takes newcomers, and from which level.</summary>
public sealed class JoinTerms : Component
{
    private const int LevelDigits = 4;

    [Wired]
    private UITabGroup joinType = null!;

    [Wired]
    private Field joinLevel = null!;

    public void Show(GuildInfo guild)
    {
        joinType.Select((int)guild.JoinType);
        joinLevel.Limit = LevelDigits;
        joinLevel.Accepts = (_, typed) => char.IsAsciiDigit(typed);
        joinLevel.SetQuietly(guild.JoinLevel > 0 ? $"{guild.JoinLevel}" : "");
    }

    /// <summary>
    /// An empty level field gives 0, which Show writes as empty again.
    /// </summary>
    public GuildInfo AppliedTo(GuildInfo guild) =>
        guild with
        {
            JoinType = (JoinType)joinType.CurrentIndex,
            JoinLevel = int.TryParse(joinLevel.Text, out var level) ? level : 0,
        };
}
