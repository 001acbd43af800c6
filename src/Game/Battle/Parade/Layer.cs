using System.Numerics;
using Engine;

namespace Game.Battle.Parade;

/// <summary>A layer of the landscape. It rolls by at its own speed, and changes as scenery does on a stage: flats sink and others rise.</summary>
public sealed class Layer : Component
{
    private const float Sinks = 0.5f,
        Rises = 0.8f,
        Depth = 5,
        Fades = 1.4f;

    [Wired(".")]
    private Backdrop picture = null!;

    /// <summary>Lies over the old picture and fades in, where a layer doesn't sink.</summary>
    [Wired]
    private Backdrop? next;

    /// <summary>As a share of the road's.</summary>
    [Wired]
    private float speed = 1;

    /// <summary>How long it waits before it changes.</summary>
    [Wired]
    private float delay;

    private float width = 16.8f;

    public void Show(int landscape) => Put(picture, landscape);

    public void Roll(float way)
    {
        picture.Scroll += new Vector2(way * speed / width, 0);
        if (next != null)
            next.Scroll = picture.Scroll;
    }

    public void ChangeTo(int landscape)
    {
        if (next == null)
        {
            var home = Object.LocalPosition;
            var below = home - new Vector2(0, Depth);
            Object.MoveTo(
                below,
                Sinks,
                new TweenOptions(
                    Ease.InBack,
                    Clock.Game,
                    delay,
                    Done: () =>
                    {
                        Show(landscape);
                        Object.MoveTo(home, Rises, new TweenOptions(Ease.OutBack, Clock.Game, 0.1f));
                    }
                )
            );
            return;
        }
        Put(next, landscape);
        next.Object.SetActive(true);
        next.FadeTo(
            1,
            Fades,
            new TweenOptions(
                Ease.InOutQuad,
                Clock.Game,
                delay,
                Done: () =>
                {
                    Show(landscape);
                    next.Object.SetActive(false);
                }
            ),
            from: 0
        );
    }

    private void Put(Backdrop on, int landscape)
    {
        on.Sprite = Sprites.Get($"bg{landscape}_{Object.Name}");
        width = (on.Sprite?.Size.X ?? 1680) / 100;
    }
}
