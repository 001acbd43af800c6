/*
 * Runs TemplateKind over small XML templates and compares the messages with the expected file,
 * line and text. The private components here serve as the scripts that the templates name, and
 * their wired members and properties supply the rules to break. Build writes the files and runs
 * Terms together with TemplateKind, so that the term "Yes" is known. The first theory puts one
 * element into an otherwise sound set of templates, the second tries a whole file at a time.
 */
using ContentBuilder;
using Engine;
using Xunit;

public sealed class TemplateKindTests : ContentFixture
{
    private sealed class Chest : Component
    {
        /// <summary>
        /// Not nullable, so a Chest without an object named "lid" is a mistake; the nullable
        /// members below may stay empty.
        /// </summary>
        [Wired]
        public SceneObject lid = null!;

        /// <summary>
        /// An array is filled from objects numbered from 0. A child called "gem" is therefore no
        /// entry and passes, "gem0" has to carry a Chest, and "gem1" without "gem0" is a gap that
        /// is reported.
        /// </summary>
        [Wired]
        public Chest[]? gem;

        [Wired]
        public Template? row;
        public int Depth { get; set; }

        /// <summary>
        /// Values are checked against the names listed under "term", where Terms puts only "Yes";
        /// that is why term="No" is refused.
        /// </summary>
        [Names("term")]
        public string? Term { get; set; }

        /// <summary>
        /// The target of press="Open(3)". The arguments have to fit: "Open()" finds no method,
        /// although this one has the same name.
        /// </summary>
        public void Open(int area) { }
    }

    private sealed class Knob : Component
    {
        /// <summary>
        /// Set from text such as "Open(3)", which is looked up on the components of the same object
        /// and upward.
        /// </summary>
        public Action? Press { get; set; }
    }

    /// <summary>
    /// Uses each checked feature correctly. It has to build without any message, since the rows
    /// with a null mistake expect an empty list from all the files together.
    /// </summary>
    private const string Right =
        """<Template script="Chest Knob" depth="2" press="Open(3)" term="Yes" row="Pebble">"""
        + """<Template name="lid" /></Template>""";

    /// <summary>Each breaks the right chest in one way, and is told where and what.</summary>
    [Theory]
    [InlineData("""<Label text="Buy 10" />""", "\"Buy 10\" has to be a term")]
    [InlineData("""<Label color="creme/50" />""", "\"creme/50\" is no Color for \"color\"")]
    [InlineData("""<Imagine />""", "there is no element or template \"Imagine\"")]
    [InlineData("""<Template script="Chess" />""", "there is no script \"Chess\"")]
    [InlineData("""<Template style="loud" />""", "there is no style \"loud\"")]
    [InlineData("""<Template dept="2" />""", "\"Template\" knows no attribute \"dept\"")]
    [InlineData("""<Image sprite="nobody" />""", "there is no sprite \"nobody\"")]
    [InlineData("""<Source clip="nobody" />""", "there is no sound \"nobody\"")]
    [InlineData("""<Skeleton data="nobody" />""", "there is no skeleton \"nobody\"")]
    [InlineData("""<Template active="perhaps" />""", "\"perhaps\" is no Boolean for \"active\"")]
    [InlineData("""<Image at="top lft" />""", "\"top lft\" is no BoxAlignment for \"at\"")]
    [InlineData("""<Template tag="{size}" />""", "there is no parameter \"size\"")]
    [InlineData("""<Template tag="{a size}" />""", "there is no parameter \"a size\"")]
    [InlineData("""<Template script="Chest" term="No"><Template name="lid" /></Template>""", "there is no term \"No\"")]
    [InlineData(
        """<Template script="Chest" row="Stone"><Template name="lid" /></Template>""",
        "there is no template \"Stone\""
    )]
    [InlineData(
        """<Template script="Chest Knob" press="Open()"><Template name="lid" /></Template>""",
        "nothing upward has a method Open()"
    )]
    [InlineData("""<Template script="Chest" />""", "Chest finds no SceneObject \"lid\"")]
    [InlineData(
        """<Template><Template script="Chest" /><Template><Template name="lid" /></Template>"""
            + """<Template><Template name="lid" /></Template></Template>""",
        "Chest finds 2 times \"lid\" outside of its own object"
    )]
    [InlineData(
        """<Template script="Chest"><Template name="lid" /><Template name="lid" /></Template>""",
        "there is already a \"lid\" beside it, and a script asks for that name"
    )]
    [InlineData("""<Template script="Chest"><Template name="lid" /><Template name="gem" /></Template>""", null)]
    [InlineData(
        """<Template script="Chest"><Template name="lid" /><Template name="gem0" /></Template>""",
        "\"gem0\" is no Chest"
    )]
    [InlineData(
        """<Template><Template script="Chest"><Template name="lid" /><Template name="gem1" /></Template></Template>""",
        "Chest finds \"gem1\" but no \"gem0\""
    )]
    [InlineData("""<Prototype use="Chest" />""", null)]
    [InlineData("""<Test />""", "the template Test would contain itself")]
    public void Says_what_is_wrong_and_where(string element, string? mistake)
    {
        // Pebble names itself in a Prototype and adds no message, whereas the row with <Test /> is
        // refused, because there the template would really contain itself.
        var told = Build(
            ("Chest", Right),
            ("Pebble", """<Template script="Knob"><Prototype use="Pebble" /></Template>"""),
            ("Test", $"<Template>\n  <Template>\n    {element}\n  </Template>\n</Template>")
        );
        // The element stands on the third line of Test.xml, hence the fixed (3). A null mistake
        // means that nothing at all may be told.
        Assert.Equal(mistake == null ? [] : [$"templates/Test.xml(3): error CONTENT: {mistake}"], told);
    }

    [Theory]
    [InlineData("styles", """<Styles><Style name="a" base="b" /></Styles>""", "there is no style \"b\"")]
    [InlineData("Door", """<Template tittle="" />""", "nothing here knows or uses the attribute \"tittle\"")]
    [InlineData("Button", """<Template />""", "an element of the engine is already called Button")]
    [InlineData("Door", """<Pebble />""", "several templates are called \"Pebble\": new/Pebble, old/Pebble")]
    [InlineData("Door", """<Template script="Heap" />""", "Heap wants an array, not a List`1, for \"stones\"")]
    [InlineData("Knob", """<Template script="Knob" press="Open()" />""", "nothing upward has a method Open()")]
    public void Says_what_is_wrong_with_a_file(string name, string text, string mistake) =>
        Assert.Equal(
            [$"templates/{name}.xml(1): error CONTENT: {mistake}"],
            Build(("new/Pebble", "<Template />"), ("old/Pebble", "<Template />"), (name, text))
        );

    /// <summary>
    /// Wires a List instead of an array, which is the mistake that the row with script="Heap"
    /// expects.
    /// </summary>
    private sealed class Heap : Component
    {
        [Wired]
        public List<Component> stones = null!;
    }

    private IEnumerable<string> Build(params (string Name, string Text)[] files)
    {
        foreach (var (name, text) in files)
            Write($"templates/{name}.xml", text);
        // Terms comes first, so that its name is listed before the templates are checked against
        // it.
        return Messages(new Terms(), new TemplateKind());
    }

    private sealed class Terms : IContentKind
    {
        public string Name => "terms";

        public IEnumerable<Product> Plan(BuildContext context)
        {
            // Plan is no iterator, so the name is added at the call itself and not only once
            // somebody enumerates the products.
            context.Names("term").Add("Yes");
            return [];
        }
    }
}
