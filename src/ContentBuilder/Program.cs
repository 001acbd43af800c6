/*
 * Builds the baked folder from the content folder, prints the mistakes and then, if asked, writes
 * one extra set of pictures, sounds or icons. The exit code is 2 for wrong arguments, 1 for
 * mistakes in the content and 0 when all went through.
 */
using ContentBuilder;
using ContentBuilder.Sounds;

if (
    args is not [var content, var baked, .. var rest]
    || rest is not ([] or ["--sheets" or "--strips" or "--wavs" or "--icons", _])
)
{
    Console.Error.WriteLine(
        "usage: ContentBuilder <content folder> <baked folder> [--sheets <folder for pictures of all sprites>"
            + " | --strips <folder for pictures of all animations> | --wavs <folder for all sounds>"
            + " | --icons <folder for the program's icons>]"
    );
    return 2;
}

// DoNotVerify gives the path even when the folder does not exist yet; BakeCache creates its own
// folder in Add.
var userData = Environment.GetFolderPath(
    Environment.SpecialFolder.LocalApplicationData,
    Environment.SpecialFolderOption.DoNotVerify
);
var cache = new BakeCache(
    Environment.GetEnvironmentVariable("TARNWICKELLO_BAKE_CACHE") ?? Path.Combine(userData, "tarnwickello-bake-cache")
);

// In this order: a later kind may ask for the names that an earlier one offers.
var mistakes = Builder.Run(
    content,
    baked,
    cache,
    new Art(),
    new SoundKind(),
    new SkeletonKind(),
    new TextKind(),
    new DataKind(),
    new TemplateKind(),
    new NamesInCode("../src/Game")
);
foreach (var mistake in mistakes)
    Console.WriteLine(mistake);
// Stops before the extras, since after a mistake the baked folder may lack products or hold older
// versions of them.
if (mistakes.Count > 0)
    return 1;
if (rest is ["--sheets", var sheets])
    ContactSheets.Write(content, baked, sheets);
if (rest is ["--strips", var strips])
    Filmstrips.Write(baked, strips);
if (rest is ["--wavs", var wavs])
    WaveFiles.Write(baked, wavs);
if (rest is ["--icons", var icons])
    ProgramIcons.Write(content, icons);
return 0;
