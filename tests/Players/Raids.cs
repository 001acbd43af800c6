/*
 * Gives both saved states raid scores, through one helper that derives the trial score from the
 * world score.
 */
namespace Game.Tests;

internal sealed class RaidShare : PlayerShare
{
    public override void Midway(DB_PlayerGameData data) => Fill(data, score: 5.1f);

    public override void Veteran(DB_PlayerGameData data) => Fill(data, score: 14.6f);

    // This season and the last, whichever cells those are.
    private static void Fill(DB_PlayerGameData data, float score)
    {
        data.worldRaidScoreN1.Value = data.worldRaidScoreN2.Value = score;
        // Trial stands 2 lower: 5.1 gives 3.1, 14.6 gives 12.6.
        data.trialRaidScoreN1.Value = data.trialRaidScoreN2.Value = score - 2;
    }
}
