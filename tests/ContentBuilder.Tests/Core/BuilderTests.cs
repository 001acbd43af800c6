using ContentBuilder;
using Xunit;

public sealed class BuilderTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("content").FullName;
    private readonly List<string> made = [];

    private string Content => Path.Combine(folder, "in");
    private string Baked => Path.Combine(folder, "out");

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void Makes_only_what_changed_and_removes_what_is_gone()
    {
        Write("a", "1");
        Write("b", "1");
        Assert.Equal(["a", "b"], Build());
        Assert.Empty(Build());

        Write("b", "2");
        Assert.Equal(["b"], Build());
        Assert.Equal("2", File.ReadAllText(Path.Combine(Baked, "echo/b")));

        File.Delete(Path.Combine(Content, "echo/a.txt"));
        Assert.Empty(Build());
        Assert.False(File.Exists(Path.Combine(Baked, "echo/a")));
    }

    [Fact]
    public void Reports_every_mistake_with_its_line_and_tries_again_until_it_is_gone()
    {
        Write("a", "1");
        Build();
        Write("a", "fine\nwrong");
        Write("b", "wrong");
        string[] expected =
        [
            $"{Content}/echo/a.txt(2): error CONTENT: no",
            $"{Content}/echo/b.txt(1): error CONTENT: no",
        ];
        Assert.Equal(expected, Run());
        Assert.Equal(expected, Run());
        Assert.Equal("1", File.ReadAllText(Path.Combine(Baked, "echo/a")));

        File.Delete(Path.Combine(Content, "echo/a.txt"));
        Write("b", "1");
        Assert.Empty(Run());
        Assert.False(File.Exists(Path.Combine(Baked, "echo/a")));
    }

    [Fact]
    public void Another_working_copy_takes_from_the_cache_what_has_the_same_inputs()
    {
        var cache = new BakeCache(Path.Combine(folder, "cache"));
        Write("a", "1");
        Write("b", "1");
        Write("c", "wrong");
        Builder.Run(Content, Baked, cache, new Echo(made));

        made.Clear();
        Write("b", "2");
        var second = Path.Combine(folder, "second");
        Assert.Single(Builder.Run(Content, second, cache, new Echo(made)));
        Assert.Equal(["b", "c"], made.Order());
        Assert.Equal("1", File.ReadAllText(Path.Combine(second, "echo/a")));
    }

    private void Write(string name, string text)
    {
        Directory.CreateDirectory(Path.Combine(Content, "echo"));
        File.WriteAllText(Path.Combine(Content, "echo", name + ".txt"), text);
    }

    private string[] Build()
    {
        made.Clear();
        Assert.Empty(Run());
        return [.. made.Order()];
    }

    private IEnumerable<string> Run() => Builder.Run(Content, Baked, [new Echo(made)]).Select(m => m.ToString());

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
                        lock (made)
                            made.Add(f.ShortName);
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
