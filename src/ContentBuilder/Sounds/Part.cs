namespace ContentBuilder.Sounds;

/// <summary>One voice of a tune: an instrument, where it sits, and what its notes mean.</summary>
internal sealed class Part
{
    private readonly Patch instrument;
    private readonly int from;
    private readonly float strum;
    private readonly float legato;

    public float Gain { get; }
    public float Pan { get; }
    public float Room { get; }

    /// <summary>
    /// "voice lead Flute gain=-3 pan=0.2 room=0.3 from=D4": chord tones are counted from the given note upward.
    /// </summary>
    public Part(Line line, Patch instrument)
    {
        this.instrument = instrument;
        Gain = Levels.Factor(line.Option("gain", -60, 20, 0));
        Pan = line.Option("pan", -1, 1, 0);
        Room = line.Option("room", 0, 2, 0.25f);
        strum = line.Option("strum", 0, 200, 0) / 1000;
        legato = line.Option("legato", 0.05f, 10, 0.95f);
        var low = line.Option("from") ?? "C4";
        from = Note.Midi(low) ?? throw line.Mistake($"'{low}' is no note");
    }

    /// <summary>
    /// Notes (D5), tones of the chord (1, 2 …; b its bass, f its fifth), or x for the instrument's own pitch;
    /// several at once with +; ! plays them harder and , softer.
    /// </summary>
    public static bool Knows(string text) =>
        text.TrimEnd('!', ',') is { Length: > 0 } notes
        && notes
            .Split('+')
            .All(note =>
                note is "x" or "b" or "f" || note.Length == 1 && note[0] is >= '1' and <= '9' || Note.Midi(note) != null
            );

    public void Play(
        SampleBuffer buffer,
        float at,
        float seconds,
        string text,
        Chord chord,
        float force,
        SeededRandom random
    )
    {
        var notes = text.TrimEnd('!', ',');
        foreach (var mark in text[notes.Length..])
            force *= mark == '!' ? 1.35f : 0.65f;
        var tone = MathF.Pow(force, 0.6f) * (1 + 0.05f * random.Next());
        foreach (var note in notes.Split('+'))
        {
            var hertz = note switch
            {
                "x" => instrument.OwnHertz,
                "b" => Note.Pitch(chord.Bass(from)),
                "f" => Note.Pitch(chord.Fifth(from)),
                { Length: 1 } => Note.Pitch(chord.Tone(note[0] - '0', from)),
                _ => Note.Pitch(Note.Midi(note)!.Value),
            };
            instrument.Strike(buffer, at, new Note(hertz, force, seconds * legato, Tone: tone), random);
            at += strum * (1 + 0.3f * random.Next());
        }
    }
}
