using Engine;
using Game;
using Game.Tests;
using static Game.Define;
using static Game.Define.GameScenePopupIndex;

namespace Gallery;

internal sealed class ArchivesSamples : SampleSet
{
    public override IEnumerable<Sample> Samples =>
        [
            Of(TerritoryArchivesPopup, "monsters", Players.Midway, "monsterTab"),
            Of(TerritoryArchivesPopup, "bows", Players.Midway, "bowTab", "entry10"),
            Of(TerritoryArchivesPopup, "bonuses", Players.Veteran, "partTab", "bonusesTab"),
            Of(TerritoryArchivesPopup, "companions", Players.Veteran, "companionTab"),
            Of(TerritoryArchivesPopup, "skills", Players.Midway, "skillTab"),
            Of(TerritoryLabPopup, "relics", Players.Veteran, "relicTab"),
            Of(TerritoryLabPopup, "exchange", Players.Veteran, "shopTab"),
            Of(TerritoryLabPopup, "reveal", Players.Veteran, "shopTab", "offer3/buyButton", "ok") with
            {
                Seconds = 0,
            },
            Of(TerritoryTrainingHallPopup, "exchange", Players.Veteran, "shopTab"),
            Of(TerritoryRefineryPopup, "prizes", Players.Veteran, "refineTab"),
            Of(TerritoryBlacksmithPopup, "armor", Players.Veteran, "armorTab"),
            Of(TerritoryExtractorCollectionPopup, "five hours", Away),
            Of(TerritoryExtractorCollectionPopup, "rapid", Away, "rapidButton"),
        ];

    private static void Away(AppOptions options)
    {
        Players.Midway(options);
        options.BeforeFirstScene += () =>
        {
            DB_PlayerGameData.Ins.extractorPendingOfflineSec.Value = 18_754;
            DB_PlayerGameData.Ins.tPlayDay.Value = 3;
            QVTime.Ins.restDay_ServerSec = 30_000;
        };
    }

    private static Sample Of(
        GameScenePopupIndex popup,
        string state,
        Action<AppOptions> player,
        params string[] taps
    ) => new($"popups/{popup}, {state}", game => OpenAndTap(game, popup, taps)) { Player = player };

    private static void OpenAndTap(TestGame game, GameScenePopupIndex popup, string[] taps)
    {
        game.Seconds(0.5f);
        if (!PopupManager.IsAnyOpen) // the greeting opens by itself
            Open(game, popup);
        foreach (var path in taps)
        {
            game.Tap(path);
            game.Seconds(0.5f);
        }
    }
}
