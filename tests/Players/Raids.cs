namespace Game.Tests;

internal sealed class RaidShare : PlayerShare
{
    public override void Midway(DB_PlayerGameData data) => Fill(data, score: 5.1f, tokens: 300);

    public override void Veteran(DB_PlayerGameData data) => Fill(data, score: 14.6f, tokens: 86_000);

    // This season and the last, whichever cells those are.
    private static void Fill(DB_PlayerGameData data, float score, int tokens)
    {
        data.worldRaidScoreN1.Value = data.worldRaidScoreN2.Value = score;
        data.trialRaidScoreN1.Value = data.trialRaidScoreN2.Value = score - 2;
        data.courageToken.Value = data.overcomeToken.Value = tokens;
    }
}
