/*
 * Shows the summon popup for its banners, their chances and rewards, and the course of a summon
 * from the opening play to the dealt cards. Calls are layered: Summon prepares the settings and
 * uses Show, which uses OpenWithPickups, which fills in the featured banners and opens the popup.
 * DealEveryRank goes one step further and replaces the drawn cards with a fixed set.
 */
using Engine;
using Game;
using Game.Screens;
using Game.Tests;
using static Game.Define.Mini_Summon_type;

namespace Gallery;

internal sealed class SummonSamples : SampleSet
{
    private const string Popup = "popups/SummonPopup";

    public override IEnumerable<Sample> Samples =>
        [
            new("popups/SummonSelectPopup", game => OpenWithPickups(game, GameScenePopupIndex.SummonSelectPopup)),
            new(Popup, game => Show(game, Normal_zirer)),
            new($"{Popup}, pickup", game => Show(game, Pick1_zirer)),
            new($"{Popup}, element", game => Show(game, Attribute_forest_zirer)),
            new($"{Popup}, encore", game => Show(game, Reissue_zirer1)),
            new($"{Popup}, element chances", game => Show(game, Attribute_forest_zirer, "ratesButton")),
            new($"{Popup}, bows", game => Show(game, Weapon)),
            new($"{Popup}, skills", game => Show(game, Total_skill)),
            new($"{Popup}, special", game => Show(game, T2S_skill)),
            new($"{Popup}, bow chances", game => Show(game, Weapon, "ratesButton")),
            new($"{Popup}, pickup chances", game => Show(game, Pick1_zirer, "ratesButton")),
            new($"{Popup}, skill chances", game => Show(game, T2S_skill, "ratesButton")),
            new($"{Popup}, rewards", game => Show(game, Weapon, "kindRewards")),
            Summoned("play of the anvil", Weapon, 10, seconds: 0.36f),
            Summoned("play of the book", Total_skill, 10, seconds: 0.95f),
            Summoned("play of the tent", Normal_zirer, 10, seconds: 0.25f),
            Summoned("play of the tent, open", Normal_zirer, 10, seconds: 0.95f),
            Summoned("cards turning", Weapon, 30, seconds: 2.5f),
            Summoned("ten cards", Total_skill, 10, seconds: 7),
            Summoned("thirty cards", Normal_zirer, 30, seconds: 7),
            Summoned("three hundred", Normal_zirer, 300, seconds: 10),
            new($"{Popup}, a top card", DealEveryRank) { Seconds = 0.7f },
        ];

    /// <summary>
    /// The seconds select the phase that is seen, as the setup only starts the summon. The same ten
    /// draws at 0.25 s and at 0.95 s show the tent before and after it opens.
    /// </summary>
    private static Sample Summoned(string name, Mini_Summon_type banner, int times, float seconds) =>
        new($"{Popup}, {name}", game => Summon(game, banner, times)) { Seconds = seconds, Player = Players.Veteran };

    private static void Summon(TestGame game, Mini_Summon_type banner, int times)
    {
        // These values go in before the summon starts. The two save counts, 998 and 999, lie above
        // the 300 draws of the largest sample here.
        var settings = QVGameSetting.Ins; // there is no server here
        (settings.i_gacha_doing, settings.i_gacha_cloud_save_cnt_min, settings.i_gacha_cloud_save_cnt_max) = (
            0,
            998,
            999
        );
        DB_PlayerGameData.Ins.vipTier.Value = 1;
        Show(game, banner);
        // SummonStage is looked up in the open popup, so Show has to come first.
        game.Get<SummonStage>().Summon(new(SummonBanners.Of(banner), times));
    }

    private static void DealEveryRank(TestGame game)
    {
        // A real summon is started only to bring up the card table. After three seconds its cards
        // are cleared away and ten chosen companions are revealed in their place, so the picture
        // does not depend on chance.
        Summon(game, Normal_zirer, 10);
        game.Seconds(3);
        int[] numbers = [5, 41, 72, 124, 100, 31, 150, 68, 17, 85];
        var table = game.Get<SummonCardTable>();
        table.Clear();
        List<Prize> prizes = [.. numbers.Select(number => new Prize(MoneyVisualType.Zirer, number))];
        // Reveal runs as a task of the table and gets its cancellation token from there. This call
        // does not wait for it, and the sample's 0.7 s then catch the cards on their way.
        table.Run(ct => table.Reveal(prizes, Sprites.Get("cover_companion"), false, isSkipped: false, ct));
    }

    /// <summary>
    /// Without a button the popup stays as it opened; otherwise the control is tapped once it is
    /// open.
    /// </summary>
    private static void Show(TestGame game, Mini_Summon_type banner, string? button = null)
    {
        OpenWithPickups(game, new SummonPopupArgs(SummonBanners.Of(banner)));
        if (button != null)
            game.Tap(button);
    }

    private static void OpenWithPickups(TestGame game, PopupArgs popup)
    {
        // Level, numbers and end times are all written before Open, so the popup finds the
        // featured banners running.
        DB_PlayerGameData.Ins.zirerSummonLevel.Value = FeaturedBanner.OpeningLevel;
        var settings = QVGameSetting.Ins;
        (settings.s_zirer_pickup_number[0], settings.s_zirer_pickup_number[1]) = ("19", "1");
        settings.s_zirer_attribute_number[(int)ZirerType.Earth] = "14,15,16,17,12,13";
        settings.s_zirer_reissue_number[0] = "21,22";
        // The three arrays are filled in place, each entry with a time five days after the
        // present, so no featured banner has run out on the day of drawing.
        foreach (
            var ends in new[]
            {
                settings.s_zirer_pickup_time,
                settings.s_zirer_attribute_time,
                settings.s_zirer_reissue_time,
            }
        )
            Array.Fill(ends, $"{Time.Wall.AddDays(5):yyyy-MM-dd HH:mm:ss}");
        Open(game, popup);
    }
}
