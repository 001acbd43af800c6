namespace ContentBuilder.Sounds;

/// <summary>What a layer starts from: a wave, noise, or something struck or plucked.</summary>
internal interface ISource
{
    const int Rate = Engine.SoundBlock.Rate;

    /// <summary>Seconds until it has died away by itself; endless when only the envelope ends it.</summary>
    float Ring(in Note note);

    void Fill(Span<float> into, in Note note, SeededRandom random);
}
