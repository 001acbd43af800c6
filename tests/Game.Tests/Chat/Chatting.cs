/*
 * Extension methods that carry out the chat steps shared by the tests, on a given TestGame. A test
 * normally calls Rename, then OpenChat, and after that Write and WaitForLine. Several read App and
 * drop the value: this makes the static instances used next belong to that game, which matters
 * when a test runs two.
 */
using Engine;
using Game.Screens;

namespace Game.Tests.Chat;

/// <summary>What a player does in the chat.</summary>
internal static class Chatting
{
    public static void Rename(this TestGame game, string nickname)
    {
        _ = game.App;
        // Goes to the server action directly, past the nickname panel, and then waits until the
        // new name has arrived.
        QVServerAction.Ins.Run(ct => QVServerAction.Ins.account_nickname_change_doing(nickname, number: 0, ct));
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

    /// <summary>
    /// The text has to equal a whole line in the form "name: message", as Lines builds it.
    /// </summary>
    public static void WaitForLine(this TestGame game, string text) =>
        game.UntilPushed(() => game.Lines().Contains(text), $"\"{text}\" in the chat");

    /// <summary>
    /// Waits for what the server does unasked. The game's clock does not wait for that by itself, so it nearly stops.
    /// </summary>
    public static void UntilPushed(this TestGame game, Func<bool> test, string what) =>
        Xunit.Assert.True(
            SpinWait.SpinUntil(
                () =>
                {
                    game.Frames(1, step: 0.0001f);
                    return test();
                },
                TimeSpan.FromMinutes(2)
            ),
            $"There was never {what}. Lines: {string.Join(" | ", game.Lines())}"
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
