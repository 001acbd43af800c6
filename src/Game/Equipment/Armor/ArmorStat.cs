using static Game.Define;

namespace Game;

/// <summary>The five pieces and their set bonus.</summary>
internal sealed class ArmorStat : PStatCalculator
{
    /// <summary>The cape counts a hundredfold on purpose: rates above 100 % roll the higher criticals.</summary>
    private const float CriticalRateFactor = 100;

    /// <summary>The percent that the piece adds to its stat.</summary>
    public static float PercentOf(ArmorPiece piece) =>
        piece.Stat == StatString.CriticalP ? piece.Value * CriticalRateFactor : piece.Value;

    public override void SumStat(PlayerStats stats)
    {
        var set = ArmorPiece.SetStep;
        stats.AddPercent(StatString.DPenetration, set.SetPenetration);
        stats.AddPercent(StatString.AttackPower, set.SetAttack);
        stats.AddPercent(StatString.Defense, set.SetDefense);
        foreach (var piece in ArmorPiece.All)
            stats.AddPercent(piece.Stat, PercentOf(piece));
    }
}
