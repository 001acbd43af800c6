using Engine;
using Game.Battle;

namespace Game.Screens;

/// <summary>
/// A page or panel of the character popup. It redraws when shown, and after a change at the end of that frame: a button
/// that went off within its own click would refuse that click.
/// </summary>
public abstract class CharacterPage : Component
{
    private bool isStale;

    protected CharacterPopup Popup => Object.InParents<CharacterPopup>()!;

    public override void OnEnable()
    {
        base.OnEnable();
        Invalidate();
    }

    public override void OnLateUpdate()
    {
        base.OnLateUpdate();
        if (!isStale)
            return;
        isStale = false;
        Redraw();
    }

    protected static void ShowChoice(UITab[] tabs, int chosen)
    {
        for (var i = 0; i < tabs.Length; i++)
            tabs[i].SetSelected(i == chosen);
    }

    protected abstract void Redraw();

    protected void Invalidate() => isStale = true;

    protected void OnChoice(UITab[] tabs, Action<int> choose)
    {
        foreach (var (index, tab) in tabs.Index())
            tab.OnClick.Add(_ => choose(index), this);
    }

    /// <summary>For a change that ends a boss or dungeon fight: the player is asked first.</summary>
    protected static void ChangeBuild(Action change)
    {
        if (!StageManager.Instance.ConfirmStageCancel(change))
            change();
    }
}
