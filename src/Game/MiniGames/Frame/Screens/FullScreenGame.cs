using Engine;
using Game.Battle;

namespace Game.Screens;

/// <summary>A popup whose game fills the screen. The battle goes on beneath, neither seen nor heard.</summary>
public abstract class FullScreenGame : PopupObjectParent
{
    public override bool UseBackgroundDim => false;
    public override string Music => MiniGameListPopup.FairgroundMusic;

    // The end of power saving brings back the battle's sound and picture.
    public override void OnInitialize() => EnergySaveController.Instance.Stopped.Add(HideBattle, this);

    public override void OnShow() => HideBattle();

    public override void OnRevealed() => HideBattle();

    public override void OnHide() => SilenceBattle(false);

    public override void OnDisable()
    {
        DrawBattle(true);
        base.OnDisable();
    }

    // It does not scale in and out like a window.
    public override Tween PlayOpenAnimation(float seconds) => default;

    public override Tween PlayCloseAnimation(float seconds) => default;

    private void HideBattle()
    {
        if (!Object.Active)
            return;
        SilenceBattle(true);
        DrawBattle(false);
    }

    // The games sound on a channel of their own, since the ordinary one is silenced with the battle.
    private static void SilenceBattle(bool on)
    {
        if (on)
        {
            SettingPopup.EveryOptions_Off();
            Options.Ins.Music.IsSilenced = false; // the fairground's goes on
        }
        else
            SettingPopup.EveryOptions_On();
        SoundManager.Instance.SetActiveMiniGameEffect(on);
    }

    private static void DrawBattle(bool on)
    {
        if (!Battlefield.HasInstance || Battlefield.Instance.Object.Get<World>() is not { IsLive: true } battle)
            return;
        battle.Camera.Enabled = on;
        if (!on)
            ShownPages.LetGo(battle.Object);
    }
}
