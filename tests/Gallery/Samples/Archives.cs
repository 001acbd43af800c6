/*
 * Supplies pictures of the territory's buildings, such as archives, lab and refinery, in the
 * states behind their tabs. Nearly all go through Tapped, which opens the popup and then taps the
 * named objects in order, so a tab has to stand before whatever it reveals. The collection popup
 * is different: it is not opened here but made to open by itself, from pending time in the
 * player's data.
 */
using Game;
using Game.Tests;
using static Game.Define.GameScenePopupIndex;

namespace Gallery;

internal sealed class ArchivesSamples : SampleSet
{
    public override IEnumerable<Sample> Samples =>
        [
            Tapped(TerritoryArchivesPopup, ", monsters", Players.Midway, "monsterTab"),
            Tapped(TerritoryArchivesPopup, ", bows", Players.Midway, "bowTab", "entry10"),
            Tapped(TerritoryArchivesPopup, ", bonuses", Players.Veteran, "partTab", "bonusesTab"),
            Tapped(TerritoryArchivesPopup, ", companions", Players.Veteran, "companionTab"),
            Tapped(TerritoryArchivesPopup, ", skills", Players.Midway, "skillTab"),
            Tapped(TerritoryLabPopup, ", relics", Players.Veteran, "relicTab"),
            Tapped(TerritoryLabPopup, ", exchange", Players.Veteran, "shopTab"),
            Tapped(TerritoryLabPopup, ", reveal", Players.Veteran, "shopTab", "offer3/buyButton", "ok") with
            {
                Seconds = 0,
            },
            Tapped(TerritoryTrainingHallPopup, ", exchange", Players.Veteran, "shopTab"),
            Tapped(TerritoryRefineryPopup, ", prizes", Players.Veteran, "refineTab"),
            Tapped(TerritoryBlacksmithPopup, ", armor", Players.Veteran, "armorTab"),
            new(
                $"popups/{TerritoryExtractorCollectionPopup}, five hours",
                static game =>
                {
                    game.Frames(2); // the greeting listens from the first one on
                    // 5 * 3600 + 12 * 60 + 34 = 18,754 seconds, hence the five hours in the name.
                    DB_PlayerGameData.Ins.extractorPendingOfflineSec.Value = 18_754;
                    // The game opens the popup in its own time, so the sample waits for it.
                    game.Until(() => PopupManager.IsAnyOpen);
                }
            ),
            Tapped(
                TerritoryExtractorPopup,
                ", rapid collection",
                Players.Veteran + TerritorySamples.SecondDayOnline,
                "collectTab",
                "rapidButton"
            ),
        ];
}
