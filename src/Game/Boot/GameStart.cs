using Engine;
using Game.Screens;

namespace Game.Boot;

/// <summary>Makes the engine run this game. Every host calls it, the window's and the tests'.</summary>
public static class GameStart
{
    public static void Prepare(AppOptions options)
    {
        options.FirstScene ??= SceneNames.Battle;
        options.BeforeFirstScene += TellOfRefusedSaves;
        options.BeforeFirstScene += () => Display.Bars = Palette.SlateDarkest;
        options.BeforeFirstScene += QVMemoryStat.Begin;
        options.BeforeFirstScene += PlayMilestoneTracker.EnsureFirstSeenStored;
        options.AfterFirstScene += EnsureReadable;
        options.AfterFirstScene += () => GraphicsQuality.Instance.SetBaseSpec();
        options.AfterFirstScene += () => _ = Options.Ins; // applies the vibration setting before any press
    }

    /// <summary>Hands the game the link that it was started with.</summary>
    public static void Follow(AppOptions options, string link) =>
        options.AfterFirstScene += () => DeeplinkRouter.Instance.OnDeeplinkReceived(link);

    /// <summary>Adds the server. Without the title, the guest is logged in unasked.</summary>
    /// <param name="server">Fills in where that is.</param>
    public static void Connect(AppOptions options, Action<ServerAddress> server)
    {
        options.BeforeFirstScene += () =>
        {
            server(ServerAddress.Ins);
            GuestSignIn.Begin();
            QVProcessExitReporter.Ins.RecordBootVersion();
        };
        if (options.FirstScene != SceneNames.Title)
            options.AfterFirstScene += GuestSignIn.Connect;
    }

    /// <summary>
    /// Closing the window asks first, since what the disk refuses can still be saved once there is room. Else the server
    /// gets the latest progress.
    /// </summary>
    private static void TellOfRefusedSaves()
    {
        var app = App.Current;
        UI_PopUp? notice = null;
        UI_PopUp? question = null;
        app.Shared<SaveFile>()
            .Failing.Add(isFailing =>
            {
                if (isFailing)
                    notice = UI_PopUp.MakePopUp_OK(Texts.Get("AppName"), Texts.Get("SavesRefused"));
                else
                    Array.ForEach([notice, question], static box => box?.Object.Destroy());
            });
        app.MayClose = () =>
        {
            SaveFile.WriteAtOnce();
            var isAsked = question.IsAlive();
            if (
                !SaveFile.Values.IsFailing
                || !UIManager.HasBattle
                || isAsked && !EnergySaveController.Instance.IsSaving
            )
            {
                QVServerAction.Ins.SaveAndQuit();
                return false;
            }
            EnergySaveController.Instance.StopEnergySaving(); // its black screen would hide the question
            if (isAsked)
                return false;
            question = UI_PopUp.MakePopUp_OK_CANCEL(
                Texts.Get("AppName"),
                Texts.Get("QuitUnsaved"),
                QVServerAction.Ins.SaveAndQuit
            );
            question?.WarnOfLoss();
            return question == null;
        };
    }

    /// <summary>Shows English, and says why, while the computer has no typeface for the player's language.</summary>
    private static void EnsureReadable()
    {
        var wanted = TD.Current;
        if (wanted.WhyUnreadable == null)
            return;
        Texts.ShowIn("English");
        UI_PopUp.MakePopUp_OK(Texts.Get("AppName"), wanted.WhyUnreadable);
    }
}
