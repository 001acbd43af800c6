/*
 * Plans a product for each sound text outside the instruments folder. Plan parses a text at once,
 * so mistakes surface during planning, but renders and encodes only when the product's writer
 * runs. Instruments are parsed too, for their mistakes, and then skipped.
 */
using Engine;

namespace ContentBuilder.Sounds;

/// <summary>
/// Every sound of the game, made from text: a .sound is an effect or, in the folder Instruments, what effects and
/// tunes are played on; a .tune is music.
/// </summary>
public sealed class SoundKind : IContentKind
{
    private const string Instruments = "sounds/Instruments/";

    public string Name => "sounds";

    public IEnumerable<Product> Plan(BuildContext context)
    {
        var patches = context.Files(Name, "*.sound");
        var instruments = new Instruments(
            patches.Where(file => file.Name.StartsWith(Instruments, StringComparison.Ordinal))
        );
        foreach (var file in patches.Concat(context.Files(Name, "*.tune")))
        {
            // A fresh list per file, shared by the instrument lookup and the product's sources.
            var used = new List<SourceFile> { file };
            Func<string, Recording> record;
            try
            {
                Patch Find(Line line, string name) => instruments.Find(line, name, used);
                record = file.Path.EndsWith(".tune", StringComparison.Ordinal)
                    ? new Tune(file, Find).Record
                    : new Patch(file, Find).Record;
            }
            catch (SoundMistake mistake)
            {
                // A mistake costs only this file its product; planning goes on with the next.
                mistake.AddTo(context.Mistakes);
                continue;
            }
            if (file.Name.StartsWith(Instruments, StringComparison.Ordinal))
                continue;
            // Cuts "sounds/" off the front. The name also seeds the random numbers, so renaming a
            // sound alters its variation.
            var name = file.Name[(Name.Length + 1)..];
            context.Names("sound").Add(name);
            yield return new Product(
                name,
                used,
                (stream, _) => Encoder.Write(record(name), stream),
                $"format {SoundBlock.Format}",
                IsSlow: true
            );
        }
    }
}
