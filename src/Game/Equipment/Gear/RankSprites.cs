using Engine;

namespace Game;

/// <summary>The letter that shows a grade on an item's tile.</summary>
public static class RankSprites
{
    public static Sprite? Icon(this Rank rank) => Sprites.Get($"main_ui_grade_icon_{(int)rank + 1:00}");
}
