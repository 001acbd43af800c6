using System.Numerics;
using Engine;
using Game.Screens;

namespace Game.Tests;

/// <summary>
/// Plays one mini-game by real clicks. Every derived class is found by itself, and is a row of the mini-games' tests
/// and of the gallery.
/// </summary>
internal abstract class MiniGamePlayer
{
    public abstract GameScenePopupIndex Popup { get; }

    /// <summary>The saved key of its record; null if it keeps none.</summary>
    public virtual string? BestKey => null;

    /// <summary>Whether only the first game of a day pays.</summary>
    public virtual bool PaysDaily => false;

    /// <summary>What the game that just ended must pay, in kills, worked out from the rules.</summary>
    public abstract double GoldInKills { get; }

    /// <summary>A moment in mid-play with something gained: the gallery draws it, the tests leave there.</summary>
    public abstract bool IsInFullSwing { get; }

    public MiniGameScreen Screen { get; private set; } = null!;
    protected TestGame Game { get; private set; } = null!;

    /// <summary>Goes from the battle to the game's ready screen.</summary>
    public void Open(TestGame game)
    {
        Game = game;
        game.Tap("expandMenuButton");
        game.Seconds(0.5f);
        game.Tap("games");
        game.Seconds(0.5f);
        game.Tap(Door);
        game.Seconds(0.5f);
        Screen = game.Get<MiniGameScreen>();
    }

    /// <summary>Starts from the ready screen.</summary>
    public virtual void Start() => Game.Tap("gameStartButton");

    public void PlayUntil(Func<bool> isDone) =>
        Game.Until(
            () =>
            {
                if (!isDone())
                    Act();
                return isDone();
            },
            limit: 300
        );

    /// <summary>Plays to the end, and waits for the result window.</summary>
    public void Finish()
    {
        PlayUntil(() => Screen.State == MiniGameState.Result);
        Game.Until(() => Game.Get<ResultWindow>().Object.Active);
        Game.Seconds(0.7f);
    }

    /// <summary>The path of the button that opens it from the fairground.</summary>
    protected virtual string Door => "booths/" + MiniGameInfo.Of(Popup).Name;

    /// <summary>Called once a frame while the game runs. It must let the game end some time.</summary>
    protected abstract void Act();

    protected Vector2 OnScreen(Vector2 place) => Screen.Field.World.ToScreen(place);

    /// <summary>Clicks a place of the field, which takes two frames.</summary>
    protected void Click(Vector2 place) => Game.Tap(OnScreen(place));
}

internal abstract class MiniGamePlayer<TModel> : MiniGamePlayer
    where TModel : MiniGame
{
    protected TModel Model => (TModel)Screen.Current;
}
