using Engine;
using Game.Battle;

namespace Game.Screens;

/// <summary>
/// Power saving: the game goes on at its usual pace, but nothing sounds and only a clock is drawn. It begins on
/// request, or when the player has been idle for a while after a click.
/// </summary>
public sealed class EnergySaveController : Singleton<EnergySaveController>
{
    /// <summary>Game seconds until power saving begins; null while the countdown is stopped.</summary>
    private float? idleSecondsLeft;

    public bool IsSaving { get; private set; }
    public Signal Stopped { get; } = new();

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (IsSaving)
            return;
        var isTyping = Interface.Selected != null;
        var refills = idleSecondsLeft != null && (Input.IsUsed || isTyping || PopupManager.IsQuiet);
        if (refills || (Input.Released && SettingPopup.IsOnAutoEnergyMode))
            idleSecondsLeft = QVGameSetting.Ins.i_on_energy_saving;
        idleSecondsLeft -= Time.Delta;
        if (!(idleSecondsLeft <= 0))
            return;
        idleSecondsLeft = null;
        if (Options.Ins.IsChosen(Option.AutoEnergyMode))
            StartEnergySaving();
    }

    public void StartEnergySaving()
    {
        if (IsSaving)
            return;
        IsSaving = true;
        idleSecondsLeft = null;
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
