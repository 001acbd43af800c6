/*
 * Checks the nickname character rules as plain functions, without a game or a server.
 */
using Xunit;

namespace Game.Tests.Social;

public class NicknameTests
{
    [Theory]
    [InlineData("Archer12", false, "Archer12")]
    [InlineData("가나다", false, "가나다")]
    [InlineData("가 나_", true, "가나")]
    [InlineData("ㄱa", true, "ㄱa")]
    [InlineData("ａ", true, "")]
    public void Korean_servers_take_only_some_signs(string name, bool isRefused, string typed)
    {
        Assert.Equal(isRefused, NicknameCharPolicy.ContainsDisallowedChar(name, 1));
        Assert.Equal(typed, NicknameCharPolicy.Filter(name, 1));
        Assert.False(NicknameCharPolicy.ContainsDisallowedChar(name, 2));
        Assert.Equal(name, NicknameCharPolicy.Filter(name, 2));
    }

    /// <summary>
    /// The first three signs join into one syllable, and the next final consonant closes the open
    /// syllable before it. The consonant and vowel left over find no partner and stay as they are.
    /// </summary>
    [Fact]
    public void Letters_typed_apart_become_syllables() =>
        Assert.Equal(
            "x각각\u11A8\u1161",
            NicknameCharPolicy.NormalizeForCheck("x\u1100\u1161\u11A8가\u11A8\u11A8\u1161")
        );
}
