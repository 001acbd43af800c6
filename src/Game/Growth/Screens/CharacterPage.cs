/*
 * Gives the pages of the character popup a way to reach it, and handles their rows of tabs by
 * index: OnChoice reports a click, ShowChoice marks the result.
 */
namespace Game.Screens;

/// <summary>A page or panel of the character popup.</summary>
public abstract class CharacterPage : RedrawnView
{
    protected CharacterPopup Popup => Object.InParents<CharacterPopup>()!;

    protected static void ShowChoice(UITab[] tabs, int chosen)
    {
        for (var i = 0; i < tabs.Length; i++)
            tabs[i].SetSelected(i == chosen);
    }

    protected void OnChoice(UITab[] tabs, Action<int> choose)
    {
        foreach (var (index, tab) in tabs.Index())
            tab.OnClick.Add(_ => choose(index), this);
    }
}
