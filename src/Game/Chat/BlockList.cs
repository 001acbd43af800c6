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

    /// <summary>A copy of the list, which tells what an earlier version of the game has changed in it.</summary>
    private const string LastSavedKey = "CHAT_BLOCKED_USERS_SAVED";

    private readonly List<BlockUserData> users = [.. Load(Key)];

    public static BlockList Ins => App.Current.Shared<BlockList>();

    public static int Max => Math.Min(QVGameSetting.Ins.i_chat_ignore_max, Numbers.Length);

    public IReadOnlyList<BlockUserData> BlockedUsers => users;

    /// <summary>Raised when the player has blocked or unblocked somebody.</summary>
    public Signal Changed { get; } = new();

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

    internal void Forget()
    {
        users.Clear();
        SaveOnDevice();
    }

    /// <summary>
    /// Takes over what the account has blocked and unblocked on other devices, at first without names. What an earlier
    /// version has changed meanwhile is only in this device's list, and counts as well.
    /// </summary>
    internal void FollowAccount()
    {
        int[] numbers = [.. Numbers.Select(cell => cell.Value)];
        var lastSaved = Load(LastSavedKey).Select(user => user.UserNum).ToHashSet();
        if (!numbers.All(lastSaved.Contains)) // else the account's list is full, and this device may have its rest
            users.RemoveAll(user => lastSaved.Contains(user.UserNum) && !numbers.Contains(user.UserNum));
        users.AddRange(
            numbers
                .Where(user => user > 0 && !lastSaved.Contains(user) && !IsBlockedUser(user))
                .Select(user => new BlockUserData(user, ""))
        );
        SaveOnDevice();
        if (!numbers.Where(user => user > 0).ToHashSet().SetEquals(users.Select(user => user.UserNum)))
            SaveInAccount();
    }

    /// <summary>Keeps the name that the server has told.</summary>
    internal void SetName(int user, string nickname)
    {
        var place = users.FindIndex(blocked => blocked.UserNum == user);
        if (place < 0)
            return;
        users[place] = new BlockUserData(user, nickname);
        SaveOnDevice();
    }

    private void Save()
    {
        SaveOnDevice();
        SaveInAccount();
        Changed.Raise();
    }

    private void SaveOnDevice()
    {
        var saved = JsonSerializer.Serialize(new BlockUserSaveData([.. users]));
        SaveFile.Values.Set(Key, saved);
        SaveFile.Values.Set(LastSavedKey, saved);
    }

    private void SaveInAccount()
    {
        for (var i = 0; i < Numbers.Length; i++)
            Numbers[i].Value = users.ElementAtOrDefault(i)?.UserNum ?? 0;
    }

    private static IEnumerable<BlockUserData> Load(string key)
    {
        try
        {
            var stored = JsonSerializer.Deserialize<BlockUserSaveData>(SaveFile.Values.Get(key, "{}"))?.Users ?? [];
            return stored.Where(user => user?.UserNum >= 1).DistinctBy(user => user.UserNum);
        }
        catch (JsonException)
        {
            return [];
        }
    }

    private sealed record BlockUserSaveData(BlockUserData[]? Users);
}
