/*
 * Shows one mini-game as a booth and opens its popup. Show must come before Open, since it stores
 * the game whose popup is opened. The lock has no field of its own: LockBecause switches the cover
 * on or off, and Open reads that state.
 */
using System.Numerics;
using Engine;

namespace Game.Screens;

/// <summary>A game's booth. The colour of its awning tells how it pays.</summary>
public sealed class Booth : Component, IHover
{
    /// <summary>By <see cref="GoldRule"/>.</summary>
    private static readonly string[] Awnings = ["fair_booth_red", "fair_booth_teal", "fair_booth_violet"];

    /// <summary>Of a booth that has given the day's gold.</summary>
    private static readonly Color Dimmed = new(0.65f, 0.68f, 0.76f);

    [Wired]
    private Image face = null!,
        icon = null!;

    [Wired]
    private Label caption = null!;

    [Wired]
    private SceneObject playedMark = null!;

    [Wired]
    private Refusal lockCover = null!;
    private MiniGameInfo game = null!;

    /// <param name="caption">The term on its plank.</param>
    public void Show(MiniGameInfo info, string caption)
    {
        game = info;
        // The rule's number is the index, so Awnings must keep the order of GoldRule: OnceADay is
        // 1 and gives teal.
        face.Sprite = Sprites.Get(Awnings[(int)info.Gold]);
        icon.Sprite = Sprites.Get(info.Art + "_icon");
        this.caption.Term = caption;
        // A NoGold game never pays either, so the rule is tested first to keep its booth from
        // being dimmed.
        var isPlayed = info.Gold == GoldRule.OnceADay && !MiniGameRecords.PaysGoldNow(info);
        playedMark.SetActive(isPlayed);
        face.Color = icon.Color = isPlayed ? Dimmed : Color.White;
    }

    /// <summary>Null unlocks it.</summary>
    public void LockBecause(string? reason)
    {
        lockCover.Object.SetActive(reason != null);
        lockCover.Reason = reason ?? "";
    }

    public void Open()
    {
        if (!lockCover.Object.ActiveSelf)
            PopupManager.Instance.ShowPopup(game.Popup);
    }

    void IHover.OnHover(bool over)
    {
        // The swing repeats without end, so it must be cancelled before the angle is reset.
        Tween.CancelAll(icon.Object);
        icon.Object.MoveTo(new Vector2(0, over ? 6 : 0), 0.12f);
        if (over)
            icon.Object.TurnTo(5, 0.4f, new(Ease.InOutSine, Repeats: -1, BackAndForth: true, Life: Until.Inactive), -5);
        else
            icon.Object.LocalAngle = 0;
    }
}
