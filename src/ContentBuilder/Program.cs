using ContentBuilder;
using ContentBuilder.Sounds;

if (args is not [var content, var baked])
{
    Console.Error.WriteLine("usage: ContentBuilder <content folder> <baked folder>");
    return 2;
}

// In this order: a later kind may ask for the names that an earlier one offers.
var mistakes = Builder.Run(content, baked, new Art(), new SoundKind(), new TemplateKind());
foreach (var mistake in mistakes) Console.WriteLine(mistake);
return mistakes.Count == 0 ? 0 : 1;
