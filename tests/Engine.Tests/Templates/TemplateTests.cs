/*
 * Builds object trees from XML templates in a temporary folder and checks what comes out: values,
 * wired fields, calls, scenes and screens. ContentFolder writes the files from one string and
 * starts a game on them, and private components such as Lamp and Hall receive the attributes and
 * record in their logs what reached them. The content must outlive the game, so it is declared
 * first and disposed last.
 */
using System.Numerics;
using Engine;
using Xunit;

public class TemplateTests
{
    private enum Mood
    {
        Calm,
        Wild,
    }

    private sealed class Lamp : Component
    {
        public Color Color { get; set; }
        public Mood Mood { get; set; }
        public float[] Levels { get; set; } = [];
        /// <summary>
        /// A field among properties, since attributes must be able to set both.
        /// </summary>
        public Vector2 Reach;
        public Action? Press { get; set; }
    }

    private sealed class Hall : Component
    {
        /// <summary>
        /// An array gathers the numbered copies lamp0, lamp1 and lamp2 in order.
        /// </summary>
        [Wired]
        private Lamp[] lamp = null!;

        [Wired]
        private Lamp doorLamp = null!;

        /// <summary>
        /// Nothing in the tree has this name: a nullable field stays null and causes no warning.
        /// </summary>
        [Wired]
        private Lamp? cellar;

        [Wired]
        private Template guest = null!;

        [Wired("frame/title")]
        private SceneObject sign = null!;

        /// <summary>
        /// Set by the attribute speed, without the underscore, which replaces the initial 1 with
        /// 2.5.
        /// </summary>
        [Wired]
        private float _speed = 1;

        public string Log { get; private set; } = "";

        public void Note(int number, string text) => Log += $"{number}{text} ";

        public void Enter(Lamp who) => Log += who.Object.Name;

        /// <summary>
        /// Reads the wired fields, so wiring must be done before the tree wakes. It assigns Log,
        /// and later calls append to it.
        /// </summary>
        public override void OnWake() =>
            Log =
                $"{string.Join(',', lamp.Select(l => l.Object.Name))} {doorLamp.Object.Parent!.Name} "
                + $"{cellar == null} {guest.Name} {sign.Tag} {_speed} ";
    }

    private sealed class Frame : Component
    {
        public string Log { get; private set; } = "";

        /// <summary>
        /// The same signature as Hall.Note and nearer to the door lamp, so a wrong search would
        /// land here.
        /// </summary>
        public void Note(int number, string text) => Log += "mine";
    }

    /// <summary>
    /// The Frame element in Hall.xml uses parts/Frame.xml: its attributes replace the defaults
    /// there and fill the braces, so title gives the tag "Welcome!", and its children go into the
    /// Slot. Of close, only the text travels on into the lamp's press.
    /// </summary>
    private const string House = """
        == templates/Hall.xml
        <Template script="Hall" speed="2.5">
          <Frame tag="oak" title="Welcome" close="Note(7, out)">
            <Template name="lamp" count="3" script="Lamp" levels="1 2.{i}" Lamp.mood="wild" />
          </Frame>
          <Prototype name="guest" script="Lamp" press="Enter(this)" color="red" />
        </Template>
        == templates/parts/Frame.xml
        <Template script="Frame" title="" close="" name="frame" tag="pine">
          <Template name="title" tag="{title}!" />
          <Template name="door" tag="{tag}">
            <Template name="DoorLamp" script="Lamp" style="night" reach="3 4" press="{close}" />
          </Template>
          <Slot tag="in" place="1 2" />
        </Template>
        == templates/styles.xml
        <Styles>
          <Style name="dim" color="#ff0000" mood="wild" />
          <Style name="night" base="dim" reach="9" color="#0000ff" />
        </Styles>
        """;

    [Fact]
    public void Builds_and_wires_a_tree_from_files()
    {
        using var content = new ContentFolder(House);
        using var game = content.Start();
        var hall = Templates.Create<Hall>("Hall");
        Assert.Equal("lamp0,lamp1,lamp2 door True guest Welcome! 2.5 ", hall.Log);

        var door = hall.Object.Find("DoorLamp")!.Get<Lamp>()!;
        // The style night takes the mood from its base dim but overrides the red with blue, and
        // the element's own reach of 3 4 wins over the style's 9.
        Assert.Equal((new Color(0, 0, 1), Mood.Wild, new Vector2(3, 4)), (door.Color, door.Mood, door.Reach));
        Assert.Equal(("oak", "oak"), (door.Object.Parent!.Tag, door.Object.Parent.Parent!.Tag));
        var last = hall.Object.Find("lamp2")!;
        // The copy with i = 2 turns "2.{i}" into 2.2.
        Assert.Equal([1, 2.2f], last.Get<Lamp>()!.Levels);
        Assert.Equal(Mood.Wild, last.Get<Lamp>()!.Mood);
        // The lamp has no place of its own; it stands at (1, 2) because the slot does.
        Assert.Equal(("in", new Vector2(1, 2)), (last.Parent!.Tag, last.Position));
        Assert.DoesNotContain(game.Log, l => l.Level != LogLevel.Info);
    }

