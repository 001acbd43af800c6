using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Xunit;

namespace Game.Tests;

/// <summary>Rules know no battle, the battle knows no screen, and no screen knows the start-up.</summary>
public sealed class LayerTests
{
    private static readonly string[] LayersAboveRules = ["Battle", "Screens", "Boot"];

    [Fact]
    public void Every_file_keeps_to_its_layer()
    {
        var root = Path.GetFullPath("../../src/Game", ThisFolder());
        var files = Directory.GetFiles(root, "*.cs", SearchOption.AllDirectories);
        Assert.NotEmpty(files);
        Assert.Empty(files.SelectMany(file => Faults(Path.GetRelativePath(root, file), File.ReadAllText(file))));
    }

    [Theory]
    [InlineData("Items/A.cs", "using Game.Battle;\nnamespace Game;")]
    [InlineData("Battle/A.cs", "namespace Game.Battle;\nclass A : Screens.Page;")]
    [InlineData("Items/A.cs", "namespace Game.Screens;")]
    [InlineData("Items/A.cs", "namespace Game;\nclass A : PopupObjectParent;")]
    public void A_file_in_the_wrong_layer_is_found(string path, string code) => Assert.Single(Faults(path, code));

    private static IEnumerable<string> Faults(string path, string code)
    {
        var folders = path.Split('/', '\\')[..^1];
        var layer = Regex
            .Match(code, @"^namespace Game\.(Battle|Screens|Boot)\b", RegexOptions.Multiline)
            .Groups[1]
            .Value;
        foreach (var above in LayersAboveRules.Skip(Array.IndexOf(LayersAboveRules, layer) + 1))
            if (Regex.IsMatch(code, $@"\bGame\.{above}\b|(?<![\w.]){above}\.[A-Z]"))
                yield return $"{path} names the layer {above}, which is above its own";
        if (layer != "" && !folders.Contains(layer))
            yield return $"{path} is in Game.{layer}, but not in a folder of that name";
        var isRule = layer == "" && folders is not ["UI" or "Foundation", ..];
        if (isRule && Regex.IsMatch(code, @"\[Wired|: PopupObjectParent"))
            yield return $"{path} is a view among the rules";
    }

    private static string ThisFolder([CallerFilePath] string file = "") => Path.GetDirectoryName(file)!;
}
