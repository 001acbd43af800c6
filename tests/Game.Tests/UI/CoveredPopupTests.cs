/*
 * Checks what a popup keeps while another one covers it, and what it refreshes when it comes back.
 * Cover opens the mission popup on top, runs a change if one is given, and closes it again; the
 * tests look at the popup before and after.
 */
using Engine;
using Xunit;
using static Game.Define.GameScenePopupIndex;

namespace Game.Tests.UI;

public sealed class CoveredPopupTests
{
    [Theory]
    [InlineData(CharacterPopup, "costumesTab", "cell8", "cell8/selection")]
    [InlineData(ShopPopup, "normalTab", "normalShelf/view/content/grid/card2/card/buyButton", "dialog")]
    [InlineData(ChatPopup, "tab1", "blacklistButton", "blacklist")]
    [InlineData(CharacterPopup, "abilitiesTab", "targetsButton", "picker")]
    public void A_selection_or_window_outlasts_being_covered_but_not_being_closed(
        GameScenePopupIndex popup,
        string page,
        string control,
        string opened
    )
    {
        using var game = new TestGame(Players.Midway);
        game.Open(popup);
        game.TapEach(page, control);
        // The object is kept and asked again after each step, so the test follows this very part
        // and not a new one of the same name.
        var part = game.Find<Box>($"{popup}/{opened}").Object;
        Assert.True(part.Active);

        Cover(game);
        Assert.True(part.Active);

        PopupManager.Instance.RequestHidePopupAll();
        game.Open(popup);
        // Only the page is chosen again, not the control, so the part would show only if it had
        // been left open.
        game.TapEach(page);
        Assert.False(part.Active);
    }

    [Fact]
    public void An_event_shop_comes_back_with_its_dialog_unless_its_goods_have_changed()
    {
        using var game = new TestGame(Players.Midway);
        DB_PlayerGameData.Ins.eventMoney1Num.Value = 30_250;
        game.Open(new EventPopupArgs(EventTabType.BountyExchangeTab));
        game.Tap(game.Find<Box>($"{EventPopup}/card0/buyButton"));
        var dialog = game.Find<Box>($"{EventPopup}/buyDialog").Object;

        Cover(game);
        Assert.True(dialog.Active);

        // The same cover as before, except that the goods rotate meanwhile; a dialog left open
        // would offer something no longer on sale.
        Cover(game, () => GlobalEventModule.EmitEvent(Every.Rotation));
        Assert.False(dialog.Active);
    }

    [Fact]
    public void What_has_come_meanwhile_is_there_when_a_popup_comes_back()
    {
        using var game = new TestGame(Players.Midway);
        game.Open(MailPopup);
        Cover(game, () => MailController.Instance.ReceiveMails([new(1, 2, 300, "", "")]));
        Assert.False(game.Find<PushButton>($"{MailPopup}/claimAll").IsOff);

        // Without experience there is nothing to claim, so the button can appear only through the
        // 300 given while the pass is covered.
        DB_PlayerGameData.Ins.weaponSummonAllExp.Value = 0;
        game.Open(new PassPopupArgs(PassType.WeaponSummonPass));
        Assert.False(game.Find<Box>($"{PassPopup}/claimAllButton").Object.Active);
        Cover(game, () => DB_PlayerGameData.Ins.weaponSummonAllExp.Value = 300);
        Assert.True(game.Find<Box>($"{PassPopup}/claimAllButton").Object.Active);

        // Uses up the level-ups that are possible now, so the button starts off and only the
        // copies given under cover can switch it on.
        SkillArrows.LevelUpAll();
        game.Open(SkillPopup);
        Assert.True(game.Find<PushButton>($"{SkillPopup}/levelAllButton").IsOff);
        Cover(game, () => Gives.GiveSkill(SkillArrows.Band(7), 7, 9));
        Assert.False(game.Find<PushButton>($"{SkillPopup}/levelAllButton").IsOff);

        game.Open(ChangeProfileCharPopup);
        // The tab is chosen before the cover, so the new character must appear in a list that was
        // already built.
        game.TapEach("rankSS");
        Cover(game, () => Zirers.GiveZirer(63, 1));
        Assert.NotNull(PopupManager.Instance.GetCurrentPopup()!.Find("Zirer63"));
    }

    /// <summary>
    /// The change runs while the mission popup is on top, so the popup below can't show it until it
    /// returns; the half second lets that finish.
    /// </summary>
    private static void Cover(TestGame game, Action? meanwhile = null)
    {
        game.Open(MissionPopup);
        meanwhile?.Invoke();
        PopupManager.Instance.HidePopup(MissionPopup);
        game.Seconds(0.5f);
    }
}
