using Engine;
using Protocol;

namespace Game;

public static class RankingTexts
{
    /// <summary>"Rank 21". The server gives unranked players 0; before it has answered there is a dash.</summary>
    public static string Rank(int? rank) => rank == null ? "-" : Texts.Format("RankCount", rank);

    /// <summary>The same, with a dash for unranked players.</summary>
    public static string RankOrDash(int? rank) => rank > 0 ? Rank(rank) : "-";

    /// <summary>Duels show no value.</summary>
    public static string Value(Board board, double score) =>
        board switch
        {
            Board.Stage => Stages.Title(int.CreateSaturating(score)),
            Board.Power => Texts.Format("RankingPower", Short(score)),
            Board.Conquest => Texts.Format("RankingAreas", Math.Min(score, Conquest.AllNodeCount)),
            Board.Bounty => Texts.Format("RankingGold", Short(score)),
            Board.Trial => Texts.Format("RankingKills", score),
            Board.Duels => "",
            _ => BigNumber.FromFloat((float)score).ToString(),
        };

    private static string Short(double number) => App.Current.Shared<ChangeUnit>().GetShortString(number, 2);
}
