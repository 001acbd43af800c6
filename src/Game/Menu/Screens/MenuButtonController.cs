/*
 * Draws the state that MainMenu holds. Toggle only asks MainMenu to change, and the Toggled signal
 * runs Animate. Animate drives a single number, the openness from 0 to 1, from which ShowOpenness
 * derives the alpha of the groups, the place of the list and the fading of the plates.
 * ButtonsChanged runs ShowButtons, which asks MainMenu about each button found among the children.
 */
using System.Numerics;
using Engine;

namespace Game.Screens;

/// <summary>
/// Shows the <see cref="MainMenu"/>. Open, it dims the battle and adds the buttons that are seldom used.
/// </summary>
public sealed class MenuButtonController : Component
{
    private const float FadeSeconds = 0.2f;
    private const float IconTurnSeconds = 0.28f;
    private const float SlideDistance = 24;

    [Wired]
    private Group dim = null!,
        background = null!,
        expandMenuList = null!;

    [Wired]
    private Box baseMenuList = null!;

    [Wired]
    private Image expandIcon = null!;

    [Wired]
    private Panel expandPlate = null!;

    [Wired]
    private SceneObject expandMenuButton = null!,
        expandLabel = null!,
        expandBadge = null!,
        hotDealObj = null!,
        listLine = null!;

    [Wired]
    private Sprite openIcon = null!,
        closeIcon = null!;
    private readonly List<MenuButton> buttons = [];
    private Vector2 listPosition;
    private Color plateColor;
    private Tween fade;

    private static MainMenu Menu => MainMenu.Instance;

    public override void OnWake()
    {
        base.OnWake();
        // Place and colour are kept before an animation alters them, because ShowOpenness computes
        // from these resting values and not from the current ones.
        listPosition = expandMenuList.Object.LocalPosition;
        plateColor = expandPlate.Color;
        Object.InChildren(buttons);
        Menu.Toggled.Add(Animate, this);
        Menu.ButtonsChanged.Add(ShowButtons, this);
        ShowButtons();
    }

    public void Toggle()
    {
        Input.IgnoreSecondPress(); // that of a double click would undo the first
        Menu.ExpandMenu();
        SoundManager.PlayInterface(Menu.IsExpand ? "SFX/WindowOpen" : "SFX/WindowClose");
    }

    public void SavePower() => EnergySaveController.Instance.StartEnergySaving();

    private void ShowButtons()
    {
        foreach (var button in buttons)
            button.Show(Menu.IsShown(button.Popup), Menu.WhyLocked(button.Popup));
        expandMenuButton.SetActive(Unlocks.IsOpen(Feature.Menu));
        hotDealObj.SetActive(Menu.HasHotDeal);
    }

    private void Animate(bool isOpen)
    {
        expandIcon.Sprite = isOpen ? closeIcon : openIcon;
        expandIcon.Object.TurnTo(0, IconTurnSeconds, new TweenOptions(Ease.OutBack), from: isOpen ? -90 : 45);
        expandLabel.SetActive(!isOpen);
        expandBadge.SetActive(!isOpen);
        // Touches follow the new state at once and not at the end of the fade, so a closing menu
        // no longer catches them.
        dim.BlocksTouch = expandMenuList.BlocksTouch = isOpen;
        // The groups must be active during the fade in both directions. Its Done callback then
        // leaves them active only if the menu was opened.
        SetExpandedPartsActive(true);
        fade.Cancel();
        var options = new TweenOptions(Ease.OutQuad, Done: () => SetExpandedPartsActive(isOpen));
        // Starts from the present alpha, so that a toggle in the middle of a fade turns round
        // without a jump: closed at 0.6, it runs from 0.6 to 0.
        fade = Tween.Value(Object, background.Alpha, isOpen ? 1 : 0, FadeSeconds, ShowOpenness, options);
    }

    private void SetExpandedPartsActive(bool active)
    {
        foreach (var group in (ReadOnlySpan<Group>)[dim, background, expandMenuList])
            group.Object.SetActive(active);
    }

    private void ShowOpenness(float openness)
    {
        dim.Alpha = background.Alpha = expandMenuList.Alpha = openness;
        listLine.SetActive(baseMenuList.Rect.Height > 0); // in a raid the upper list is empty
        // The offset shrinks as the menu opens: 24 at openness 0, 12 at 0.5 and none at 1.
        expandMenuList.Object.LocalPosition = listPosition + new Vector2(0, SlideDistance * (1 - openness));
        expandPlate.Color = plateColor with { A = plateColor.A * (1 - openness) };
        foreach (var button in buttons)
            button.FadePlate(1 - openness);
    }
}
