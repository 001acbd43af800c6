using Engine;

namespace Game;

/// <summary>The pictures that show a grade on an item's tile.</summary>
public static class RankSprites
{
    public static Sprite? Icon(this Define.Rank rank) => Sprites.Get($"main_ui_grade_icon_{(int)rank + 1:00}");

    public static Sprite? Background(this Define.Rank rank) => Sprites.Get($"ui_grade_bg_{(int)rank:00}");

    public static Sprite? Frame(this Define.Rank rank) => Sprites.Get($"main_ui_item_grade_{(int)rank + 1:00}");
}
