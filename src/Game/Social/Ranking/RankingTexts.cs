/*
 * Turns ranks and board scores into the text that is displayed for them, with a wording of its own
 * for some boards and a plain big number for the rest.
 */
using Engine;
using Protocol;

namespace Game;

public static class RankingTexts
{
    /// <summary>"Rank 21"; a dash for unranked players, whom the server gives 0, and before it has answered.</summary>
    public static string Rank(int? rank) => rank > 0 ? Texts.Format("RankCount", rank) : "-";

    /// <summary>
    /// A stage score beyond int's range is held at its limit, and conquest shows at most
    /// AllNodeCount areas.
    /// </summary>
    public static string Value(Board board, double score) =>
        board switch
        {
            Board.Stage => Stages.Title(int.CreateSaturating(score)),
            Board.Power => Texts.Format("RankingPower", NumberText.Short(score)),
            Board.Conquest => Texts.Format("RankingAreas", Math.Min(score, Conquest.AllNodeCount)),
            Board.Bounty => Texts.Format("RankingGold", NumberText.Short(score)),
            Board.Trial => Texts.Format("RankingKills", score),
            _ => BigNumber.FromFloat((float)score).ToString(),
        };
}
