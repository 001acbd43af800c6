/*
 * Turns the lines of one sound text into settings, layers and a score of notes for other patches,
 * then renders them in two ways. Record makes the finished takes of an effect, with variation,
 * echo, room and balancing. Strike mixes one note into a caller's buffer, scaled by a gain
 * measured on first use, and leaves variation, echo and room out. Both go through the private
 * Play, which reaches the patches of the score through their Strike. The settings are written
 * while the constructor reads and only read afterwards.
 */
namespace ContentBuilder.Sounds;

/// <summary>A sound as its text describes it. Tunes and other patches play it as an instrument.</summary>
internal sealed class Patch
{
    private readonly List<Layer> layers = [];
    private readonly List<(Patch Instrument, float At, Note Note)> score = [];
    private float loudness = -28;
    private float roomShare;
    private float roomSeconds;
    private float echoSeconds;
    private float echoShare;
    private float loop;
    /// <summary>
    /// The pitch spread is in semitones, tone and pace are percentages, and level goes through
    /// Levels.Factor. They matter only with more than one take.
    /// </summary>
    private float varyPitch = 0.4f;
    private float varyTone = 8;
    private float varyPace = 5;
    private float varyLevel = 0.8f;
    private float hertz = 440;
    private float hold = 0.1f;
    private int takes = 1;
    /// <summary>
    /// Lazy, because measuring renders four notes, which a patch that is never struck need not pay
    /// for. Voices of a tune may strike one patch from several threads; the default mode lets one
    /// thread measure while the others wait.
    /// </summary>
    private readonly Lazy<float> even;

    public Patch(SourceFile file, Func<Line, string, Patch> instruments)
    {
        // The first 'layer' line divides the text: lines above it are settings or notes, lines
        // below it go to the newest layer.
        Line? head = null;
        foreach (var line in Line.Read(file))
        {
            if (line.Word == "layer")
            {
                // Must come before the Add below, since Check looks at the last layer in the list.
                Check(head);
                line.End(1); // its name is for the reader
                head = line;
                layers.Add(new Layer());
            }
            else if (head == null)
                Setting(line, instruments);
            else if (!layers[^1].Read(line))
                throw line.Mistake($"a layer does not know '{line.Word}'; what is for the whole sound stands above it");
        }
        // No further 'layer' line follows the last layer, so it is checked here.
        Check(head);
        even = new Lazy<float>(Even);
        if (layers.Count + score.Count == 0)
            throw new SoundMistake(file, 1, "the patch has neither a 'layer' nor a 'play'");
    }

    private void Check(Line? head)
    {
        if (head != null && layers[^1].Fault is { } fault)
            throw head.Mistake(fault);
    }

    /// <summary>
    /// A setting given twice keeps its last value, while each 'play' line adds to the score.
    /// </summary>
    private void Setting(Line line, Func<Line, string, Patch> instruments)
    {
        switch (line.Word)
        {
            case "loudness":
                loudness = line.Number(0, -70, -10);
                break;
            case "takes":
                takes = (int)line.Number(0, 1, 8);
                break;
            case "note":
                hertz = Note.Pitch(Note.Midi(line.Text(0)) ?? throw line.Mistake($"'{line.Text(0)}' is no note"));
                break;
            case "hold":
                hold = line.Number(0, 0, 30);
                break;
            case "loop":
                loop = line.Number(0, 0.1f, 60);
                break;
            case "room":
                (roomShare, roomSeconds) = (line.Number(0, 0, 1), line.Number(1, 0.1f, 10));
                break;
            case "echo":
                (echoShare, echoSeconds) = (line.Number(0, 0, 0.9f), line.Number(1, 0.01f, 2));
                break;
            case "vary":
                // Each present value is its own fallback, so "vary pitch=1" leaves tone at 8 and
                // pace at 5.
                varyPitch = line.Option("pitch", 0, 12, varyPitch);
                varyTone = line.Option("tone", 0, 50, varyTone);
                varyPace = line.Option("pace", 0, 50, varyPace);
                varyLevel = line.Option("level", 0, 12, varyLevel);
                break;
            case "play":
                Play(line, instruments(line, line.Text(0)));
                // Returns past the End(2) below, because a 'play' line takes any number of notes
                // and ends itself.
                return;
            default:
                throw line.Mistake($"a patch does not know '{line.Word}'");
        }
        line.End(2);
    }

    /// <summary>"play Harp C5@0 E5@0.08:0.7": notes, when, and how hard.</summary>
    private void Play(Line line, Patch instrument)
    {
        var length = line.Option("hold", 0, 30, 0.1f);
        var force = Levels.Factor(line.Option("gain", -60, 20, 0));
        foreach (var text in line.Rest.Skip(1))
        {
            var parts = text.Split('@', ':');
            if (parts.Length < 2 || Note.Midi(parts[0]) is not { } midi)
                throw line.Mistake($"'{text}' is no note; write C5@0.1");
            score.Add(
                (
                    instrument,
                    line.Number(parts[1], 0, 60),
                    new Note(Note.Pitch(midi), force * (parts.Length > 2 ? line.Number(parts[2], 0, 2) : 1), length)
                )
            );
        }
        line.End(int.MaxValue);
    }

