/*
 * Opens a bubble with a title and text at a given box, and closes it on a click. Open fills in the
 * texts, shows the parts and starts one combined tween; Close cancels that tween and hides the
 * parts. Disabling the component also goes through Close.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>An explanation bubble that rises beside its subject. Any click closes it.</summary>
public sealed class StatusInfoPanel : Component
{
    private const float RiseHeight = 20;
    private const float RiseSeconds = 0.2f;

    [Wired]
    private Button closeButton = null!;

    [Wired("closeButton")]
    private Panel sheet = null!;

    [Wired]
    private Box infoRect = null!;

    [Wired("infoRect")]
    private Group infoGroup = null!;

    [Wired]
    private Label titleText = null!,
        infoText = null!;
    private Color dark;
    private Tween opening;

    /// <summary>The default position.</summary>
    [Wired]
    public Box StartPosition { get; private set; } = null!;

    public override void OnWake()
    {
        base.OnWake();
        // The sheet's laid-out colour is read before any fade changes it, as Open needs its alpha
        // as the target.
        dark = sheet.Color;
        closeButton.Clicked.Add(Close, this);
        Switch(on: false);
    }

    public override void OnDisable()
    {
        base.OnDisable();
        Close(); // half opened, it would take every click and never close
    }

    /// <summary>Shows translated texts at the place of a box.</summary>
    public void Open(Box at, string title, string text)
    {
        titleText.Text = title;
        infoText.Text = text;
        // Comes before Switch, so that if this activation runs OnWake, which hides the parts, they
        // are still shown afterwards.
        Object.SetActive(true);
        opening.Cancel();
        Switch(on: true);
        // Holds off the closing click until the combined tween's callback allows it again.
        closeButton.Interactable = false;
        opening = Tween.Together(
            () => closeButton.Interactable = true,
            sheet.FadeTo(dark.A, RiseSeconds, default, 0),
            infoRect.SlideTo(
                at.Place + new Vector2(0, RiseHeight),
                RiseSeconds,
                new TweenOptions(Ease.OutCubic),
                at.Place
            ),
            infoGroup.FadeTo(1, RiseSeconds, default, 0),
            infoRect.Object.ScaleTo(1, RiseSeconds, new TweenOptions(Ease.OutBack), 0)
        );
    }

    public void Close()
    {
        opening.Cancel();
        Switch(on: false);
    }

    private void Switch(bool on)
    {
        // The button and the bubble go on and off together, so no click catcher is left without
        // its bubble.
        closeButton.Object.SetActive(on);
        infoRect.Object.SetActive(on);
    }
}
