/*
 * Reads a tune into voices, patterns, sections and their order, then renders it as a stereo loop.
 * Lines after a 'section' are its rows until an 'order' line closes it; everything else is a
 * setting. Rows need their voices and patterns read before them, and 'order' needs its sections.
 * Record lays each voice's bars on a timeline counted in beats, plays the voices in parallel into
 * buffers of their own and passes them to the mixdown.
 */
namespace ContentBuilder.Sounds;

/// <summary>Music as its text describes it: voices, patterns, and sections of bars in an order.</summary>
internal sealed class Tune
{
    private readonly Dictionary<string, Part> parts = [];
    private readonly Dictionary<string, string[]> patterns = [];
    private readonly Dictionary<string, Section> sections = [];
    private readonly List<Section> order = [];
    private float tempo = 100;
    private float beats = 4;
    private float swing;
    private float late;
    private float uneven;
    private float loudness = -28;
    private float room = 2;

    public Tune(SourceFile file, Func<Line, string, Patch> instruments)
    {
        Section? section = null;
        foreach (var line in Line.Read(file))
        {
            if (line.Word == "section")
            {
                sections[line.Text(0)] = section = new Section(line, Levels.Factor(line.Option("gain", -20, 10, 0)));
                line.End(1);
            }
            else if (line.Word == "order")
            {
                // Names are looked up at once, and one may occur repeatedly. Further 'order' lines
                // append to the list.
                foreach (var name in line.Rest)
                    order.Add(sections.GetValueOrDefault(name) ?? throw line.Mistake($"there is no section '{name}'"));
                // Without this, settings after the order would be taken for rows of the last
                // section.
                section = null;
            }
            else if (section != null)
                Row(section, line);
            else
                Setting(line, instruments);
        }
        if (order.Count == 0)
            throw new SoundMistake(file, 1, "the tune has no 'order' of its sections");
        // Waits until the whole text is read, as rows may grow line by line. Sections that the
        // order leaves out are checked too.
        foreach (var each in sections.Values)
            each.Check();
    }

    private void Setting(Line line, Func<Line, string, Patch> instruments)
    {
        switch (line.Word)
        {
            case "tempo":
                tempo = line.Number(0, 20, 400);
                break;
            case "beats":
                beats = line.Number(0, 1, 16);
                break;
            case "swing":
                swing = line.Number(0, 0, 50) / 100;
                break;
            case "human":
                (late, uneven) = (line.Number(0, 0, 50) / 1000, line.Number(1, 0, 6));
                break;
            case "loudness":
                loudness = line.Number(0, -70, -10);
                break;
            case "room":
                room = line.Number(0, 0.1f, 10);
                break;
            case "voice":
                parts[line.Text(0)] = new Part(line, instruments(line, line.Text(1)));
                break;
            case "pattern":
                // Checked lets exactly one bar through, which makes the index valid. A pattern has
                // any number of words, hence the return past End(2).
                patterns[line.Text(0)] = Checked(line, Bars.Read(line.Rest.Skip(1)), patterned: true)[0];
                return;
            default:
                throw line.Mistake($"a tune does not know '{line.Word}'");
        }
        line.End(2);
    }

    /// <summary>
    /// A bar of a single word that names a pattern is replaced by it before the check, so a
    /// pattern's name wins over a note or chord of the same spelling. The pattern's array is shared
    /// by the bars that use it and must not be changed.
    /// </summary>
    private void Row(Section section, Line line)
    {
        if (line.Word != "chords" && !parts.ContainsKey(line.Word))
            throw line.Mistake($"there is no voice '{line.Word}'");
        var bars = Bars.Read(line.Rest)
            .Select(bar => bar.Length == 1 && patterns.TryGetValue(bar[0], out var pattern) ? pattern : bar)
            .ToList();
        section.Add(line, line.Word == "chords" ? CheckedChords(line, bars) : Checked(line, bars, patterned: false));
    }

    /// <summary>
    /// The signs for grouping, holding and rest pass here; their arrangement is judged by
    /// Bars.Fault.
    /// </summary>
    private static List<string[]> Checked(Line line, List<string[]> bars, bool patterned)
    {
        if (bars.Count == 0 || patterned && bars.Count > 1)
            throw line.Mistake(patterned ? "a pattern is one bar" : "there are no bars");
        foreach (var bar in bars)
        {
            if (Bars.Fault(bar) is { } fault)
                throw line.Mistake(fault);
            if (bar.FirstOrDefault(word => word is not ("[" or "]" or "-" or ".") && !Part.Knows(word)) is { } odd)
                throw line.Mistake($"'{odd}' is no note, chord tone or pattern");
        }
        return bars;
    }

