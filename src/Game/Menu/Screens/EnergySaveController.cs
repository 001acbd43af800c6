using Engine;
using Game.Battle;

namespace Game.Screens;

/// <summary>
/// Power saving: the game goes on at its usual pace, but nothing sounds and only a clock is drawn. It begins on
/// request, or when the player has been idle for a while.
/// </summary>
public sealed class EnergySaveController : Singleton<EnergySaveController>
{
    /// <summary>In real time. Who closes the window ends power saving too, and that is no input.</summary>
    private double stoppedAt;

    /// <summary>Whether there is a fight to watch, so that the monitor should stay on.</summary>
    public static bool IsFightShown => HasInstance && !Instance.IsSaving && !GControl.IsTimeStopped;

    public bool IsSaving { get; private set; }
    public Signal Stopped { get; } = new();

    // A stopped game has a message that the dark screen would hide.
    public override void OnUpdate()
    {
        base.OnUpdate();
        var idleSeconds = Math.Min(Input.IdleSeconds, Time.RealNow - stoppedAt);
        var isIdle = idleSeconds >= QVGameSetting.Ins.i_on_energy_saving && !GControl.IsTimeStopped;
        if (isIdle && Options.Ins.IsChosen(Option.AutoEnergyMode))
            StartEnergySaving();
    }

    public void StartEnergySaving()
    {
        if (IsSaving)
            return;
        IsSaving = true;
        Interface.Selected = null; // Escape ends it, and not the typing beneath
        ShowField(false);
        ChatManager.Instance.SetEnergySaving(true);
        EnergySavingPopup.Instance.On();
        SettingPopup.OffEveryEffect();
        UIManager.Instance.DisableAllCanvas();
        Scenes.Find<DamageMeter>()?.CloseDamageMeter();
    }

    public void StopEnergySaving()
    {
        if (!IsSaving)
            return;
        IsSaving = false;
        stoppedAt = Time.RealNow;
        ShowField(true);
        ChatManager.Instance.SetEnergySaving(false);
        EnergySavingPopup.Instance.Off();
        SettingPopup.OnEveryEffect();
        UIManager.Instance.EnableAllCanvas();
        Stopped.Raise();
    }

    private static void ShowField(bool on)
    {
        Battlefield.Instance.Object.Get<World>()!.Camera.Enabled = on;
        Display.DrawsOnDemand = !on;
    }
}
