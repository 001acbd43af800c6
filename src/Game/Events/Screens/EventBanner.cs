using Engine;

namespace Game.Screens;

/// <summary>A tag on the battle screen that leads to an event. It glows while its badge is lit.</summary>
public sealed class EventBanner : Component
{
    [Wired("event")]
    public EventTabType Type { get; private set; }

    [Wired]
    private SceneObject glow = null!,
        badge = null!;

    [Wired]
    private RedDotKey key = RedDotKey.NULL;

    public override void OnWake()
    {
        base.OnWake();
        var node = RedDotManager.Instance.GetNode(key);
        node.OnValueChanged.Add(Light, this);
        Light(node.IsActive);
    }

    public void Open() => PopupManager.Instance.ShowPopup(new EventPopupArgs(Type));

    private void Light(bool isLit)
    {
        glow.SetActive(isLit);
        badge.SetActive(isLit);
    }
}
