using System.Text.Json;
using Engine;

namespace Game;

public sealed record BlockUserData(int UserNum, string NickName);

/// <summary>The players whose chat messages are hidden, for all accounts on this device.</summary>
public sealed class BlockList
{
    private const string Key = "CHAT_BLOCKED_USERS";

    private readonly List<BlockUserData> users = Load();

    public static BlockList Ins => App.Current.Shared<BlockList>();

    public IReadOnlyList<BlockUserData> BlockedUsers => users;

    public bool IsBlockedUser(int user) => users.Exists(blocked => blocked.UserNum == user);

    /// <summary>Tells the player what came of it.</summary>
    public bool AddBlockUser(int user, string nickname)
    {
        if (user < 1)
            return false;
        var refusal =
            IsBlockedUser(user) ? "ChatBlackAlready"
            : users.Count >= QVGameSetting.Ins.i_chat_ignore_max ? "ChatBlackFull"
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

    private void Save() => SaveFile.Values.Set(Key, JsonSerializer.Serialize(new BlockUserSaveData([.. users])));

    private static List<BlockUserData> Load()
    {
        try
        {
            var stored = JsonSerializer.Deserialize<BlockUserSaveData>(SaveFile.Values.Get(Key, "{}"))?.Users ?? [];
            return [.. stored.Where(user => user?.UserNum >= 1).DistinctBy(user => user.UserNum)];
        }
        catch (JsonException)
        {
            return [];
        }
    }

    private sealed record BlockUserSaveData(BlockUserData[]? Users);
}