    [Fact]
    public void A_call_goes_to_the_nearest_method_upward_from_where_it_was_written()
    {
        using var content = new ContentFolder(House);
        using var game = content.Start();
        var hall = Templates.Create<Hall>("Hall");
        var before = hall.Log;
        hall.Object.Find("DoorLamp")!.Get<Lamp>()!.Press!();
        // The call was written in Hall.xml and merely passed through the frame, so it reaches
        // Hall's Note and not the one of Frame, which lies closer above the lamp.
        Assert.Equal(before + "7out ", hall.Log);
        Assert.Equal("", hall.Object.InChildren<Frame>()!.Log);

        // A prototype's copy finds the method in the tree that it was put into.
        var guest = (Template)
            typeof(Hall)
                .GetField("guest", System.Reflection.BindingFlags.NonPublic | System.Reflection.BindingFlags.Instance)!
                .GetValue(hall)!;
        // The argument this is the copy's own Lamp, so Enter appends the name "guest".
        guest.Create<Lamp>(hall.Object).Press!();
        Assert.EndsWith("7out guest", hall.Log);
    }

    [Fact]
    public void Copies_share_nothing_that_one_could_write_to()
    {
        using var content = new ContentFolder(House);
        using var game = content.Start();
        var a = Templates.Create<Hall>("Hall");
        var b = Templates.Create<Hall>("Hall");
        // Writes into one copy's array; the other must still hold the 1 from the file.
        a.Object.Find("lamp0")!.Get<Lamp>()!.Levels[0] = 5;
        Assert.Equal(1, b.Object.Find("lamp0")!.Get<Lamp>()!.Levels[0]);
    }

    [Fact]
    public void An_unknown_name_is_one_warning()
    {
        using var content = new ContentFolder(
            """
            == templates/Odd.xml
            <Template script="Lamp Ghost" lumen="3" />
            """
        );
        using var game = content.Start();
        Assert.Null(Templates.Find("Nowhere"));
        Assert.Null(Templates.Find("Nowhere"));
        Templates.Create<Lamp>("Odd");
        Templates.Create<Lamp>("Odd");
        // A missing template and one with unknown names are each asked for twice, yet two warnings
        // remain in all.
        Assert.Equal(2, game.Log.Count(l => l.Level == LogLevel.Warn));
    }

    [Fact]
    public void A_scene_is_built_over_several_frames_before_it_takes_the_old_ones_place()
    {
        using var content = new ContentFolder(
            """
            == scenes/Old.xml
            <Template><Template name="old" /></Template>
            == scenes/New.xml
            <Template><Template name="new" count="1750" /></Template>
            """
        );
        using var game = content.Start("Old");
        var progress = new List<float>();
        var load = Scenes.Load("New", progress.Add);
        // 1750 objects are too many for three frames, so the old scene must still be in place
        // while the new one grows.
        game.Frames(3);
        Assert.NotNull(Scenes.Object("old"));
        game.Until(() => load.IsCompleted);
        Assert.Null(Scenes.Object("old"));
        // Copies count from 0, so 1749 is the last, and finding it shows that the scene is
        // complete.
        Assert.NotNull(Scenes.Object("new1749"));
        // Equal to its sorted self, so progress never falls; it is reported in more than four
        // steps and ends at exactly 1.
        Assert.Equal(progress.Order(), progress);
        Assert.True(progress.Count > 4 && progress[^1] == 1);
    }

    private sealed class Forge : Component
    {
        [Wired]
        private Label heat = null!;

        /// <summary>
        /// The dot stands for the component's own object, whose size gives the 400 in the text.
        /// </summary>
        [Wired(".")]
        private Box box = null!;

        /// <summary>
        /// The tapped button arrives through this in click="Feed(3, this)", which gives "3 feed
        /// 400".
        /// </summary>
        public void Feed(int amount, Button by) => heat.Text = $"{amount} {by.Object.Name} {box.Size.X}";
    }

    [Fact]
    public void A_screen_answers_taps_and_speaks_the_players_language()
    {
        using var content = new ContentFolder(
            """
            == scenes/Title.xml
            <Template>
              <Canvas name="canvas"><Forge /></Canvas>
            </Template>
            == templates/Forge.xml
            <Template script="Forge" size="400 300">
              <Column size="fill">
                <Label name="heat" />
                <Label name="title" term="Heat" />
                <Template name="feed" script="Button" click="Feed(3, this)" size="100 40">
                  <Panel size="fill" />
                </Template>
              </Column>
            </Template>
            == texts/English
            Heat	Heat
            == texts/German
            Heat	Hitze
            """
        );
        using var game = content.Start("Title");
        game.Tap("feed");
        Assert.Equal("3 feed 400", game.Get<Label>("heat").Text);
        // The label is already built and no frame follows, so the change of language has to reach
        // existing text at once.
        Texts.Language = "German";
        Assert.Equal("Hitze", game.Get<Label>("title").Text);
        Assert.DoesNotContain(game.Log, l => l.Level != LogLevel.Info);
    }
}
