using Engine;

namespace Game.Screens;

/// <summary>Makes a button open a page on the web. The button is hidden while that page does not exist.</summary>
public sealed class OpenURL : Component
{
    [Wired("page")]
    private WebPage page;

    public override void OnWake()
    {
        base.OnWake();
        GlobalEventModule.AddEvent(DataChanged.OnGameSettingChanged, Refresh, this);
        Texts.Changed.Add(Refresh, this);
        Refresh();
    }

    public void Open() => QVServerAction.OpenExternalURL(WebPages.AddressOf(page));

    private void Refresh() => Object.SetActive(WebPages.Exists(page));
}
