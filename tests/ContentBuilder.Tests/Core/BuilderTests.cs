/*
 * Checks how Builder decides what to make, keep, remove or take from a cache, using Echo, a small
 * content kind that copies text files. Echo notes each product it makes in the list made, which
 * the tests compare with what should have been needed. The private Build empties that list first
 * and insists on a build without mistakes; calls that pass an Echo go to the fixture's Build
 * instead.
 */
using ContentBuilder;
using Xunit;

public sealed class BuilderTests : ContentFixture
{
    private readonly List<string> made = [];

    [Fact]
    public void Makes_only_what_changed_and_removes_what_is_gone()
    {
        Write("echo/a.txt", "1");
        Write("echo/b.txt", "1");
        Assert.Equal(["a", "b"], Build());
        Assert.Empty(Build());

        Write("echo/b.txt", "2");
        Assert.Equal(["b"], Build());
        Assert.Equal("2", File.ReadAllText(Path.Combine(Baked, "echo/b")));

        File.Delete(Path.Combine(Content, "echo/a.txt"));
        Assert.Empty(Build());
        Assert.False(File.Exists(Path.Combine(Baked, "echo/a")));
    }

    [Fact]
    public void Reports_every_mistake_with_its_line_and_tries_again_until_it_is_gone()
    {
        Write("echo/a.txt", "1");
        Build();
        Write("echo/a.txt", "fine\nwrong");
        Write("echo/b.txt", "wrong");
        string[] expected = ["echo/a.txt(2): error CONTENT: no", "echo/b.txt(1): error CONTENT: no"];
        Assert.Equal(expected, Messages(new Echo(made)));
        // The second run has the same inputs, yet must report the same again: a product with
        // mistakes may not count as done.
        Assert.Equal(expected, Messages(new Echo(made)));
        // Echo writes its bytes even after a mistake, so this shows that the builder keeps the
        // last good output instead.
        Assert.Equal("1", File.ReadAllText(Path.Combine(Baked, "echo/a")));

        File.Delete(Path.Combine(Content, "echo/a.txt"));
        Write("echo/b.txt", "1");
        Assert.Empty(Messages(new Echo(made)));
        Assert.False(File.Exists(Path.Combine(Baked, "echo/a")));
    }

    [Fact]
    public void What_a_stopped_build_has_replaced_is_made_again()
    {
        Write("echo/a.txt", "1");
        Build();
        Write("echo/a.txt", "2");
        Write("echo/b.txt", "stop");
        var failure = Assert.Throws<AggregateException>(() => Build(new Echo(made)));
        Assert.Contains("echo/b", failure.Message);

        // The stopped build may already have replaced a with "2". Going back to "1" matches the
        // last finished build, so a builder that trusted that record alone would leave the wrong
        // output.
        Write("echo/a.txt", "1");
        File.Delete(Path.Combine(Content, "echo/b.txt"));
        Build();
        Assert.Equal("1", File.ReadAllText(Path.Combine(Baked, "echo/a")));
    }

    [Fact]
    public void Another_working_copy_takes_from_the_cache_what_has_the_same_inputs()
    {
        var cache = new BakeCache(Path.Combine(Folder, "cache"));
        Write("echo/a.txt", "1");
        Write("echo/b.txt", "1");
        Write("echo/c.txt", "wrong");
        Builder.Run(Content, Baked, cache, new Echo(made));

        made.Clear();
        Write("echo/b.txt", "2");
        var second = Path.Combine(Folder, "second");
        Assert.Single(Builder.Run(Content, second, cache, new Echo(made)));
        // Only a comes from the cache: b has new text, and c had a mistake, so it is tried and
        // reported again.
        Assert.Equal(["b", "c"], made.Order());
        Assert.Equal("1", File.ReadAllText(Path.Combine(second, "echo/a")));
    }

    private string[] Build()
    {
        made.Clear();
        Assert.Empty(Messages(new Echo(made)));
        // Sorted, because the order in which products are made is not fixed.
        return [.. made.Order()];
    }

    private sealed class Echo(List<string> made) : IContentKind
    {
        public string Name => "echo";

        public IEnumerable<Product> Plan(BuildContext context) =>
            context
                .Files("echo", "*.txt")
                .Select(f => new Product(
                    f.ShortName,
                    [f],
                    (stream, mistakes) =>
                    {
                        // Products may be made on several threads at once, and List is not safe
                        // for that.
                        lock (made)
                            made.Add(f.ShortName);
                        // Stands for a crash rather than a mistake in the content: the exception
                        // ends the build.
                        if (f.Text == "stop")
                            throw new InvalidOperationException();
                        var lines = f.Text.Split('\n');
                        for (var i = 0; i < lines.Length; i++)
                            if (lines[i] == "wrong")
                                mistakes.Add(f, i + 1, "no");
                        stream.Write(f.Bytes);
                    },
                    IsSlow: true
                ));
    }
}
