using Engine;

namespace Game;

/// <summary>What each chapter and special battle looks and sounds like.</summary>
public sealed class StageThemeData
{
    /// <summary>They repeat when the game has more chapters.</summary>
    public required ChapterTheme[] ChapterThemes { get; init; }

    /// <summary>The light on the landscapes, for each time that the chapters come round.</summary>
    public required Color[] Lights { get; init; }
    public required SpecialTheme[] SpecialThemes { get; init; }

    /// <summary>The music of the job challenge, by job tier.</summary>
    [Names("sound")]
    public required string[] ClassBossTheme { get; init; }

    /// <summary>All layers of a landscape in one picture.</summary>
    public static Sprite? View(string landscape) => Sprites.Get($"{landscape}_view");

    public ChapterTheme OfChapter(int chapter) => ChapterThemes[chapter % ChapterThemes.Length];

    /// <summary>Null for a special battle without a theme, which keeps what was there.</summary>
    public StageTheme? Of(int stage, Stage_type mode, Sp_stage_type special)
    {
        if (special is not (Sp_stage_type.Null or Sp_stage_type.JobChallenge))
            return Array.Find(SpecialThemes, theme => theme.Kind == special) is { } own
                ? new StageTheme(own.Landscape, Color.White, own.Bgm)
                : null;
        var chapter = Stages.ChapterOf(stage);
        var theme = OfChapter(chapter);
        var music = mode switch
        {
            Stage_type.Idle => theme.Bgm,
            Stage_type.Main => theme.BossBgm,
            Stage_type.Boss => theme.ChapterBossBgm,
            _ => ClassBossTheme[Jobs.Tier % ClassBossTheme.Length],
        };
        return new StageTheme(theme.Landscape, Lights[chapter / ChapterThemes.Length % Lights.Length], music);
    }
}

/// <param name="Landscape">The start of its layers' sprite names: "bg3" for "bg3_sky".</param>
public readonly record struct StageTheme(string Landscape, Color Light, string Music);

public sealed class ChapterTheme
{
    public required string Landscape { get; init; }

    /// <summary>For idle farming.</summary>
    [Names("sound")]
    public required string Bgm { get; init; }

    /// <summary>For challenge runs.</summary>
    [Names("sound")]
    public string BossBgm { get; init; } = "BGM/Battle";

    [Names("sound")]
    public string ChapterBossBgm { get; init; } = "BGM/Boss";
}

public sealed class SpecialTheme
{
    public required Sp_stage_type Kind { get; init; }
    public required string Landscape { get; init; }

    [Names("sound")]
    public required string Bgm { get; init; }
}
