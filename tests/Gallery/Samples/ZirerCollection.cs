/*
 * Lists samples of the companion popups, most of them reached through Tap, which selects a
 * companion by number, opens ZirerPopup and taps its way onward. Veteran and Armed wrap Tap for
 * the advanced player, and Armed also prepares the weapon data beforehand. Choose takes another
 * way and opens a popup from a ZirerChoice. The selected number is static state, so it has to be
 * set before the popup opens.
 */
using Engine;
using Game;
using Game.Screens;
using Game.Tests;

namespace Gallery;

internal sealed class ZirerCollectionSamples : SampleSet
{
    public override IEnumerable<Sample> Samples =>
        [
            new("popups/ZirerPopup", game => Tap(game, 37)),
            new("popups/ZirerPopup, evolved", game => Tap(game, 5, "evolveButton")) { Seconds = 0.8f },
            new("popups/ZirerPopup, all titles", ListAll) { Player = Players.Veteran },
            Veteran("ZirerPopup, skill", 149, "ring2"),
            new("popups/ZirerPresetPopup", game => Tap(game, 36, "presetButton")),
            Veteran("ZirerDetailInfoPopup", 149, "detailButton"),
            Veteran("ZirerDetailInfoPopup, low rank", 71, "detailButton"),
            Veteran("ZirerDetailInfoPopup, codex", 72, "detailButton", "codexTab"),
            Veteran("ZirerDetailInfoPopup, affinity", 4, "detailButton", "affinityTab"),
            Veteran("ZirerDetailInfoPopup, zoom", 149, "detailButton", "zoomButton"),
            Armed("weapon"),
            Armed("weapons", "offered/view/content/weapon0"),
            Armed("replace", "summonButton"),
            Armed("enchant", "enchantButton"),
            Veteran("ZirerAbilityPopup", 94, "detailButton", "potentialButton", "rerollButton"),
            Veteran("ZirerAbilityPopup, chances", 2, "detailButton", "potentialButton", "oddsButton"),
            new("popups/ZirerSelectPopup", game => Choose(game, ZirerChoice.SixSSS)),
            new("popups/ZirerSelectPopup, offer", game => Choose(game, ZirerChoice.ForTerragon, "zirer44")),
        ];

    /// <summary>
    /// Adds the "popups/" prefix itself, unlike the entries written with new, which have to spell
    /// it out.
    /// </summary>
    private static Sample Veteran(string name, int number, params string[] taps) =>
        new("popups/" + name, game => Tap(game, number, taps)) { Player = Players.Veteran };

    /// <summary>The weapon page of a companion that is awakened far enough to use it.</summary>
    private static Sample Armed(string name, params string[] taps) =>
        new(
            "popups/ZirerDetailInfoPopup, " + name,
            game =>
            {
                // The data is changed before Tap opens the popup, so the page is built from the
                // new values. Index 0 here and number 4 in the Tap below belong together; change
                // one with the other.
                var data = DB_PlayerGameData.Ins;
                data.zirerAwakeLv[0].Value = DB_PlayerGameData.ZirerWeaponGachaOpenLv;
                (data.zirerWeaponEquip[0].Value, data.zirerWeaponSlotLv[0].Value) = (7, 4);
                // The two steps to the weapon page come before the caller's own, so "summonButton"
                // becomes detailButton, weaponTab, summonButton. Without further taps the sample
                // stays on the weapon page.
                Tap(game, 4, ["detailButton", "weaponTab", .. taps]);
            }
        )
        {
            Player = Players.Veteran,
        };

    private static void Tap(TestGame game, int number, params string[] paths)
    {
        QVGameSetting.Ins.i_zirer_weapon_open = 1;
        // Open receives only the popup's index, so the companion's number reaches the popup
        // through this static value.
        ZirerSelection.SelectNum = number;
        Open(game, GameScenePopupIndex.ZirerPopup);
        game.TapEach(paths);
    }

    private static void ListAll(TestGame game)
    {
        // The popup must be open first, because the container filled on the next line is looked up
        // in the running game.
        Tap(game, 0);
        game.Get<ZirerGroupContainer>().Show(ZirerDatabase.Instance.GetAllReleasedZirers());
    }

    private static void Choose(TestGame game, ZirerChoice choice, params string[] paths)
    {
        // The choice itself is the argument of Open, so SelectNum plays no part on this way.
        Open(game, choice);
        game.TapEach(paths);
    }
}
