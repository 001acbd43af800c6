using Engine;

namespace Game;

/// <summary>The cloud save that the player asks for. Its cooldown begins with the game scene.</summary>
public sealed class ManualSave : Singleton<ManualSave>
{
    private double lastTime = Time.Now;

    /// <summary>Saves, or says how long the player has to wait.</summary>
    public void Request()
    {
        var secondsLeft = QVGameSetting.Ins.f_delay_cloud_save_cooltime - (Time.Now - lastTime);
        if (secondsLeft >= 0)
        {
            var wait = Texts.Format("OptionCloudSaveTimer", (int)secondsLeft);
            UIPopUp.MakePopUp_OK(Texts.Get("Sever"), Phrases.Sentences(Texts.Get("OptionButtonCloudSaveCant"), wait));
            return;
        }
        lastTime = Time.Now;
        QVServerAction.Ins.account_cloud_save_doing(QVGameSetting.CLOUD_SAVE_AT_SETTING_POPUP, true);
    }
}
