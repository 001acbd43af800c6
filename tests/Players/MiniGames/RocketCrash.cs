namespace Game.Tests;

internal sealed class RocketCrashPlayer : MiniGamePlayer<RocketCrash>
{
    public override Define.GameScenePopupIndex Popup => Define.GameScenePopupIndex.RocketCrashPopup;
    public override double GoldInKills => 0.2 * Model.Multiplier;
    public override bool IsInFullSwing => Model.Multiplier >= 4;

    // It knows which rocket will fly far enough.
    public override void Start()
    {
        while (Model.CrashPoint < 6)
            Screen.ShowReady();
        base.Start();
    }

    protected override void Act()
    {
        if (Model is { IsFlying: true, Multiplier: >= 5 })
            Game.Tap("cashOutButton");
    }
}
