/*
 * Keeps the rules of a timed ore tapping game. Tap turns a place into points, charges the fever
 * and lets Chip wear down the ore; Step ages the combo and the fever. Tier indexes both ore
 * tables, so they must stay equally long.
 */
using System.Numerics;

namespace Game;

/// <summary>Tap an ore. Combo, critical hits, jackpots and fever multiply; each new ore pays double.</summary>
public sealed class GoldFever(Random random) : TimedGame(duration: 45)
{
    public const float HighestCombo = 3;
    private const float ComboStep = 0.05f;
    private const float ComboSeconds = 1;
    private const float CriticalChance = 0.2f;
    private const float CriticalFactor = 3;
    private const float JackpotChance = 0.03f;
    private const float JackpotFactor = 30;
    private const float FeverPerTap = 0.045f;
    private const float FeverFactor = 3;

    public static readonly Vector2 Center = new(0, -1.2f);
    /// <summary>
    /// Chip never breaks the last ore, so its number only sets how slowly OreProgress grows.
    /// </summary>
    private static readonly int[] TapsToBreak = [25, 30, 35, 40, 9999];
    private static readonly float[] OreSizes = [3, 3.1f, 3.2f, 3.3f, 3.5f];

    private int tapsOnOre;
    /// <summary>
    /// Infinity keeps the first tap from counting as a quick one, so it scores at combo 1.
    /// </summary>
    private float secondsSinceTap = float.PositiveInfinity;

    public int Tier { get; private set; }
    public int OreFactor => 1 << Tier;
    public float OreSize => OreSizes[Tier];
    public float OreProgress => Math.Min(1, (float)tapsOnOre / TapsToBreak[Tier]);
    public float Combo { get; private set; } = 1;
    public FeverMeter Fever { get; } = new(feverSeconds: 5);

    /// <returns>Null for a tap beside the ore.</returns>
    public Hit? Tap(Vector2 at)
    {
        if (!at.IsInSquare(Center, OreSize))
            return null;
        // Must come before the reset below. From 1 to 3 in steps of 0.05 takes about 40 quick
        // taps.
        if (secondsSinceTap <= ComboSeconds)
            Combo = Math.Min(HighestCombo, Combo + ComboStep);
        secondsSinceTap = 0;
        var isCritical = Fever.IsActive || random.NextSingle() < CriticalChance;
        var isJackpot = random.NextSingle() < JackpotChance;
        var points = OreFactor * Combo;
        points *= isCritical ? CriticalFactor : 1;
        points *= Fever.IsActive ? FeverFactor : 1;
        points *= isJackpot ? JackpotFactor : 1;
        // The fraction is dropped: a critical tap at combo 1.05 on the first ore makes 3.15 and
        // counts 3.
        Score += (long)points;
        Fever.Charge(FeverPerTap);
        // Chip comes after the points because it may raise Tier, and the tap must be paid at the
        // factor of the ore it hit.
        return new Hit((long)points, isCritical, isJackpot, BrokeOre: Chip());
    }

    public override void Step(float seconds)
    {
        base.Step(seconds);
        Fever.Step(seconds);
        secondsSinceTap += seconds;
        if (secondsSinceTap > ComboSeconds)
            Combo = 1;
    }

    private bool Chip()
    {
        if (++tapsOnOre < TapsToBreak[Tier] || Tier == TapsToBreak.Length - 1)
            return false;
        tapsOnOre = 0;
        Tier++;
        return true;
    }

    public readonly record struct Hit(long Points, bool IsCritical, bool IsJackpot, bool BrokeOre);
}
