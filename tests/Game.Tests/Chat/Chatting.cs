using Engine;
using Game.Screens;

namespace Game.Tests.Chat;

/// <summary>What a player does in the chat.</summary>
internal static class Chatting
{
    public static void Rename(this TestGame game, string nickname)
    {
        _ = game.App;
        QVServerAction.Ins.Run(ct => QVServerAction.Ins.account_nickname_change_doing(nickname, ct));
        game.Until(() => !Nickname.IsInitial);
    }

    public static void OpenChat(this TestGame game)
    {
        _ = game.App;
        game.Until(() => ChatManager.Instance.IsReadyToChat, 30);
        game.Tap("chatPreview/strip");
        game.Seconds(0.5f);
    }

    public static void Write(this TestGame game, string text)
    {
        game.Tap("input");
        game.Type(text);
        game.Key(Key.Enter);
        game.Seconds(0.2f);
    }

    /// <summary>Lines are pushed by the server, so the game's clock does not wait for them.</summary>
    public static void WaitForLine(this TestGame game, string text) =>
        Xunit.Assert.True(
            SpinWait.SpinUntil(
                () =>
                {
                    game.Frames(1, step: 0.001f);
                    return game.Lines().Contains(text);
                },
                TimeSpan.FromSeconds(20)
            ),
            $"\"{text}\" is not among: {string.Join(" | ", game.Lines())}"
        );

    public static List<ChatBubble> Bubbles(this TestGame game)
    {
        _ = game.App;
        var bubbles = new List<ChatBubble>();
        Scenes.FindAll(bubbles, activeOnly: true);
        return bubbles;
    }

    public static IEnumerable<string> Lines(this TestGame game)
    {
        _ = game.App;
        return ChatManager.Instance.Feed.Messages.Select(packet => $"{packet.NickName}: {packet.Message}");
    }
}
