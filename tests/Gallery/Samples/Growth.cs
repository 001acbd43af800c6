/*
 * Stages the character popup's tabs and the job change. Most entries come from Midway, which opens
 * the popup for a mid-game player and taps through the given names in order. The states that taps
 * alone don't reach have methods of their own, which change settings or player data before opening
 * it.
 */
using Engine;
using Game;
using Game.Tests;

namespace Gallery;

internal sealed class GrowthSamples : SampleSet
{
    public override IEnumerable<Sample> Samples =>
        [
            Midway(""),
            Midway(", gold", "goldTab", "amount1"),
            Midway(", all gold", "goldTab", "amount3") with
            {
                Player = Players.Veteran,
            },
            Midway(", points", "pointsTab", "node1"),
            Midway(", perks", "pointsTab", "perkSlot1", "perk1", "equipButton"),
            Midway(", job", "jobTab"),
            Midway(", highest job", "jobTab") with
            {
                Player = Players.Veteran,
            },
            Midway(", costumes", "costumesTab", "cell8"),
            Midway(", abilities", "abilitiesTab"),
            new("popups/CharacterPopup, festival costume", ShowFestivalCostume),
            new("popups/CharacterPopup, promotion", Promote),
            new("popups/JobChangePaper", game => Open(game, GameScenePopupIndex.JobChangePaper)),
        ];

    /// <summary>
    /// With no taps this is just the opened popup. Callers that need another player copy the result
    /// using "with", which replaces Player and keeps the name and the taps.
    /// </summary>
    private static Sample Midway(string state, params string[] taps) =>
        Tapped(GameScenePopupIndex.CharacterPopup, state, Players.Midway, taps);

    private static void ShowFestivalCostume(TestGame game)
    {
        // Has to precede Open, so that the popup is built with the festival costume's cell to tap.
        QVGameSetting.Ins.i_pass_chuseok_open = 1;
        Open(game, GameScenePopupIndex.CharacterPopup);
        game.TapEach("costumesTab", "cell13");
    }

    private static void Promote(TestGame game)
    {
        // Starts from a known tier, so that the promotion doesn't depend on the sample's player.
        DB_PlayerGameData.Ins.jobTier.Value = 1;
        Jobs.Promote();
        Open(game, new CharacterPopupArgs(CharacterTab.Job, IsPromoted: true));
    }
}
