/*
 * Reads the vibrato option and yields pitch offsets in cents. Start draws depth, rate and phase
 * once for a Sway, which At then evaluates without further randomness.
 */
namespace ContentBuilder.Sounds;

/// <summary>
/// "vibrato=12/5/0.3": 12 cents, 5 times a second, beginning after 0.3 seconds. No two notes sway alike.
/// </summary>
internal sealed class Vibrato(float cents, float rate, float delay)
{
    public static Vibrato? Parse(Line line)
    {
        if (line.Option("vibrato") is not { } text)
            return null;
        var parts = text.Split('/');
        if (parts.Length != 3)
            throw line.Mistake($"'{text}' is no vibrato; write cents/rate/delay");
        return new Vibrato(
            line.Number(parts[0], 0, 200),
            line.Number(parts[1], 0.1f, 20),
            line.Number(parts[2], 0, 10)
        );
    }

    /// <summary>
    /// A depth of 12 cents lands between 9.6 and 14.4. The phase is in turns, so half a turn either
    /// way covers the circle.
    /// </summary>
    public Sway Start(SeededRandom random) =>
        new(cents * (1 + 0.2f * random.Next()), rate * (1 + 0.08f * random.Next()), delay, random.Next() * 0.5f);

    public readonly record struct Sway(float Cents, float Rate, float Delay, float Phase)
    {
        /// <summary>
        /// After the delay the depth grows to full within a third of a second.
        /// </summary>
        public float At(float time) =>
            time < Delay
                ? 0
                : Cents * MathF.Min(1, (time - Delay) * 3) * MathF.Sin(2 * MathF.PI * (Phase + Rate * (time - Delay)));
    }
}
