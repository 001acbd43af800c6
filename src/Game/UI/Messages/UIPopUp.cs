using Engine;

namespace Game;

/// <summary>A message box that shrinks away before calling the chosen callback.</summary>
public sealed class UIPopUp : MessageBox<UIPopUp>
{
    private const float Seconds = 0.3f;

    [Wired]
    private Panel background = null!;

    [Wired]
    private Box popupRect = null!;

    protected override void Close(Action then)
    {
        background.FadeTo(0, Seconds, new TweenOptions(Ease.Linear));
        popupRect.Object.ScaleTo(
            0,
            Seconds,
            new TweenOptions(
                Ease.InBack,
                Done: () =>
                {
                    Object.Destroy();
                    then();
                }
            )
        );
    }
}
