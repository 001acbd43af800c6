/*
 * Repeats orders of opening that can leave a window or popup stuck in front of the battle. Each
 * test opens popups through PopupManager and then checks that the leftover window is gone, or that
 * Escape leads out.
 */
using Engine;
using Xunit;
using static Game.Define.GameScenePopupIndex;

namespace Game.Tests.UI;

/// <summary>Orders of clicks after which Escape once no longer led back to the battle.</summary>
public sealed class DeadScreenTests : IDisposable
{
    private readonly TestGame game = new(Players.Midway);

    private static PopupManager Popups => PopupManager.Instance;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_window_left_open_is_gone_when_its_popup_opens_again()
    {
        game.Open(OptionPopup);
        var window = game.Get<ModalPanel>("languagePanel");
        window.Open();
        game.Seconds(0.5f);

        Popups.RequestHidePopupAll(); // as the end of a challenge does
        game.Open(OptionPopup);
        Assert.False(window.Object.Active);
    }

    [Fact]
    public void An_overlay_that_was_created_before_its_opener_opens_in_front_of_it()
    {
        // Creates the collection without showing it, so that it is older than the extractor's
        // popup that opens before it.
        Popups.GetPopupComponent<PopupObjectParent>(TerritoryExtractorCollectionPopup);
        Popups.ShowPopup(TerritoryExtractorPopup);
        Popups.ShowPopup(TerritoryExtractorCollectionPopup);
        AssertEscapeLeadsBack();
    }

    [Fact]
    public void An_item_description_gives_way_to_the_next_overlay()
    {
        Popups.ShowPopup(new ItemDescription(MoneyVisualType.Gold));
        Popups.ShowPopup(TerritoryExtractorCollectionPopup);
        AssertEscapeLeadsBack();
    }

    /// <summary>
    /// Presses Escape at most five times, with a second before each look for popups to close, and
    /// names the one that stays if the battle isn't reached.
    /// </summary>
    private void AssertEscapeLeadsBack()
    {
        for (var presses = 0; presses < 5; presses++)
        {
            game.Seconds(1);
            if (!PopupManager.IsAnyOpen)
                return;
            game.Key(Key.Escape);
        }
        Assert.Fail($"{Popups.GetCurrentPopup()} does not close.");
    }
}
