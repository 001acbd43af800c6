/*
 * Makes the rivals' names from three word lists once, when the class is first used. Each rival
 * takes the name at its own index in All, so the list must stay at least as long as the number of
 * rivals. Reserved holds the same names for a lookup that ignores case.
 */
using System.Collections.Frozen;
using Protocol;

namespace GameServer;

/// <summary>The names of the rivals. No real player can take one.</summary>
internal static class RivalNames
{
    private const string Heads = """
        Ash Oak Elm Fen Wolf Fox Owl Crow Hawk Moon Sun Star Sky Rain Snow Mist Dusk Dawn Iron Gold Red Blue Grey Wild
        Moss Fern Reed Rose Salt Tea Jam Plum Pine Dew Ice Fire Coal Tin Rune Lazy Tiny Old Sly Odd Sea Bog Ink Rye
        """;

    private const string Tails = """
        wood leaf tail paw fang wing bow shot wick ford dale well song bell foot beak horn cub pot cake bun bean root
        seed fall wind drop cap sock fish moth bee wren hare toad cat keep gate helm dart
        """;

    private const string Given = """
        Isolde Corwin Tamsin Mira Fenwick Bramble Lena Halvard Quill Sorrel Tobin Anouk Bastian Cleo Dario Elke Farid
        Greta Hana Ivo Juna Kenji Liv Mateo Nadia Oskar Pia Rafael Sora Tilda Umberto Vera Wren Ximena Yuna Zeno Alba
        Bo Chiara Dae Emil Freya Gil Haru Ines Jiho Kai Luca Mei Nils Olga Paulo Ren Suki Theo Ulla Vito Wei Yara Zofia
        """;

    private static readonly FrozenSet<string> Reserved;

    static RivalNames()
    {
        var compounds = Words(Heads).SelectMany(head => Words(Tails).Select(tail => head + tail));
        // The numbers run from 7 to 99 in steps of 4, as in Mira7 and Mira99.
        var numbered = Words(Given).SelectMany(name => Enumerable.Range(0, 24).Select(i => $"{name}{7 + 4 * i}"));
        // The lists give 60 + 48 * 40 + 60 * 24 = 3420 names before filtering, and Rivals needs
        // 3000.
        string[] names =
        [
            .. Words(Given)
                .Concat(compounds)
                .Concat(numbered)
                .Where(name => name.Length <= Nicknames.MaxLength && !WordFilter.ContainsBadWord(name))
                .Distinct(StringComparer.OrdinalIgnoreCase),
        ];
        // The fixed seed gives the same order at each start, so a rival keeps its name; changing a
        // word list moves names to other rivals.
        new Random(1).Shuffle(names);
        All = names;
        Reserved = names.ToFrozenSet(StringComparer.OrdinalIgnoreCase);
    }

    public static IReadOnlyList<string> All { get; }

    public static bool Contains(string name) => Reserved.Contains(name);

    private static string[] Words(string text) => text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
}
