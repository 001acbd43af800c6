/*
 * Checks how Singleton finds, makes, keeps and gives up its single instance, using small private
 * components as subjects. The constructor starts a game on a content folder that holds an empty
 * scene to move to and the template from which Framed is built. xUnit creates the class anew for
 * each test, so no instance carries over from one test to the next. Dispose ends the game before
 * it removes the content that the game reads.
 */
using Engine;
using Xunit;

namespace Game.Tests.Foundation;

public sealed class SingletonTests : IDisposable
{
    private readonly ContentFolder content = new(
        """
        == scenes/Next.xml
        <Template />
        == templates/managers/Framed.xml
        <Template script="Framed"><Template name="frame" /></Template>
        """
    );
    private readonly TestGame game;

    public SingletonTests() => game = content.Start();

    public void Dispose()
    {
        game.Dispose();
        content.Dispose();
    }

    [Fact]
    public void One_is_found_even_when_switched_off_or_else_made()
    {
        // HasInstance only looks, whereas Instance makes one when there is none. So it has to be
        // asked before Instance is first read, here and again after the destruction.
        Assert.False(Plain.HasInstance);
        var hidden = new SceneObject("hidden");
        hidden.SetActive(false);
        var found = hidden.Add<Plain>();
        Assert.Same(found, Plain.Instance);

        hidden.Destroy();
        Assert.False(Plain.HasInstance);
        Assert.NotSame(found, Plain.Instance);
        Assert.True(Plain.HasInstance);
    }

    [Fact]
    public void One_with_parts_comes_from_its_template() => Assert.Equal("frame", Framed.Instance.Frame.Name);

    [Fact]
    public void A_second_one_goes_with_its_object()
    {
        var first = Plain.Instance;
        var second = new SceneObject("second");
        second.Add<Plain>();
        Assert.False(second.IsAlive());
        Assert.Same(first, Plain.Instance);
    }

    [Fact]
    public void Only_some_survive_the_next_scene()
    {
        var hidden = new SceneObject("hidden");
        hidden.SetActive(false);
        hidden.Add<Lasting>();
        var plain = Plain.Instance;
        // Asked for while its object is still inactive, so the survival is tested for an instance
        // that was found before it was switched on.
        var lasting = Lasting.Instance;
        hidden.SetActive(true);

        Scenes.Load("Next").Forget();
        game.Until(() => Scenes.Name == "Next");

        Assert.False(plain.IsAlive());
        Assert.True(lasting.IsAlive());
        Assert.Same(lasting, Lasting.Instance);
        Assert.NotSame(plain, Plain.Instance);
    }

    [Fact]
    public void Clean_up_at_the_end_of_the_game_makes_nothing_new()
    {
        var used = Plain.Instance;
        new SceneObject("user").Add<User>().Uses = used;
        game.App.Quit();
    }

    private sealed class Plain : Singleton<Plain>;

    private sealed class Lasting : Singleton<Lasting>
    {
        protected override bool SurvivesScenes => true;
    }

    private sealed class Framed : Singleton<Framed>, ISingletonPrefab
    {
        [Wired]
        public SceneObject Frame { get; set; } = null!;
    }

    private sealed class User : Component
    {
        public Plain? Uses { get; set; }

        /// <summary>
        /// Runs while the game shuts down. Reading Instance here must give the one already in use;
        /// a new one made at this point would fail the comparison.
        /// </summary>
        public override void OnDestroy() => Assert.Same(Uses, Plain.Instance);
    }
}
