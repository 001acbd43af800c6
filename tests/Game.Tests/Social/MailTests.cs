/*
 * Drives the mailbox against a running server. Mails enter by an operator command, by a direct
 * database write or straight through the controller; the tests then claim them and compare the
 * player's amounts with the mails left in the list. The client knows only what its last check
 * brought, so most tests call Poll after sending and again after claiming, to see what the server
 * still offers. The amounts expected include a first mail of 300 golden jewels that a new player
 * gets, and 50 more after a day.
 */
using Engine;
using Game.Screens;
using Game.Tests.Chat;
using Game.Tests.Server;
using GameServer;
using Xunit;

namespace Game.Tests.Social;

public sealed class MailTests : OnlineTestBase
{
    /// <summary>
    /// The mail code whose value pays that many summon tickets, as the 600 row of the theory below
    /// shows. It is text because Operate takes words of a command line.
    /// </summary>
    private const string Tickets = "600";

    private static MailController Mailbox => MailController.Instance;
    private static int TicketCount => (int)Items.Amount(MoneyVisualType.ZirerSummonTicket);

    [Fact]
    public void A_coupon_and_the_gifts_are_claimed_in_the_mailbox()
    {
        Operate("coupon", "SPRING", Tickets, "25", "3");
        Poll();
        // The new day adds its own mail of 50 golden jewels, so the three mails awaited are 300
        // jewels, 50 jewels and the coupon's 25 tickets.
        Server.Clock.Now += TimeSpan.FromDays(1);
        var arrivals = 0;
        // Added only after the first Poll, so the counter leaves out whatever arrived before the
        // coupon was used.
        Mailbox.Arrived.Add(() => arrivals++);
        // The code goes in as small letters though it was created in capitals: the match must
        // ignore case.
        Client.event_coupon_get_reward_doing("spring");
        Game.Until(() => Mailbox.Mails.Count == 3);
        Game.Key(Key.Enter);
        Assert.Equal((1, true), (arrivals, RedDotManager.Instance.GetNode(RedDotKey.MAIL_CHECK).IsActive));

        Game.Open(GameScenePopupIndex.MailPopup);
        Press("MailPopup/claim");
        Assert.Equal(300, Data.goldenJewel.Value);
        Game.Seconds(1);
        Game.Key(Key.Escape); // the reward band
        Game.Seconds(1);
        Press("claimAll");

        Assert.Equal((350, 25), (Data.goldenJewel.Value, TicketCount));
        // Asks the server again, since an empty list in the client alone would not prove that the
        // claims were recorded.
        Poll();
        Assert.Empty(Mailbox.Mails);
        Assert.False(RedDotManager.Instance.GetNode(RedDotKey.MAIL_CHECK).IsActive);
    }

    /// <summary>
    /// Code 6 multiplies: its unit is 500 diamonds, so a value of 3 pays 1500, and 0 counts as one
    /// unit. Code 40 pays the value itself, so 0 pays nothing and five billion stops at
    /// int.MaxValue. A negative value passes through, and code 1 pays no diamonds whatever its
    /// value.
    /// </summary>
    [Theory]
    [InlineData(6, 0, MoneyVisualType.Diamond, 500)]
    [InlineData(6, 3, MoneyVisualType.Diamond, 1500)]
    [InlineData(40, 0, MoneyVisualType.Diamond, 0)]
    [InlineData(40, 5_000_000_000, MoneyVisualType.Diamond, int.MaxValue)]
    [InlineData(600, -7, MoneyVisualType.ZirerSummonTicket, -7)]
    [InlineData(1, 9, MoneyVisualType.Diamond, 0)]
    public void The_row_of_a_code_decides_what_its_value_pays(int code, long value, MoneyVisualType item, int amount)
    {
        var ends = Server.Server.Get<Calendar>().Now.AddDays(1);
        Server.Server.Get<Database>().Write(db => GameServer.Mailbox.Send(db, Client.UN, code, value, "", ends));
        Poll();

        Mailbox.RequestReceiveAllBulk();
        Game.Until(() => Mailbox.Mails.Count == 0);

        Assert.Equal(amount, Items.Amount(item));
    }

