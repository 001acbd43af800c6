using Engine;

namespace Game.Screens;

/// <summary>A page of the detail popup, about the selected companion.</summary>
public abstract class ZirerPage : Component
{
    protected static int Number => ZirerSelection.SelectNum;
    protected static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    protected ZirerDetailInfoPopup Popup => Object.InParents<ZirerDetailInfoPopup>()!;

    /// <summary>Whether the selected companion has this page.</summary>
    public virtual bool IsOffered => true;

    public abstract void Redraw();

    /// <summary>The companion's title, followed by the page's name.</summary>
    protected static string Title(string pageTerm) =>
        Phrases.Labelled(Zirers.ZirerNick(ZirerDatabase.GetGroupNumber(Number)), Texts.Get(pageTerm));

    /// <summary>Shows the reason of a refusal, if there is one.</summary>
    protected static bool Refuses(string? reason)
    {
        if (reason != null)
            Refusal.Show(reason);
        return reason != null;
    }

    /// <summary>Redraws while the page is in sight, since the battle goes on dropping things.</summary>
    protected void Follow(MoneyVisualType item) =>
        Items.Watch(
            item,
            () =>
            {
                if (Object.Active)
                    Redraw();
            },
            this
        );
}
