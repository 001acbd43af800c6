using System.Text.Json;
using Engine;

namespace Game;

public sealed record BlockUserData(int UserNum, string NickName);

/// <summary>
/// The players whose chat messages are hidden. This device keeps them with their names; the account's save carries only
/// numbers.
/// </summary>
public sealed class BlockList
{
    private const string Key = "CHAT_BLOCKED_USERS";
    private const int NotSavedYet = -1;

    private readonly List<BlockUserData> users =
    [
        .. (Load()?.Users ?? []).Where(user => user?.UserNum >= 1).DistinctBy(user => user.UserNum),
    ];

    public static BlockList Ins => App.Current.Shared<BlockList>();

    public static int Max => Math.Min(QVGameSetting.Ins.i_chat_ignore_max, Numbers.Length);

    public IReadOnlyList<BlockUserData> BlockedUsers => users;

    private static DB_PrefInt[] Numbers => DB_PlayerGameData.Ins.blockedUsers;

    public bool IsBlockedUser(int user) => users.Exists(blocked => blocked.UserNum == user);

    /// <summary>Tells the player what came of it.</summary>
    public bool AddBlockUser(int user, string nickname)
    {
        if (user < 1)
            return false;
        var refusal =
            IsBlockedUser(user) ? "ChatBlackAlready"
            : users.Count >= Max ? "ChatBlackFull"
            : null;
        BaseSimpleToastManager.Instance.SetToast(refusal ?? "ChatBlockDone");
        if (refusal != null)
            return false;
        users.Add(new BlockUserData(user, nickname));
        Save();
        return true;
    }

    public bool RemoveBlockUser(int user)
    {
        if (users.RemoveAll(blocked => blocked.UserNum == user) == 0)
            return false;
        Save();
        return true;
    }

    /// <summary>Takes over what the account has blocked and unblocked on other devices, at first without names.</summary>
    internal void FollowAccount()
    {
        int[] numbers = [.. Numbers.Select(cell => cell.Value)];
        // An earlier version has changed only this device's list. That one counts, unless others have played since.
        var isInAccount = numbers[0] != NotSavedYet && Load() is not { Users: not null, IsInAccount: false };
        if (isInAccount)
            users.RemoveAll(user => !numbers.Contains(user.UserNum));
        if (isInAccount || QVServerAction.Ins.HasLoadedProgress)
            users.AddRange(
                numbers.Where(user => user > 0 && !IsBlockedUser(user)).Select(user => new BlockUserData(user, ""))
            );
        if (!isInAccount)
            Save();
    }

    /// <summary>Keeps the name that the server has told.</summary>
    internal void SetName(int user, string nickname)
    {
        var place = users.FindIndex(blocked => blocked.UserNum == user);
        if (place < 0)
            return;
        users[place] = new BlockUserData(user, nickname);
        Save();
    }

    private void Save()
    {
        SaveFile.Values.Set(Key, JsonSerializer.Serialize(new BlockUserSaveData([.. users], IsInAccount: true)));
        for (var i = 0; i < Numbers.Length; i++)
            Numbers[i].Value = users.ElementAtOrDefault(i)?.UserNum ?? 0;
    }

    private static BlockUserSaveData? Load()
    {
        try
        {
            return JsonSerializer.Deserialize<BlockUserSaveData>(SaveFile.Values.Get(Key, "{}"));
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <param name="IsInAccount">False in the list of an earlier version, which the account's save lacks.</param>
    private sealed record BlockUserSaveData(BlockUserData[]? Users, bool IsInAccount);
}
