/*
 * Fills the row of one castle piece with its name, picture, rank and stats, while the base class
 * handles the price and the button. Describe is called from the base's Redraw and gives each stat
 * a pair of lines, one for the value from levels and one for the rank bonus.
 */
using Engine;

namespace Game.Screens;

public sealed class CastlePieceItem : CastleTrackRow
{
    /// <summary>For each stat, a line for the levels and one for the rank's bonus.</summary>
    [Wired]
    private StatRow[] stat = null!;

    [Wired("condition")]
    private Label lockText = null!;

    /// <summary>
    /// The wired Number is an index into CastlePiece.All, so the rows in the scene must agree with
    /// the order of that array.
    /// </summary>
    protected override CastlePiece Track => CastlePiece.All[Number];

    public override void OnWake()
    {
        base.OnWake();
        // The lamp's button is what CastlePopup pings in its lamp tutorial, so this row alone
        // becomes that target.
        if (Track == CastlePiece.Lamp)
            Row.Step.Object.Add<GuideAnchor>().Target = GuideTarget.RaiseLamp;
    }

    protected override void Describe()
    {
        var (piece, info) = (Track, Track.Info);
        Row.Name.Text = Texts.Get(info.PieceName);
        (Row.Cell.Picture, Row.Cell.Grade) = (piece.Icon, piece.Rank.ToString());
        lockText.Text = Texts.Format("CastleExpansionGrade", info.UnlockedCastleLevel);
        for (var line = 0; line < stat.Length; line++)
            stat[line].Object.SetActive(line < 2 * info.Stats.Length);
        for (var i = 0; i < info.Stats.Length; i++)
            ShowStat(piece, i, stat[2 * i], stat[2 * i + 1]);
    }

    private static void ShowStat(CastlePiece piece, int index, StatRow levels, StatRow bonus)
    {
        var key = piece.Info.Stats[index];
        // A purchase raises either the rank or the level. Level 40 is previewed as level 41 at the
        // same rank; a due rank-up at level 100 keeps the level and previews the next rank's
        // bonus.
        var (nextLevel, nextRank) = piece.IsRankUpDue ? (piece.Level, piece.Rank + 1) : (piece.Level + 1, piece.Rank);
        levels.Name.Text = GameManager.GetStatName(key);
        levels.Show(
            Text(piece.EnhanceStat(index, piece.Level)),
            piece.IsComplete ? Max : StatLimits.NextText(key, Text(piece.EnhanceStat(index, nextLevel)))
        );
        bonus.Name.Text = "+ " + Texts.Get("CastleRankBonus");
        bonus.Show(Text(piece.RankUpBonus(index, piece.Rank)), Text(piece.RankUpBonus(index, nextRank)));

        // Penetration is counted in points, as in CastleStats, so it gets no percent format.
        string Text(float value) => Format(value, key != StatString.DPenetration);
    }
}
