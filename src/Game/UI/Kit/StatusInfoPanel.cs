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
    private Vector2 openPosition;
    private Color dark;
    private Tween opening;

    /// <summary>The default position.</summary>
    [Wired]
    public Box StartPosition { get; private set; } = null!;

    public override void OnWake()
    {
        base.OnWake();
        dark = sheet.Color;
        closeButton.Clicked.Add(Close, this);
        Switch(on: false);
    }

    public override void OnDisable()
    {
        base.OnDisable();
        Close(); // half opened, it would take every click and never close
    }

    public void SetPosition(Box at) => openPosition = at.Place;

    public void SetText(string title, string text)
    {
        titleText.Term = title;
        infoText.Term = text;
    }

    /// <summary>For texts that are already translated.</summary>
    public void SetWords(string title, string text)
    {
        titleText.Text = title;
        infoText.Text = text;
    }

    public void Open()
    {
        Object.SetActive(true);
        opening.Cancel();
        Switch(on: true);
        closeButton.Interactable = false;
        opening = Tween.Together(
            () => closeButton.Interactable = true,
            sheet.FadeTo(dark.A, RiseSeconds, default, 0),
            infoRect.SlideTo(
                openPosition + new Vector2(0, RiseHeight),
                RiseSeconds,
                new TweenOptions(Ease.OutCubic),
                openPosition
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
        closeButton.Object.SetActive(on);
        infoRect.Object.SetActive(on);
    }
}
