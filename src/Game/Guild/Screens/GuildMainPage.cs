/*
 * The member's main page: the guild's card, its texts, the deeds of the day, the way in for others
 * and the way out. Load asks the server for the guild and the power ranking, and Show draws what
 * the manager holds, again after each change it raises. Edits and the exit go through the manager
 * too, so the page keeps no guild data of its own.
 */
using Engine;
using Protocol;

namespace Game.Screens;

public sealed class GuildMainPage : GuildPage
{
    [Wired]
    private GuildCard card = null!;

    [Wired]
    private SceneObject actions = null!,
        waitNote = null!,
        editIntroduction = null!,
        editNotice = null!;

    [Wired]
    private Label introduction = null!,
        notice = null!;

    [Wired]
    private GuildDeedCard checkIn = null!,
        goldDonation = null!,
        diamondDonation = null!;

    [Wired]
    private PushButton joinTypeButton = null!,
        exitButton = null!;

    [Wired]
    private GuildEditPanel editPanel = null!;

    [Wired]
    private JoinTypePanel joinTypePanel = null!;

    private static bool IsMaster => Guilds.OwnRole == GuildRole.Master;
    /// <summary>
    /// Also the stem of the questions' keys: GuildExit needs GuildExitMsg and GuildExitMsg2 beside
    /// it, and GuildDestroy likewise.
    /// </summary>
    private static string ExitTerm => IsMaster ? "GuildDestroy" : "GuildExit";

    public void EditIntroduction()
    {
        // The new text is put into the guild as it is when the player confirms, so that changes
        // which arrived while the panel was open are not sent back to their old values. The guild
        // from the opening serves only if none is held by then.
        if (Guilds is { Own: { } guild } && Guilds.CheckEditable())
            editPanel.Open(
                "GuildIntroductionEdit",
                guild.Description,
                GuildRules.MaxDescriptionLength,
                (text, done) => Guilds.SetGuildInfo((Guilds.Own ?? guild) with { Description = text }, done)
            );
    }

    public void EditNotice()
    {
        if (Guilds is { Own: { } guild } && Guilds.CheckEditable())
            editPanel.Open("GuildNoticeEdit", guild.Notice, GuildRules.MaxNoticeLength, Guilds.SetNotice);
    }

    public void ChooseJoinType() => joinTypePanel.Open();

    /// <summary>
    /// Two questions come before the guild is left. Role and member count are read after the first
    /// one: a master with 3 members gets a toast and stays, while one who is alone goes on to the
    /// second question.
    /// </summary>
    public void Exit() =>
        AskToExit(
            ExitTerm,
            $"{ExitTerm}Msg",
            () =>
            {
                if (IsMaster && Guilds.Own?.MemberCount > 1)
                    BaseSimpleToastManager.Instance.SetToast("GuildDestroyFail");
                else
                    AskToExit(ExitTerm, $"{ExitTerm}Msg2", Guilds.LeaveGuild);
            }
        );

    protected override void Load()
    {
        Guilds.RequestGuildInfo(Guilds.ReadNotice);
        Guilds.RequestRanking(GuildRanking.Power);
    }

    protected override void Show()
    {
        // The card takes null as well and hides its details, so it comes before the return. All
        // below needs a guild.
        card.Show(Guilds.Own);
        actions.SetActive(Guilds.Own != null);
        waitNote.SetActive(Guilds.Own == null);
        if (Guilds.Own is not { } guild)
            return;
        introduction.Text = guild.Description;
        notice.Text = guild.Notice;
        editIntroduction.SetActive(Guilds.IsGuildManager);
        editNotice.SetActive(Guilds.IsGuildManager);
        checkIn.Show(Guilds.CheckIn);
        goldDonation.Show(Guilds.DonateGold);
        diamondDonation.Show(Guilds.DonateDiamonds);
        joinTypeButton.Words.Text = GuildTexts.JoinTerms(guild);
        // The terms stay readable for all members, but the button is on for the master alone.
        joinTypeButton.IsOff = !IsMaster;
        exitButton.Words.Term = ExitTerm;
    }

    /// <summary>
    /// The exit term names both the popup's title and its confirming button. The popup may be null,
    /// and then there is nothing to warn on.
    /// </summary>
    internal static void AskToExit(string exitTerm, string questionTerm, Action yes)
    {
        var exit = Texts.Get(exitTerm);
        UIPopUp.MakePopUp_OK_CANCEL(exit, Texts.Get(questionTerm), exit, yes, Texts.Get("Cancel"))?.WarnOfLoss();
    }
}
