using Engine;

namespace Game.Screens;

/// <summary>A tab of the event popup. Its page is made when it is first selected.</summary>
public sealed class EventTabItem : Component
{
    [Wired]
    private Template page = null!;

    [Wired(".")]
    public UITab Tab { get; private set; } = null!;

    [Wired("event")]
    public EventTabType Type { get; private set; }

    public bool IsAvailable => EventTabs.IsOffered(Type) && !EventTabs.IsLocked(Type);

    public void CreatePage(SceneObject parent) => Tab.Content ??= page.Create<Box>(parent).Object;
}
