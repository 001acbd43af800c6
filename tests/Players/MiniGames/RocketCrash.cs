namespace Game.Tests;

internal sealed class RocketCrashPlayer : MiniGamePlayer<RocketCrash>
{
    public override GameScenePopupIndex Popup => GameScenePopupIndex.RocketCrashPopup;
    public override double GoldInKills => 20 * (Model.Multiplier - 1);
    public override bool IsInFullSwing => Model.Multiplier >= 4;

    // It knows which rocket will fly far enough, and burst if it is left alone.
    public override void Start()
    {
        while (Model.CrashPoint is < 6 or > 50)
            Screen.ShowReady();
        base.Start();
    }

    protected override void Act()
    {
        if (Model is { IsFlying: true, Multiplier: >= 5 })
            Game.Tap("cashOutButton");
    }
}
