/*
 * Supplies pictures of the chat popup with a fixed conversation. OpenChat fills the feed and opens
 * the popup, and the other methods add their own step before or after it: blocked users and a ban
 * have to be in place before the popup opens, while taps and typing need it open.
 */
using Engine;
using Game;
using Game.Screens;
using Protocol;

namespace Gallery;

internal sealed class ChatSamples : SampleSet
{
    public override IEnumerable<Sample> Samples =>
        [
            new("popups/ChatPopup", SelectSender),
            new("popups/ChatPopup, blacklist", OpenBlacklist),
            new("popups/ChatPopup, banned", OpenBanned),
            new("popups/ChatPopup, long line", TypeLongLine),
        ];

    private static void OpenChat(TestGame game)
    {
        // Kept in a variable because a second line of the same sender is made from it with only
        // the message changed.
        var own = new ChatPacket(1, QVServerAction.OwnUser, "Lena", "Try Korbo in front and a long bow.", 12, 2, 1, 3);
        // The lines vary in length and script, and one has markup tags in its name and message, to
        // show how the bubbles cope.
        ChatPacket[] packets =
        [
            new(1, 2, "Corwin", "Stage 41-50 at last. That boss took me all week.", 2, 4, 0, 16),
            new(1, 3, "Mira", "Well done! Which companions did you bring? My fire team keeps losing.", 8, 1024, 1, 5),
            own,
            new(1, 4, "<b>Odo", "안녕하세요 こんにちは <color=red>hi</color>", -1, 6, 0, 9999),
            own with
            {
                Message = "Amber Stags has three seats. Come and apply!",
            },
        ];
        ChatManager.Instance.Feed.Replace(packets.Select(packet => new ChatLine(0, "", packet)));
        Open(game, GameScenePopupIndex.ChatPopup);
    }

    private static void SelectSender(TestGame game)
    {
        OpenChat(game);
        var bubbles = new List<ChatBubble>();
        Scenes.FindAll(bubbles, activeOnly: true);
        // Takes the second active bubble in the order found, so the feed must yield at least two.
        game.Tap(bubbles[1].Body);
    }

    private static void OpenBlacklist(TestGame game)
    {
        BlockList.Ins.AddBlockUser(7, "Nightjar");
        BlockList.Ins.AddBlockUser(8, "Fenwick");
        OpenChat(game);
        game.Seconds(2);
        game.Tap("blacklistButton");
    }

    private static void TypeLongLine(TestGame game)
    {
        OpenChat(game);
        game.Tap("input");
        game.Type("今日のワールドレイドは本当に難しかったですね。明日はみんなでギルドの研究を進めて、もう一度挑戦");
        // Comes after the typed text, so the line ends in characters that are still being
        // composed.
        game.Compose("しよう");
    }

    private static void OpenBanned(TestGame game)
    {
        DB_PlayerGameData.Ins.guildNo.Value = 1;
        QVGameSetting.Ins.i_chat_banned = 1;
        // Counted from the present time, so the ban is still running whenever the picture is
        // drawn.
        QVGameSetting.Ins.dt_chat_ban_end = Time.Wall.AddDays(2.5);
        OpenChat(game);
    }
}