    [Fact]
    public void An_expired_mail_leaves_the_open_mailbox_unless_its_claim_is_on_its_way()
    {
        // The last argument is the time left. Three seconds of play use up the "3" of mails 1 and
        // 2, while "soon" is no number and must not make mail 3 expire.
        Mailbox.ReceiveMails([new(1, 40, 1, "", "3"), new(2, 40, 1, "", "3"), new(3, 40, 1, "", "soon")]);
        // Second from the end is mail 2. The lock marks a claim under way, which keeps the mail in
        // the list past its time.
        Mailbox.Mails[^2].IsLocked = true;

        Game.Open(GameScenePopupIndex.MailPopup);
        Game.Seconds(3);

        Assert.Equal([2, 3], Mailbox.Mails.Select(mail => mail.MailNo).Where(number => number <= 3));
    }

    [Fact]
    public void The_mail_of_a_purchase_follows_the_language()
    {
        var pack = ShopProduct.Get("pack_starter");
        // The mail arrives before the language changes, so a description fixed on arrival would
        // fail the comparison with the name read afterwards.
        Mailbox.ReceiveMails([new(999, pack.MailCode, 1, "", "")]);

        Texts.Language = "Korean";

        Assert.Equal(pack.Name, Mailbox.Mails[^1].Description);
    }

    [Fact]
    public void The_mail_of_a_first_purchase_shows_the_doubled_diamonds()
    {
        var pack = MailItemDatabase.Ins.GetOrNull(ShopProduct.Get("item_dia_03d").MailCode)!;

        Assert.Equal(new Reward(MoneyVisualType.Diamond, 74_000), pack.DisplayReward(1));
    }

    [Fact]
    public void A_claim_of_all_leaves_the_mail_that_has_not_been_shown()
    {
        Game.Rename("Anna");
        Operate("mail", "anna", Tickets, "1", "1");
        Poll();
        // No Poll follows, so the client has not heard of this mail when it claims all. Only one
        // ticket may be paid, and the next Poll must still bring the second mail.
        Operate("mail", "anna", Tickets, "2", "1", "A second one");

        Mailbox.RequestReceiveAllBulk();
        Game.Until(() => Mailbox.Mails.Count == 0);

        Assert.Equal(1, TicketCount);
        Poll();
        Assert.Equal("A second one", Assert.Single(Mailbox.Mails).Description);
    }

    [Fact]
    public void A_double_click_takes_away_one_notice_and_not_the_next()
    {
        foreach (var notice in (string[])["first", "second"])
            Operate("mail", "*", "1", "0", "1", notice);
        Poll();
        // Clears the player's first mail out of the way, so that exactly the two notices remain,
        // the first on top.
        Mailbox.RequestReceive(Mailbox.Mails[0]);
        Game.Until(() => Mailbox.Mails.Count == 2);
        BaseItemToast.Instance.Close();
        Game.Open(GameScenePopupIndex.MailPopup);
        Game.Tap(Game.Get<MailPopup>().Object.Find("claim")!.Get<Box>()!);
        // The gap is long enough for the list to move up, so the second tap at the same spot could
        // hit the next notice's button.
        Game.Seconds(0.25f);
        Game.Tap(Input.Position);
        Game.Seconds(1);
        Assert.Equal("second", Assert.Single(Mailbox.Mails).Description);
    }

    [Fact]
    public void A_mail_whose_answer_was_lost_comes_back_with_the_recovery()
    {
        Operate("mail", "*", Tickets, "25", "1");
        Poll();
        // Calling the client directly goes past the controller, which would have handed out the 25
        // tickets. The server counts both mails as claimed.
        Mailbox.Run(ct => Client.mail_get_reward_all_doing(long.MaxValue, ct)); // nobody takes the answer
        Game.Until(() => Data.goldenJewel.Value == 300);
        Restart();
        Server.Clock.Now += TimeSpan.FromHours(30);
        Poll();
        Assert.Single(Mailbox.Mails); // the new day's allowance

        Game.Open(GameScenePopupIndex.MailPopup);
        Press("recover");
        // The day's mail plus the two recovered ones, which the message counts as 2.
        Game.Until(() => Mailbox.Mails.Count == 3);
        Assert.EndsWith("\n( 2 )", Steps.Messages()[^1]);
        Assert.False(Mailbox.TryRequestRecoverMails());
        Mailbox.RequestReceiveAllBulk();
        Game.Until(() => Mailbox.Mails.Count == 0);

        // The recovered 300 jewels are not added a second time, 300 + 50 being the total, while
        // the tickets that never arrived are now paid.
        Assert.Equal((350, 25), (Data.goldenJewel.Value, TicketCount));
    }

