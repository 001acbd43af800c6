using System.Collections.Concurrent;
using Protocol;

namespace GameServer;

/// <summary>Who may write, how often, and under what name.</summary>
internal sealed class ChatModeration(Database database, Config config, Calendar calendar, Leaderboards boards)
{
    /// <summary>Most players here are guests, and the game's own minute would let no talk come about.</summary>
    public const int GuestDelaySeconds = 10;

    /// <summary>Two lines sent in time can still arrive closer together.</summary>
    private const double JitterSeconds = 1;

    private readonly ConcurrentDictionary<int, DateTime> lastLines = [];

    public bool IsChatOpen => config.Int("i_chat_available", 1) == 1;

    public bool IsGameMaster(Account player) => config.Lists("server_game_masters", player.User);

    /// <summary>Nobody else sees such a player's lines.</summary>
    public bool IsSilenced(Account player) => config.Lists("server_chat_silenced", player.User);

    /// <summary>Null admits a line, which starts the player's send delay.</summary>
    public PublishResult? Refusal(Account player, ChatChannelType type)
    {
        if (player.ChatBanEnd > calendar.Epoch && ChatRules.BanCovers(player.ChatBanScope, type))
            return PublishResult.Banned;
        var isGuest = database.Read(db =>
            db.One<int>($"SELECT count(*) FROM services WHERE sign_in = {player.SignIn}") == 0
        );
        var hasChosenName = player.Nickname.All(AccountRules.IsNameLetter);
        if (!hasChosenName || (isGuest && config.Int("i_chat_available_guest", 1) == 0))
            return PublishResult.Refused;
        var delay = isGuest
            ? config.Number("f_chat_send_delay_seconds_guest", GuestDelaySeconds)
            : config.Number("f_chat_send_delay_seconds", 5);
        return TryStartDelay(player.User, delay) ? null : PublishResult.TooSoon;
    }

    /// <summary>Keeps only the portrait and the filtered message of what the player's game has sent.</summary>
    public ChatPacket Sign(Account player, ChatPacket sent)
    {
        var isOperator = IsGameMaster(player);
        return sent with
        {
            ServerNum = player.Server,
            UserNum = player.User,
            NickName = isOperator ? ChatRules.OperatorMark + player.Nickname : player.Nickname,
            IsOperator = isOperator,
            Message = WordFilter.ReplaceBadWords(
                ChatRules.NormalizeMessage(sent.Message, config.Int("i_chat_message_length_limit", 80))
            ),
            RankingOrder = ShownRank(database.Read(db => boards.RankOf(db, Board.Stage, player))),
        };
    }

    public int ShownRank(int rank) => rank >= 1 && rank <= config.Int("i_chat_unrank", 1000) ? rank : -1;

    private bool TryStartDelay(int user, double seconds)
    {
        var now = calendar.Now;
        return lastLines.TryGetValue(user, out var last)
            ? (now - last).Duration().TotalSeconds >= seconds - JitterSeconds && lastLines.TryUpdate(user, now, last)
            : lastLines.TryAdd(user, now);
    }
}
