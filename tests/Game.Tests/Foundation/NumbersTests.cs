/*
 * Checks how numbers are calculated and written: BigNumber arithmetic and order, short amounts
 * with unit letters, and the separators of a language. Digits beyond the wanted precision are cut,
 * not rounded. A unit letter stands for three powers of ten, and after Z come two letters. Labels
 * are built under a canvas, and the fixture keeps one game running for the length of a test.
 */
using Engine;
using Engine.Tests;
using Xunit;

namespace Game.Tests.Foundation;

public sealed class NumbersTests : IDisposable
{
    private readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// 1e81 is 27 groups of three zeros, one past Z, hence AA. A tiny negative number is cut to
    /// plain 0 without its sign.
    /// </summary>
    [Theory]
    [InlineData(1234.5, "1.234A")]
    [InlineData(1000, "1A")]
    [InlineData(12345678, "12.345B")]
    [InlineData(999, "999")]
    [InlineData(0.5, "0.5")]
    [InlineData(0.0001, "0")]
    [InlineData(-0.0001, "0")]
    [InlineData(-2000000, "-2B")]
    [InlineData(1e81, "1AA")]
    public void Big_numbers_are_cut_and_get_a_unit(double number, string text) =>
        Assert.Equal(text, BigNumber.FromDouble(number).ToString());

    [Fact]
    public void Big_numbers_reckon_with_fifteen_digits()
    {
        var large = new BigNumber(1, 20);
        // 5e4 lies 16 powers of ten below 1e20 and is lost, while 5e5 lies 15 below and still
        // counts.
        Assert.Equal(large, large + new BigNumber(5, 4));
        Assert.NotEqual(large, large + new BigNumber(5, 5));
        // 9500 + 500 must carry into the next exponent, or the sum would not equal 1e4.
        Assert.Equal(new BigNumber(1, 4), new BigNumber(9.5, 3) + new BigNumber(5, 2));
        Assert.Equal(BigNumber.Zero, new BigNumber(5, 3) - 5000);
        Assert.Equal(new BigNumber(6, 700), new BigNumber(2, 300) * new BigNumber(3, 400));
        Assert.Equal(double.PositiveInfinity, new BigNumber(1, 309).ToDouble());

        // The message is announced beforehand because dividing by zero logs it and returns Zero
        // instead of throwing.
        game.Expect("Divide by zero");
        Assert.Equal(BigNumber.Zero, large / 0);
        Assert.Single(game.Log);
    }

    [Fact]
    public void Big_numbers_have_an_order()
    {
        BigNumber[] ordered = [new(-1, 5), new(-1, 2), BigNumber.Zero, new(9, 1), new(1, 2), new(2, 2), new(1, 5)];
        // Reversing first means the order can only come from the comparison. For negative numbers
        // a larger exponent sorts lower, so -1e5 comes before -1e2.
        Assert.Equal(ordered, ordered.Reverse().Order());
    }

    [Theory]
    [InlineData(2.5f, "316.227")]
    [InlineData(30.301f, "1.999J")]
    [InlineData(0, "0")]
    [InlineData(-1, "0")]
    public void A_score_is_a_logarithm(float score, string text)
    {
        // The score is a power of ten: 10^2.5 is 316.227, and 30.301 gives 1.999 times 10^30, the
        // tenth unit J. Scores of zero or less become 0, so 0 does not mean 10^0 = 1.
        var number = BigNumber.FromFloat(score);
        Assert.Equal(text, number.ToString());
        Assert.Equal(Math.Max(score, 0), number.ToFloat());
    }

