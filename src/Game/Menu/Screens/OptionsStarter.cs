using Engine;

namespace Game.Screens;

/// <summary>Starts what the options control, now that the server's settings are known.</summary>
public sealed class OptionsStarter : Starter
{
    public override void Begin(SceneObject life)
    {
        GraphicsQuality.Instance.SetBaseSpec();
        _ = EnergySaveController.Instance;
        _ = ManualSave.Instance;
        _ = QVMobileNotification.Instance;
    }
}
