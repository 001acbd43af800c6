/*
 * Swaps a closed and an open chest picture on one object and scales it in and out. The closed one
 * grows from nothing at the given place; the open one pops from 0.7 where the chest already is.
 * The tweens run on the game clock and share one handle.
 */
using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>The chest that the leader of a new stage leaves. The first clear's rewards fly out of it.</summary>
public sealed class DropBossItem : Component
{
    private const float ScaleSeconds = 0.25f;

    [Wired]
    private SceneObject closeBox = null!,
        openBox = null!;
    private Tween scaling;

    /// <summary>The middle of the chest.</summary>
    public Vector2 Opening => openBox.Position;

    public void PlayCloseBox(Vector2 position)
    {
        Object.Position = position;
        Show(isOpen: false, fromScale: 0);
    }

    public void PlayOpenBox()
    {
        Show(isOpen: true, fromScale: 0.7f);
        SoundManager.Instance.Play("SFX/BoxOpenSFX", Define.Sound.BattleEffect);
    }

    public void DeActive()
    {
        scaling.Cancel();
        // The object stays active until it has shrunk, or the animation would not be seen.
        var shrink = new TweenOptions(Ease.InBack, Clock.Game, Done: () => Object.SetActive(false));
        scaling = Object.ScaleTo(0, ScaleSeconds, shrink);
    }

    private void Show(bool isOpen, float fromScale)
    {
        closeBox.SetActive(!isOpen);
        openBox.SetActive(isOpen);
        Object.SetActive(true);
        // A shrink still running would scale the chest away and then deactivate it.
        scaling.Cancel();
        scaling = Object.ScaleTo(1, ScaleSeconds, new TweenOptions(Ease.OutBack, Clock.Game), fromScale);
    }
}
