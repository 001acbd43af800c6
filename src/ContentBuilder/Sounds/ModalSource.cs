/*
 * Renders a struck or plucked sound as a sum of dying sines. Modes and Pluck each supply a
 * function from pitch in hertz to a set of modes, and Make joins it with the options both share.
 * Ring asks that function for the longest mode, which sets the length when no envelope is shorter;
 * Fill asks it again and computes the modes eight at a time. Both go through Hertz, so they see
 * the same pitch.
 */
using System.Runtime.Intrinsics;

namespace ContentBuilder.Sounds;

/// <summary>
/// Modal synthesis of a struck or plucked body: the sum of its modes, each a sine with its own pitch, strength and time
/// to die. Strings, bells, wood, stone and drum skins differ only in their modes.
/// </summary>
internal sealed class ModalSource(Curve pitch, float loose, Func<float, IEnumerable<Mode>> modes) : ISource
{
    /// <summary>"modes 1 2.76:0.5 5.4:0.25/0.3 ring=0.8": ratio, strength, share of the ring.</summary>
    public static ModalSource Modes(Line line)
    {
        var ring = line.Option("ring", 0.005f, 20, 1);
        var modes = line
            .Rest.Select(text =>
            {
                // With ring=0.8, "5.4:0.25/0.3" becomes ratio 5.4, level 0.25 and a ring of 0.24
                // s; a part left out counts as 1.
                var time = text.Split('/');
                var level = time[0].Split(':');
                return new Mode(
                    line.Number(level[0], 0.05f, 60),
                    level.Length > 1 ? line.Number(level[1], 0, 4) : 1,
                    ring * (time.Length > 1 ? line.Number(time[1], 0.01f, 4) : 1)
                );
            })
            .ToArray();
        if (modes.Length == 0)
            throw line.Mistake("'modes' needs at least one");
        return Make(line, _ => modes, modes.Length);
    }

    /// <summary>
    /// "pluck ring=2 bright=0.5 at=0.2": a string, plucked at a fifth of its length. Long strings ring longer.
    /// </summary>
    public static ModalSource Pluck(Line line)
    {
        var ring = line.Option("ring", 0.05f, 20, 2);
        var bright = line.Option("bright", 0, 1, 0.5f);
        var at = line.Option("at", 0.05f, 0.5f, 0.2f);
        return Make(
            line,
            hertz =>
            {
                var tilt = 2.6f - 1.6f * bright;
                // At 262 Hz the ring is as written; an octave lower it is about 1.37 times as
                // long.
                var longest = ring * MathF.Pow(262 / hertz, 0.45f);
                // At 440 Hz this makes 20 modes. Stiffness sharpens the higher ones, the tenth by
                // 1.2 percent, and they die sooner. A mode with a node at the plucking point is
                // silent, such as the fifth at 0.2.
                return Enumerable
                    .Range(1, (int)Math.Clamp(9000 / hertz, 1, 24))
                    .Select(n => new Mode(
                        n * (1 + 0.00012f * n * n),
                        MathF.Abs(MathF.Sin(MathF.PI * n * at)) / MathF.Pow(n, tilt),
                        longest / (1 + (0.55f - 0.3f * bright) * (n - 1))
                    ));
            },
            0
        );
    }

    private static ModalSource Make(Line line, Func<float, IEnumerable<Mode>> modes, int most)
    {
        var pitch = Curve.Pitch(line, line.Option("pitch"));
        // Hertz reads the curve only at time 0, so a glide would go unheard.
        if (!pitch.IsFlat)
            throw line.Mistake("what is struck keeps its pitch; add a gliding 'sine' layer instead");
        var struck = new ModalSource(pitch, line.Option("loose", 0, 30, 0) / 100, modes);
        line.End(most);
        return struck;
    }

    private float Hertz(in Note note) => note.Bend * pitch.At(0, note.Hertz);

    /// <summary>
    /// Max throws on an empty set; Modes refuses one and Pluck makes at least one mode.
    /// </summary>
    public float Ring(in Note note) => modes(Hertz(note)).Max(m => m.Ring) * note.Pace;

    public void Fill(Span<float> into, in Note note, SeededRandom random)
    {
        var hertz = Hertz(note);
        var hardness = MathF.Log2(Math.Clamp(note.Tone, 0.1f, 4)); // a soft blow hardly excites the high modes
        // A Tone of 1 leaves the levels alone, while 2 doubles a mode at ratio 4 and 0.5 halves
        // it. ToArray fixes the random detuning, so that each mode draws it once.
        var all = modes(hertz)
            .Select(m =>
                m with
                {
                    Ratio = m.Ratio * (1 + loose * random.Next()),
                    Level = m.Level * MathF.Pow(m.Ratio, 0.5f * hardness),
                }
            )
            .Where(m => m.Ratio * hertz < 16000)
            .ToArray();
        Span<float> cos = stackalloc float[8];
        Span<float> sin = stackalloc float[8];
        Span<float> level = stackalloc float[8];
        for (var first = 0; first < all.Length; first += 8)
        {
            // The last group may have fewer than eight modes; lanes left at zero add nothing.
            cos.Clear();
            sin.Clear();
            level.Clear();
            for (var k = 0; k < 8 && first + k < all.Length; k++)
            {
                var mode = all[first + k];
                var (s, c) = Math.SinCos(2 * Math.PI * mode.Ratio * hertz / ISource.Rate);
                // The loss per sample that leaves a thousandth after the mode's ring. It lies so
                // close to 1 that it is worked out in double.
                var keep = Math.Pow(0.001, 1 / (mode.Ring * note.Pace * ISource.Rate));
                (cos[k], sin[k], level[k]) = ((float)(c * keep), (float)(s * keep), mode.Level);
            }
            // Starting with y at zero lets each sine begin at a crossing, without a click.
            Vector256<float> x = Vector256.Create<float>(level);
            Vector256<float> y = default;
            Vector256<float> turn = Vector256.Create<float>(cos);
            Vector256<float> lean = Vector256.Create<float>(sin);
            // Each step turns the point (x, y) by the mode's angle and shrinks it, so y is a dying
            // sine without a call to Sin. The tuple matters: both new values need the old x.
            foreach (ref var sample in into)
            {
                (x, y) = (x * turn - y * lean, x * lean + y * turn);
                sample += Vector256.Sum(y);
            }
        }
    }
}

/// <summary>
/// Ratio is a multiple of the note's pitch, and Ring the seconds until a thousandth is left, before
/// Pace.
/// </summary>
internal readonly record struct Mode(float Ratio, float Level, float Ring);
