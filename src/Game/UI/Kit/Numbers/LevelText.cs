using Engine;

namespace Game;

/// <summary>A level beside a picture. Sentences have a term with "level {0}" of their own.</summary>
public static class LevelText
{
    /// <summary>"Lv. 72".</summary>
    public static string Of(int level) => Texts.Format("LevelShort", level);

    /// <summary>"Lv. 72 / 100".</summary>
    public static string Of(int level, int highest) => Texts.Format("LevelOf", level, highest);
}
