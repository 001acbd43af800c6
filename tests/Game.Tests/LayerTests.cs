/*
 * Guards the layering of the game by reading the source text under src/Game as plain text. One
 * static read fills Files, from which FoldersOfType maps the names of rule types to the folders
 * that declare them. Faults checks a file against the layers above its own, and TypesAbove checks
 * a rule file against the order of RuleFolders. Both return messages, so the facts expect none
 * over the real files, while the theories expect exactly one for a made-up snippet.
 */
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Xunit;

namespace Game.Tests;

/// <summary>
/// Rules know no battle, the battle knows no screen, and no screen knows the start-up. Among the rules, each folder knows
/// only those on which it stands.
/// </summary>
public sealed partial class LayerTests
{
    /// <summary>
    /// From low to high, as the position decides what is above. A new layer also needs its name in
    /// the pattern of LayerOf.
    /// </summary>
    private static readonly string[] LayersAboveRules = ["Battle", "Screens", "Boot"];

    /// <summary>From the ground up. The rules of each folder only name types of its own and of those before.</summary>
    private static readonly string[] RuleFolders =
    [
        "Foundation",
        "PlayerData",
        "Analytics",
        "Badges",
        "Stats",
        "Items",
        "Potentials",
        "UI",
        "Server",
        "Menu",
        "Quests",
        "Platform",
        "Missions",
        "Castle",
        "Equipment",
        "Zirers",
        "Growth",
        "Blessings",
        "Stages",
        "Conquest",
        "Dungeons",
        "Shop",
        "Guild",
        "Social",
        "Raids",
        "Chat",
        "Territory",
        "Events",
        "Summon",
        "MiniGames",
    ];

    /// <summary>
    /// Must stay above FoldersOfType, since static fields are set in the order of the text and that
    /// lookup reads this array.
    /// </summary>
    private static readonly (string Path, string Code)[] Files = ReadFiles();
    /// <summary>
    /// A file directly under the root has no separator in its path, so FolderOf returns the whole
    /// path and the file is left out.
    /// </summary>
    private static readonly ILookup<string, string> FoldersOfType = Files
        .Where(file => LayerOf(file.Code) == "" && FolderOf(file.Path) != file.Path)
        .SelectMany(file => DeclaredType().Matches(file.Code), (file, type) => (file.Path, type.Groups[1].Value))
        .ToLookup(type => type.Value, type => FolderOf(type.Path));

    [Fact]
    public void Every_file_keeps_to_its_layer()
    {
        // Without files, the next check would pass having looked at nothing.
        Assert.NotEmpty(Files);
        Assert.Empty(Files.SelectMany(file => Faults(file.Path, file.Code)));
    }

    [Fact]
    public void Rules_know_only_the_folders_on_which_they_stand() =>
        Assert.Empty(Files.SelectMany(file => TypesAbove(file.Path, file.Code)));

    [Fact]
    public void The_docs_list_the_folders_in_their_order()
    {
        var rows = File.ReadLines(Path.GetFullPath("../../docs/README.md", ThisFolder()))
            .Where(line => line.StartsWith("| `", StringComparison.Ordinal))
            .SelectMany(line => Regex.Matches(line.Split('|')[1], @"`(\w+)`"), (_, folder) => folder.Groups[1].Value);
        // Other names in the table are dropped. The rest must match one for one, so a missing,
        // doubled or swapped folder fails.
        Assert.Equal(RuleFolders, rows.Where(RuleFolders.Contains));
    }

    /// <summary>
    /// The snippets are made up, but their types are looked up in the real sources, so moving a
    /// type such as Gear to another folder can break a row.
    /// </summary>
    [Theory]
    [InlineData("Foundation/A.cs", "Identity.Ins.Region")]
    [InlineData("PlayerData/A.cs", "void Wear(Gear gear)")]
    [InlineData("Badges/A.cs", "stats.GetStat<MainStat>(key)")]
    [InlineData("Stats/A.cs", "(Rank)2")]
    [InlineData("Stats/A.cs", "Pay(new Reward(type, 1))")]
    [InlineData("Quests/A.cs", "class A : ItemKind, IGear; Gear? worn")]
    public void A_type_of_a_folder_above_is_found(string path, string code) => Assert.Single(TypesAbove(path, code));

