/*
 * Opens and closes the menu by one share between 0 and 1. Toggle flips IsOpen, changes sign, text
 * and touch at once, and starts a tween that calls Show with the share. Show derives the alphas,
 * the list's height and the plates' tint from it. All this rests on the list's home and the closed
 * sign, which OnWake notes.
 */
using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>The menu's doors. Opened, it dims all behind it and shows those that are seldom used as well.</summary>
public sealed class MenuPanel : Component
{
    private const float Opens = 0.2f,
        Slides = 0.28f,
        High = 24;

    [Wired]
    private Group expandMenuBackgroundImage = null!,
        ground = null!,
        expandMenuList = null!;

    [Wired]
    private Image sign = null!;

    [Wired]
    private Label text = null!;

    [Wired]
    private SceneObject menuReddot = null!;

    [Wired]
    private Sprite openSign = null!;
    private readonly List<Panel> plates = [];
    private Sprite? closedSign;
    private Vector2 home;
    private Tween change;

    public bool IsOpen { get; private set; }
    public Signal<bool> Changed { get; } = new();

    public override void OnWake()
    {
        base.OnWake();
        closedSign = sign.Sprite;
        home = expandMenuList.Object.LocalPosition;
        Object.InChildren(plates);
        // Leaves only the plates outside the list, as those inside fade with it.
        plates.RemoveAll(p => p.Object.Name != "plate" || p.Object.IsUnder(expandMenuList.Object));
    }

    public void Toggle()
    {
        IsOpen = !IsOpen;
        SoundManager.Instance.Play(IsOpen ? "SFX/WindowOpen" : "SFX/WindowClose", Define.Sound.Effect);
        sign.Sprite = IsOpen ? openSign : closedSign;
        sign.Object.TurnTo(0, Slides, new TweenOptions(Ease.OutBack), from: IsOpen ? -90 : 45);
        text.Object.SetActive(!IsOpen);
        menuReddot.SetActive(!IsOpen);
        change.Cancel();
        // Closing leaves the groups inactive, so they must be switched on before they can fade in.
        foreach (var group in (ReadOnlySpan<Group>)[expandMenuBackgroundImage, ground, expandMenuList])
            group.Object.SetActive(true);
        expandMenuBackgroundImage.BlocksTouch = expandMenuList.BlocksTouch = IsOpen;
        // Starting from the present alpha lets a toggle halfway turn back without a jump.
        var from = ground.Alpha;
        change = Tween.Value(
            Object,
            from,
            IsOpen ? 1 : 0,
            Opens,
            Show,
            new TweenOptions(
                Ease.OutQuad,
                Done: () =>
                {
                    // An opened menu has to stay active; only closing switches the groups off.
                    if (IsOpen)
                        return;
                    foreach (var group in (ReadOnlySpan<Group>)[expandMenuBackgroundImage, ground, expandMenuList])
                        group.Object.SetActive(false);
                }
            )
        );
        // Raised as the move begins, not when it ends.
        Changed.Raise(IsOpen);
    }

    private void Show(float share)
    {
        expandMenuBackgroundImage.Alpha = ground.Alpha = expandMenuList.Alpha = share;
        // At half share the list is 12 above its home and the plates have an alpha of 0.27.
        expandMenuList.Object.LocalPosition = home + new Vector2(0, High * (1 - share));
        foreach (var plate in plates)
            plate.Color = plate.Color with { A = 0.54f * (1 - share) };
    }
}