    /// <summary>
    /// The two families of methods differ in places. Check_number_unit_ drops decimals below 1000
    /// and shortens negative amounts; the GetShort methods keep 999.9 and write -1234567 in full.
    /// The sums of 0.7, 0.2 and 0.1 fall just under 1 in floating point, yet must show 1A and 1B,
    /// not 999.99 of the unit below.
    /// </summary>
    [Theory]
    [InlineData(1234567, "1.23B", "1.2B", "1.2|B", "1.23B", "1.2B")]
    [InlineData(999999, "999.99A", "999.9A", "999.9|A", "999.99A", "999.9A")]
    [InlineData(1000, "1A", "1A", "1|A", "1A", "1A")]
    [InlineData(999.9, "999", "999", "999|", "999.9", "999.9")]
    [InlineData(0.7, "0", "0", "0|", "0.7", "0.7")]
    [InlineData(0.58, "0", "0", "0|", "0.58", "0.5")]
    [InlineData(-0.5, "-0", "-0", "-0|", "-0.5", "-0.5")]
    [InlineData(-1234567, "-1.23B", "-1.2B", "-1.2|B", "-1234567", "-1234567")]
    [InlineData(-1024.09, "-1.02A", "-1A", "-1|A", "-1024.09", "-1024")]
    [InlineData(-176472364034213, "-176.47D", "-176.4D", "-176.4|D", "-176472364034213", "-176472364034213")]
    [InlineData(1150000, "1.15B", "1.1B", "1.1|B", "1.15B", "1.1B")]
    [InlineData(123456789012, "123.45C", "123.4C", "123.4|C", "123.45C", "123.4C")]
    [InlineData((0.7 + 0.2 + 0.1) * 1000, "1A", "1A", "1|A", "1A", "1A")]
    [InlineData((0.7 + 0.2 + 0.1) * 1000000, "1B", "1B", "1|B", "1B", "1B")]
    [InlineData(1e18, "1F", "1F", "1|F", "1F", "1F")]
    [InlineData(1e300, "1CV", "1CV", "1|CV", "1CV", "1CV")]
    public void Amounts_are_shown_in_short(
        double number,
        string normal,
        string oneDecimal,
        string withUnitLabel,
        string two,
        string one
    )
    {
        var canvas = new SceneObject("canvas");
        canvas.Add<Canvas>();
        var label = new SceneObject("label", canvas).Add<Label>();
        var unit = new SceneObject("unit", canvas).Add<Label>();
        var change = new ChangeUnit();

        Assert.Equal(normal, change.Check_number_unit_(number, label));
        Assert.Equal(normal, label.Text);
        change.Check_number_unit_(number, label, round_first: true);
        Assert.Equal(oneDecimal, label.Text);
        change.Check_number_unit_(number, label, is_percent: true);
        Assert.Equal(oneDecimal + "%", label.Text);
        // Given a second label, the letter goes there and the digits stay in the first. Below 1000
        // the unit text is empty, as in "999|".
        change.Check_number_unit_(number, label, label_unit: unit);
        Assert.Equal(withUnitLabel, label.Text + "|" + unit.Text);
        Assert.Equal(two, change.GetShortString(number, 2));
        Assert.Equal($"({one})", change.GetShortStringBuilder(number, 1, "(", ")").ToString());
    }

    [Theory]
    [InlineData("English", "1,234,567 28.6 1,250.5% -3% 1.23B 1,500/0.5")]
    [InlineData("German", "1.234.567 28,6 1.250,5% -3% 1,23B 1.500/0,5")]
    [InlineData("French", "1\u00A0234\u00A0567 28,6 1\u00A0250,5% -3% 1,23B 1\u00A0500/0,5")]
    [InlineData("Chinese-SC", "1,234,567 28.6 1,250.5% -3% 1.23B 1,500/0.5")]
    public void Numbers_follow_the_language(string language, string written)
    {
        Texts.Language = language;
        var canvas = new SceneObject("canvas");
        canvas.Add<Canvas>();
        var label = canvas.Add<Label>();
        // The format after the colon picks the style: a comma groups the digits, a number sets how
        // many decimals are kept.
        label.Number("{0:,}/{1:1}", 1500, 0.5);

        Assert.Equal(
            written,
            string.Join(
                ' ',
                NumberText.Full(1_234_567),
                NumberText.Decimal(28.6f),
                NumberText.Percent(1250.5),
                NumberText.SignedPercent(-3),
                NumberText.Short(1_234_567),
                label.Text
            )
        );
    }

    [Fact]
    public void Number_texts_leave_no_garbage()
    {
        Texts.Language = "French";
        var change = new ChangeUnit();
        var text = new char[UnitText.Longest];
        var length = 0;
        // Write must run before the next assertion, since it fills text and length. The strings
        // made below are built after the measurement and do not count.
        Assert.Equal(0, Garbage.Of(Write));
        // 10^117 is 39 groups of three; 39 - 26 = 13, so the second letter is M.
        Assert.Equal("1,23AM", text[..length]);
        Assert.Equal("1,23AM", $"{new BigNumber(1.2345, 117):2}");

        void Write()
        {
            change.GetShort(1234567.8, 2);
            length = new BigNumber(1.2345, 117).Write(text, 2);
        }
    }
}
