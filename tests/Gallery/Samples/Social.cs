/*
 * Shows mail, profiles and rankings filled with made-up players and messages. Mails and ranking
 * lists are handed to their controllers directly, before the popup that displays them opens.
 * OpenAndTap is the common path for profiles and rankings: it lets two frames pass, sets the
 * server number, opens the popup and taps one control. OpenRankings prepares its rows and ends in
 * that same path.
 */
using Engine;
using Game;
using Game.Tests;
using Protocol;
using static Game.Define.GameScenePopupIndex;

namespace Gallery;

internal sealed class SocialSamples : SampleSet
{
    /// <summary>
    /// The last name contains an unclosed tag, so the ranking list also has to cope with markup in
    /// a player's name. Names repeat after seven ranks, so rank 8 is called Isolde again.
    /// </summary>
    private static readonly string[] Names = ["Isolde", "Corwin", "Tamsin", "Mira", "Fenwick", "Nightjar", "<b>Bo"];

    public override IEnumerable<Sample> Samples =>
        [
            new("popups/MailPopup", OpenMail),
            new("popups/MailPopup, empty", game => Open(game, MailPopup)),
            new("situations/new mail", DeliverLater) { Seconds = 0.6f },
            new("popups/ProfilePopup", game => OpenAndTap(game, ProfilePopup, "companion0")),
            new("popups/ProfilePopup, of another player", OpenOther) { Player = Players.Veteran },
            new("popups/ProfilePopup, nickname", game => OpenAndTap(game, ProfilePopup, "renameButton")),
            new("popups/ProfilePopup, gender", game => OpenAndTap(game, ProfilePopup, "genderButton")),
            new("popups/ChangeProfileCharPopup", game => OpenAndTap(game, ChangeProfileCharPopup, "rankSS"))
            {
                Player = Players.Veteran,
            },
            new("popups/ChangeProfileCharPopup, frames", game => OpenAndTap(game, ChangeProfileCharPopup, "frameTab"))
            {
                Player = Players.Veteran,
            },
            Ranking("", "rail/tab0"),
            Ranking(", own ranks", "personalTab"),
            Ranking(", daily reward", "rewardButton"),
        ];

    private static Sample Ranking(string state, string control) =>
        new($"popups/RankingPopup{state}", game => OpenRankings(game, control)) { Player = Players.Veteran };

    private static void OpenAndTap(TestGame game, GameScenePopupIndex popup, string control)
    {
        game.Frames(2); // the scene computes the battle power
        Identity.Ins.ServerNumber = 3;
        Open(game, popup);
        game.Tap(control);
    }

    private static void OpenMail(TestGame game)
    {
        QVGameSetting.Ins.i_mail_recovery_onoff = 1;
        // The mails differ in what is filled in: some have no text, and the fourth joins a long
        // text with an empty last value. They must arrive before the popup opens; the sample of
        // the empty popup skips this step.
        MailController.Instance.ReceiveMails([
            new(1, 2, 300, "", "2592000"),
            new(2, 40, 500, "Coupon", "604800"),
            new(3, 6, 3, "", "86400"),
            new(4, 1, 0, "The server rests on Monday from 4 to 5 o'clock. Your castle rolls on meanwhile.", ""),
            new(5, 4, 1_234_567, "Thank you for playing", "3600"),
            new(6, 1010, 1, "A new friend", "3600"),
        ]);
        Open(game, MailPopup);
    }

    private static void DeliverLater(TestGame game)
    {
        game.Frames(2);
        // The empty delivery comes first, so that the mail in the second one is an addition to a
        // known list.
        MailController.Instance.ReceiveMails([]);
        MailController.Instance.ReceiveMails([new(1, 3, 50, "", "")]);
    }

    private static void OpenOther(TestGame game)
    {
        game.Frames(2);
        Identity.Ins.ServerNumber = 3;
        // The other player is a copy of the own profile with four values replaced, so everything
        // else, including the gear tapped below, is that of the veteran.
        Open(
            game,
            new ProfilePopupArgs(Profiles.Own with { UserNum = 7, Nickname = "Isolde", VipTier = 5, Ranking = 21 })
        );
        game.Tap("gear0");
    }

    private static void OpenRankings(TestGame game, string control)
    {
        const int OwnRank = 12;
        var own = Profiles.Own;
        // Results fall by 17 a rank and meet the own result at rank 12: rank 1 has 187 more, rank
        // 80 has 1156 less. Every third rank shows a companion, such as KeyOfZirer(69) for rank 3;
        // the others get a number from 1 to 8, such as 7 for rank 1.
        var rows = Enumerable
            .Range(1, 80)
            .Select(rank => new RankingData(
                rank,
                Names[(rank - 1) % Names.Length],
                Result: own.MaxClearStage + 17 * (OwnRank - rank),
                ProfileNumber: rank % 3 == 0 ? Profiles.KeyOfZirer(rank * 23 % 180) : (9 - rank * 2 % 9),
                ServerNumber: 3,
                UserNumber: rank,
                Gender: (Gender)(rank % 2)
            ))
            .ToArray();
        // Rank 12 sits at index 11. Its result already equals the own one, as the difference in
        // rank is 0 there, so only the identity is replaced.
        rows[OwnRank - 1] = rows[OwnRank - 1] with
        {
            UserName = own.Nickname,
            ProfileNumber = own.ProfileCharKey,
            UserNumber = own.UserNum,
            Gender = own.Gender,
        };
        Rankings.Instance.SetRankingList(Board.Stage, rows, OwnRank);
        OpenAndTap(game, RankingPopup, control);
    }
}
