using System.Text;
using Engine;
using Protocol;

namespace Game;

/// <summary>
/// The rules of the player's name. Its greatest size counts 1 for an ASCII character and 2 for any other, its least
/// length every character alike.
/// </summary>
public static class Nickname
{
    /// <summary>Holds the number of a paid change until the server has said whether it was made.</summary>
    private const string UnsettledKey = "unsettledRename";

    /// <summary>
    /// The server names a new player "@" and digits. Changing that is free, as is any old name that would be refused now.
    /// </summary>
    public static bool IsInitial => !Current.All(AccountRules.IsNameLetter);

    private static string Current => DB_PlayerGameData.Ins.nickname.Value;
    private static int Region => NicknameCharPolicy.GetCurrentRegion();

    /// <summary>What stays in the field of a typed or pasted text.</summary>
    public static string Typed(string text) =>
        Cut(NicknameCharPolicy.Filter(string.Concat(text.Where(c => !char.IsWhiteSpace(c))), Region));

    /// <summary>Why a typed name is not even sent, or null.</summary>
    public static string? WhyRefused(string name)
    {
        var min = Math.Max(1, QVGameSetting.Ins.i_nickname_min);
        if (name.Length < min)
            return Texts.Format("NicknameFailMin", min);
        var term =
            NicknameCharPolicy.ContainsDisallowedChar(name, Region) ? NicknameCharPolicy.FailTermKey
            : WordFilter.ContainsBadWord(name) ? "NicknameFailBad"
            : name == Current ? "NicknameFailOwn"
            : !name.All(AccountRules.IsNameLetter) ? "NicknameFailUnicord"
            : null;
        return term == null ? null : Texts.Get(term);
    }

    /// <summary>Asks the server, one request at a time, and pays only when it has accepted.</summary>
    public static void Change(string name, Action accepted)
    {
        var isFree = IsInitial;
        if ((!isFree && !ProfileChange.OfNickname.CanPay) || !QVServerAction.CheckOnline())
            return;
        var client = QVServerAction.Ins;
        if (client.IsConnection())
            return;
        var number = Identity.NextSaveVersion();
        if (!isFree)
        {
            DB_Pref.SetPref(UnsettledKey, number);
            SaveFile.WriteAtOnce();
        }
        var window = PopupManager.Instance.Top;
        Profiles.Instance.Run(async ct =>
        {
            var stored = await client.account_nickname_change_doing(name, number, ct);
            client.EndServerConnection();
            if (stored == null)
                return;
            if (!isFree) // the server has the name already, and another device would miss its price
                client.account_cloud_save_doing(QVGameSetting.CLOUD_SAVE_NICKNAME_CHANGE, true);
            accepted();
            Notices.Popup(
                Texts.Get("AppName"),
                Texts.Format("NicknameChangeComp", Label.Plain(stored)),
                // Not before, as the box would lie over the quest's sign, its reward and the next talk.
                ok: QuestManager.Instance.questType == Tutorial.SetNickName ? FinishQuest : null,
                window
            );
        });
    }

    private static void FinishQuest()
    {
        QuestManager.Instance.ProgressQuest("SetNickName", 1);
        Guide.ClaimOnReturn();
    }

    /// <summary>
    /// Takes the server's name from the answer to a change or a login. A change whose answer was lost is paid here too.
    /// </summary>
    /// <param name="lastChange">The number of the last change that the server has made for this device.</param>
    internal static void Store(string name, int lastChange)
    {
        var unsettled = DB_Pref.GetPref(UnsettledKey, 0);
        if (unsettled != 0)
        {
            if (unsettled == lastChange)
                ProfileChange.OfNickname.Charge();
            DB_Pref.SetPref(UnsettledKey, 0);
        }
        DB_PlayerGameData.Ins.nickname.Value = name;
    }

    private static string Cut(string name)
    {
        var kept = new StringBuilder();
        var size = 0;
        foreach (var rune in name.EnumerateRunes())
        {
            size += rune.IsAscii ? 1 : 2 * rune.Utf16SequenceLength;
            if (size > QVGameSetting.Ins.i_nickname_max)
                break;
            kept.Append(rune);
        }
        return kept.ToString();
    }
}
