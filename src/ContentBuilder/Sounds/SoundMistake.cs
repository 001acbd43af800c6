namespace ContentBuilder.Sounds;

/// <summary>Ends the reading of a sound text that cannot be understood.</summary>
internal sealed class SoundMistake(SourceFile file, int line, string text) : Exception(text)
{
    public void AddTo(Mistakes mistakes) => mistakes.Add(file, line, Message);
}
