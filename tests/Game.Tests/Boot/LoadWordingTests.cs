using Engine;
using Game.Boot;
using Xunit;

namespace Game.Tests.Boot;

public sealed class LoadWordingTests
{
    [Theory]
    [InlineData(0, "0 Bytes"), InlineData(1023, "1023 Bytes"), InlineData(1024, "1 KB")]
    [InlineData(1_600_000, "2 MB"), InlineData(3L << 40, "3072 GB")]
    public void A_size_has_the_largest_unit_that_fits(long bytes, string text) =>
        Assert.Equal(text, DownloadGauge.GetFileSize(bytes));

    [Fact]
    public void The_first_cause_that_fits_any_inner_failure_gives_the_code()
    {
        (Exception Failure, bool IsOnline, string Code)[] cases =
        [
            (new MissingKeyException("x"), false, "SCENE-NET"),
            (new IOException("Hash of assetpack"), true, "SCENE-PACK"),
            (new InvalidOperationException("", new MissingKeyException("x")), true, "SCENE-KEY"),
            (new FormatException("", new ArgumentException("")), true, "SCENE-ETC(FormatException)"),
        ];
        Assert.All(cases, one => Assert.Equal(one.Code, SceneLoadError.Classify(one.Failure, one.IsOnline)));
    }
}
