namespace Game;

/// <summary>The five pieces and their set bonus.</summary>
internal sealed class ArmorStat : PStatCalculator
{
    /// <summary>The cape counts a hundredfold on purpose: rates above 100 % roll the higher criticals.</summary>
    private const float CriticalRateFactor = 100;

    /// <summary>The percent that the piece adds to its stat, now or at another value.</summary>
    public static float PercentOf(ArmorPiece piece, float? value = null) =>
        (value ?? piece.Value) * (piece.Stat == StatString.CriticalP ? CriticalRateFactor : 1);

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
