using Game.Screens;
using Game.Tests.Social;
using GameServer;

namespace Game.Tests.Shop;

/// <summary>A player with a real server, whose battle stands still so that nothing drops.</summary>
public abstract class ShopTestBase : OnlineTestBase
{
    protected ShopTestBase()
    {
        GControl.TimeScale_Stop();
        Pass(TimeSpan.Zero); // the title's way into the battle ends with a check
    }

    protected static GameScenePopupIndex? TopPopup =>
        PopupManager.Instance.GetCurrentPopup()?.Get<PopupObjectParent>()?.PopupId;

    protected int ServerJewels => Server.Server.Get<Database>().Read(db => Account.Find(db, Client.UN)!.Jewels);

    protected void SetJewels(int jewels)
    {
        Server.Server.Get<Database>().Write(db => db.Do($"UPDATE accounts SET jewels = {jewels}"));
        Data.goldenJewel.Value = jewels;
    }

    protected void Pass(TimeSpan time)
    {
        Server.Clock.Now += time;
        Client.game_main_check_all_doing(QVGameSetting.GMCK_MAIL_RECOVERY);
        Game.Seconds(0.3f);
    }

    /// <summary>Closes the messages and the reward band.</summary>
    protected void Dismiss()
    {
        Game.Seconds(0.6f);
        for (var i = 0; i < 9 && (Steps.Messages().Length > 0 || BaseItemToast.Instance.IsOpen); i++)
        {
            Game.Key(Engine.Key.Escape);
            Game.Seconds(0.6f);
        }
    }

    protected void PressCard(string shelf, int card)
    {
        Game.Tap(Find<ShopCard>($"{shelf}/card{card}").Object.Find("buyButton")!.Get<PushButton>()!);
        Game.Seconds(0.5f);
    }
}