    [Fact]
    public void After_a_lost_save_any_later_save_makes_room_for_the_next_claims()
    {
        for (var i = 0; i < 11; i++) // with that many unsaved, a claim of all is refused
            Operate("mail", "*", Tickets, "1", "1");
        Poll();
        // The fault begins only when the list runs empty. The claim itself gets through, and the
        // save that follows it is the request that is lost.
        Mailbox.OnMailListChanged.Add(() =>
            Network.ForcedFault = Mailbox.Mails.Count == 0 ? NetworkFault.RequestLost : null
        );
        Mailbox.RequestReceiveAllBulk();
        Game.Until(() => Network.FaultCounts[(int)NetworkFault.RequestLost] > 0);
        Game.Until(() => !Client.isCloudSavingNow);
        Network.ForcedFault = null;

        Save();
        Operate("mail", "*", Tickets, "1", "1");
        Poll();
        Mailbox.RequestReceiveAllBulk();

        // A lock shows that the claim was sent. Had the eleven numbers still counted as unsaved,
        // the claim would have been refused and the mail left unlocked.
        Assert.True(Assert.Single(Mailbox.Mails).IsLocked);
    }

    // Far more mails than the ring of paid numbers holds.
    [Theory, InlineData(1), InlineData(2), InlineData(3)]
    public void Every_mail_pays_once_whatever_the_network_does_and_whenever_the_game_closes(int seed)
    {
        const int Rounds = 60;
        const int MailsOfRound = 4;
        // Seeds both the actions and, through Restart, the network, so that a failing run can be
        // repeated.
        var random = new Random(seed);
        for (var round = 0; round < Rounds; round++)
        {
            for (var i = 0; i < MailsOfRound; i++)
                Operate("mail", "*", i == 0 ? "5" : Tickets, "1", "30");
            // Set in each round because Restart makes a new network, which would not keep the
            // value.
            Network.DeliveredOfTen = 5;
            Client.game_main_check_all_doing(QVGameSetting.GMCK_MAIL_RECOVERY);
            for (var step = 0; step < 4; step++)
            {
                // The odds are 1 in 8 for a recovery, 7 in 24 for a claim of all and 7 in 12 for a
                // single claim.
                if (random.Next(8) == 0)
                    Mailbox.TryRequestRecoverMails();
                else if (random.Next(3) == 0)
                    Mailbox.RequestReceiveAllBulk();
                else if (Mailbox.Mails.Count > 0)
                    Mailbox.RequestReceive(Mailbox.Mails[random.Next(Mailbox.Mails.Count)]);
                Game.Frames(random.Next(5));
            }
            if (round % 8 == 7)
                Restart(seed * 100 + round);
        }

        // Brings a fresh network without the losses set above. The passes that follow are repeated
        // because a claim of all can be refused while too many claims are unsaved.
        Restart();
        Mailbox.TryRequestRecoverMails();
        for (var attempt = 0; attempt < 10; attempt++)
        {
            Poll();
            Mailbox.RequestReceiveAllBulk();
            Game.Seconds(0.3f);
        }

        Assert.Empty(Mailbox.Mails);
        // Of 240 mails, 60 pay one jewel and 180 one ticket, so 360 jewels and 180 tickets are
        // due. More would mean a mail paid twice, fewer a mail lost.
        Assert.Equal((300 + Rounds, Rounds * (MailsOfRound - 1)), (Data.goldenJewel.Value, TicketCount));
    }

    private void Poll()
    {
        Client.game_main_check_all_doing(QVGameSetting.GMCK_MAIL_RECOVERY);
        Game.Seconds(0.3f);
    }
}