    /// <summary>
    /// Record relies on this check when it parses the chords again without testing for null.
    /// </summary>
    private static List<string[]> CheckedChords(Line line, List<string[]> bars)
    {
        if (bars.SelectMany(bar => bar).FirstOrDefault(word => word != "-" && Chord.Parse(word) == null) is { } odd)
            throw line.Mistake($"'{odd}' is no chord");
        return bars;
    }

    public Recording Record(string name)
    {
        // An order A B A, with two bars in A and one in B, becomes A0 A1 B0 A0 A1; at four beats
        // and tempo 100 those five bars last 12 seconds.
        var bars = order
            .SelectMany(section => Enumerable.Range(0, section.Bars).Select(bar => (section, bar)))
            .ToList();
        var chords = Lay(bars, "chords").Select(e => (e.Start, Chord: Chord.Parse(e.Text)!)).ToList();
        var seconds = bars.Count * beats * 60 / tempo;
        // AsOrdered hands the voices to the mixdown in a steady order, whichever thread finishes
        // first, and NotBuffered passes each on as it becomes ready.
        var played = parts
            .AsParallel()
            .AsOrdered()
            .WithDegreeOfParallelism(3)
            .WithMergeOptions(ParallelMergeOptions.NotBuffered)
            .Select(part =>
            {
                var buffer = new SampleBuffer(seconds);
                // Seeded by tune and voice, so neither thread timing nor another voice changes
                // what this one draws.
                var random = new SeededRandom(name + part.Key);
                foreach (var e in Lay(bars, part.Key))
                {
                    if (e.Text == ".")
                        continue;
                    // The latest chord that has begun by the note's start; the small allowance
                    // absorbs rounding in the beats.
                    var chord = chords.FindLast(c => c.Start <= e.Start + 0.001f).Chord;
                    // Both ends pass through the swing, so a note's length in seconds depends on
                    // where in the beat it lies.
                    var (start, end) = (Seconds(e.Start), Seconds(e.Start + e.Length));
                    // The bar index finds the section: beat 9.5 at four beats a bar lies in bar 2.
                    var force =
                        bars[(int)(e.Start / beats)].section.Force
                        * Accent(e.Start)
                        * Levels.Factor(uneven * random.Next());
                    // The random shift may fall before zero, and the loop buffer would wrap such a
                    // start round to the end of the tune.
                    part.Value.Play(
                        buffer,
                        MathF.Max(0, start + late * random.Next()),
                        end - start,
                        e.Text,
                        chord,
                        force,
                        random
                    );
                }
                return (part.Value, buffer.Samples);
            });
        var channels = Mixdown.Run(played, room);
        Recording.Balance(loudness, Loudness.Whole(channels), channels);
        return new Recording(true, channels);
    }

    /// <summary>
    /// Start times count beats from the beginning of the tune. A section without this row
    /// contributes a silent bar, so the later ones keep their place.
    /// </summary>
    private List<Bars.Event> Lay(List<(Section Section, int Bar)> bars, string row)
    {
        var events = new List<Bars.Event>();
        for (var i = 0; i < bars.Count; i++)
            Bars.Place(bars[i].Section.Bar(row, bars[i].Bar), i * beats, beats, events);
        return events;
    }

    /// <summary>Where a beat lies in time: with swing, the second half of a beat comes late.</summary>
    private float Seconds(float beat)
    {
        // The allowance counts a rounded 2.99999 as beat 3. With a swing of 0.2, half a beat moves
        // to 0.6 and three quarters to 0.8; both formulas give 0.6 at the half, so time never
        // jumps.
        var whole = MathF.Floor(beat + 0.0001f);
        var part = beat - whole;
        part = part < 0.5f ? part * (1 + swing) : 1 - (1 - part) * (1 - swing);
        return (whole + part) * 60 / tempo;
    }

    /// <summary>
    /// The first beat of a bar gets full force, other whole beats 0.92 and anything between 0.84.
    /// The tolerance of 0.01 absorbs rounding.
    /// </summary>
    private float Accent(float beat)
    {
        var inBar = beat % beats;
        return inBar < 0.01f ? 1
            : MathF.Abs(inBar - MathF.Round(inBar)) < 0.01f ? 0.92f
            : 0.84f;
    }
}
