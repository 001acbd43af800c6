using Engine;

namespace Game.Screens;

/// <summary>One line of a potential with its lock.</summary>
public sealed class PotentialRow : Component
{
    private const float FlashAlpha = 0.35f;
    private const float FlashSeconds = 0.3f;

    [Wired]
    private SceneObject lockedGround = null!;

    [Wired]
    private Panel flash = null!;

    [Wired("face")]
    private Image lockIcon = null!;

    [Wired]
    private Image grade = null!;

    [Wired]
    private Label words = null!;

    private Tween flashing;

    [Wired]
    public Button LockButton { get; private set; } = null!;

    /// <param name="line">Null for a row that has no rolled line; it shows the placeholder.</param>
    /// <param name="lockedBadge">What unlocks the row, in place of a grade.</param>
    public void Show(AbilityLine? line, string placeholder, bool isUnlocked, Sprite? lockedBadge = null)
    {
        var isLocked = line?.IsLocked() == true;
        words.Text = line == null ? placeholder : Potentials.Describe(line);
        words.Color = isUnlocked ? Palette.Cream : Palette.Quiet;
        grade.Show(line == null ? lockedBadge : ((Rank)line.Grade.Value).Icon());
        lockedGround.SetActive(isLocked);
        LockButton.Interactable = line != null;
        lockIcon.Sprite = isLocked || !isUnlocked ? Sprites.Get("lock") : Sprites.Get("lock_open");
        lockIcon.Color = Color.White.Fade(
            line == null ? 0.4f
            : isLocked ? 1
            : 0.7f
        );
    }

    public void SetRerollEffect()
    {
        flashing.Cancel();
        flashing = flash.FadeTo(0, FlashSeconds, default, FlashAlpha);
    }
}