    [Theory]
    [InlineData("Items/A.cs", "using Game.Battle;\nnamespace Game;")]
    [InlineData("Battle/A.cs", "namespace Game.Battle;\nclass A : Screens.Page;")]
    [InlineData("Items/A.cs", "namespace Game.Screens;")]
    [InlineData("Items/A.cs", "namespace Game;\nclass A : PopupObjectParent;")]
    public void A_file_in_the_wrong_layer_is_found(string path, string code) => Assert.Single(Faults(path, code));

    private static IEnumerable<string> Faults(string path, string code)
    {
        var folders = path.Split('/', '\\')[..^1];
        var layer = LayerOf(code);
        // A rule file has the layer "", whose index is -1, so nothing is skipped and all three
        // layers are checked. Battle has index 0 and is checked for Screens and Boot; Boot is
        // checked for none.
        foreach (var above in LayersAboveRules.Skip(Array.IndexOf(LayersAboveRules, layer) + 1))
            if (Regex.IsMatch(code, $@"\bGame\.{above}\b|(?<![\w.]){above}\.[A-Z]"))
                yield return $"{path} names the layer {above}, which is above its own";
        if (layer != "" && !folders.Contains(layer))
            yield return $"{path} is in Game.{layer}, but not in a folder of that name";
        var isRule = layer == "" && folders is not ["UI" or "Foundation", ..];
        if (isRule && Regex.IsMatch(code, @"\[Wired|: PopupObjectParent"))
            yield return $"{path} is a view among the rules";
    }

    private static IEnumerable<string> TypesAbove(string path, string code)
    {
        if (LayerOf(code) != "")
            return [];
        // Stats has index 4 and so knows the first five folders, itself included. A folder missing
        // from the list has index -1 and knows none.
        var known = RuleFolders[..(Array.IndexOf(RuleFolders, FolderOf(path)) + 1)];
        var named = NamedType().Matches(CommentOrText().Replace(code, "")).Select(type => type.Groups["type"].Value);
        // A name that no rule folder declares, such as one of .NET, has an empty group and passes.
        // Where several folders declare a name, one known folder is enough.
        return from name in named.Distinct()
            let folders = FoldersOfType[name]
            where folders.Any() && !folders.Any(known.Contains)
            select $"{path} names {name}, which {folders.First()} declares";
    }

    /// <summary>Empty for rules.</summary>
    private static string LayerOf(string code) =>
        Regex.Match(code, @"^namespace Game\.(Battle|Screens|Boot)\b", RegexOptions.Multiline).Groups[1].Value;

    private static string FolderOf(string path) => path.Split('/', '\\')[0];

    private static (string, string)[] ReadFiles()
    {
        var root = Path.GetFullPath("../../src/Game", ThisFolder());
        return
        [
            .. Directory
                .GetFiles(root, "*.cs", SearchOption.AllDirectories)
                .Select(file => (Path.GetRelativePath(root, file), File.ReadAllText(file))),
        ];
    }

    // At the top level of a file, or an enum of Define.
    [GeneratedRegex(
        @"^(?:(?<=class Define\s[\s\S]*)    public enum|(?:\w+ )*(?:class|struct|interface|enum|record)) (\w+)",
        RegexOptions.Multiline
    )]
    private static partial Regex DeclaredType();

    // Type.Member, List<Type>, (Type)value, Type name, new Type, class A : Type. A property or an enum member may be
    // called like a type.
    [GeneratedRegex(
        @"(?<![\w.])(?:Define\.)?(?<type>[A-Z]\w*)(?=\.[A-Z]|[<>]|\)[\w(]|\?? (?!or |and |when )[a-z])"
            + @"|(?<=\bnew |: )(?<type>[A-Z]\w*)"
    )]
    private static partial Regex NamedType();

    /// <summary>
    /// The leftmost match wins, so two slashes inside quotes go with the string and do not start a
    /// comment.
    /// </summary>
    [GeneratedRegex(@"//.*|""[^""\n]*""")]
    private static partial Regex CommentOrText();

    /// <summary>
    /// The compiler fills in the path of the calling file, so the sources must still lie where the
    /// tests were built.
    /// </summary>
    private static string ThisFolder([CallerFilePath] string file = "") => Path.GetDirectoryName(file)!;
}