    /// <summary>Plays one note of it as an instrument: at the same force, all instruments are equally loud.</summary>
    public void Strike(SampleBuffer buffer, float at, in Note note, SeededRandom random) =>
        Play(buffer, at, note with { Force = note.Force * even.Value }, random);

    /// <summary>
    /// Renders the patch's own note four times, two seconds apart, and returns the gain that brings
    /// the measured peak loudness to -12: a peak of -20 is raised by 8. The fixed seeds give the
    /// same gain in every build. It has to call Play, as Strike would ask for the very value being
    /// computed here.
    /// </summary>
    private float Even()
    {
        const int tries = 4;
        var buffer = new SampleBuffer();
        for (var i = 0; i < tries; i++)
            Play(buffer, i * 2, new Note(hertz, Hold: 0.4f), new SeededRandom((uint)i + 1));
        return Levels.Factor(-12 - Loudness.Peak(buffer.Samples));
    }

    /// <summary>
    /// Each layer and score note gets its own split of the random numbers, so how many one of them
    /// draws does not disturb the next. Score notes keep their own Hertz and Hold; from the played
    /// note they take force, as a factor, and bend, tone and pace. Their start times stretch with
    /// the pace too.
    /// </summary>
    private void Play(SampleBuffer buffer, float at, in Note note, SeededRandom random)
    {
        foreach (var layer in layers)
            layer.Play(buffer, at, note, random.Split());
        foreach (var (instrument, when, tone) in score)
            instrument.Strike(
                buffer,
                at + when * note.Pace,
                tone with
                {
                    Force = tone.Force * note.Force,
                    Bend = note.Bend,
                    Tone = note.Tone,
                    Pace = note.Pace,
                },
                random.Split()
            );
    }

    /// <summary>What a drum plays: its own note.</summary>
    public float OwnHertz => hertz;

    /// <summary>
    /// One gain, found from the average loudness of the takes, is applied to all, so the level
    /// differences between them remain.
    /// </summary>
    public Recording Record(string name)
    {
        var all = Enumerable.Range(0, takes).Select(take => Take(name, take)).ToArray();
        Recording.Balance(loudness, all.Select(take => Loudness.Peak(take)).Average(), all);
        return new Recording(false, all);
    }

    /// <summary>
    /// The draws come in a fixed order (tone, pace, force, then the layers); changing it changes
    /// the built sounds.
    /// </summary>
    private float[] Take(string name, int take)
    {
        var random = new SeededRandom(name, take);
        // Spaces the takes evenly from -1 to 1: three takes get -1, 0 and 1, which at a pitch
        // spread of 0.4 means 0.4 semitones down, none, and 0.4 up. A single take is left out, as
        // it would divide by zero.
        var spread = takes == 1 ? 0 : 2f * take / (takes - 1) - 1;
        float Vary(float percent) => takes == 1 ? 1 : 1 + percent / 100 * random.Next();
        var note = new Note(hertz, 1, hold, MathF.Pow(2, varyPitch * spread / 12), Vary(varyTone), Vary(varyPace));
        var force = takes == 1 ? 1 : Levels.Factor(varyLevel * random.Next());
        var buffer = new SampleBuffer(loop);
        Play(buffer, 0, note with { Force = force }, random);
        // A loop keeps its exact length. Any other sound gets silence appended first, so that echo
        // and room have space to ring out before Trim cuts what is inaudible.
        return loop > 0
            ? Recording.Steady(buffer.Samples, Effects)
            : Recording.Trim(Effects([.. buffer.Samples, .. new float[(int)(Tail * ISource.Rate)]]))[0];
    }

    /// <summary>
    /// Eight echoes are allowed for: at a share of 0.5 the eighth is down to about 0.004.
    /// </summary>
    private float Tail => (roomShare > 0 ? roomSeconds : 0) + (echoShare > 0 ? echoSeconds * 8 : 0);

    private float[] Effects(float[] dry)
    {
        // Works on a copy, so the caller's samples stay dry.
        var samples = (float[])dry.Clone();
        var delay = (int)(echoSeconds * ISource.Rate);
        // Running forward makes the echo repeat, since the sample one delay back already holds its
        // own echoes. The room comes after it and so rings with the echoes too.
        if (echoShare > 0)
            for (var i = delay; i < samples.Length; i++)
                samples[i] += samples[i - delay] * echoShare;
        if (roomShare == 0)
            return samples;
        var room = new Reverb(roomSeconds);
        foreach (ref var sample in samples.AsSpan())
            sample += room.Next(sample).Left * roomShare;
        return samples;
    }
}
