/*
 * Draws a task's progress and picks what stands at its end: reward text, claim button or done
 * mark. Describe fills in the picture and words, while Show takes the counts and the claimed flag,
 * stores them and derives the rest. OnEnable replays the stored values through Show.
 */
using Engine;

namespace Game;

/// <summary>The row of a task that is in progress, claimable or claimed.</summary>
public sealed class TaskRow : Component
{
    public const float ClaimedAlpha = 0.75f;
    private static readonly Color OpenGround = Palette.ParchmentLight;
    private static readonly Color ClaimedGround = Color.Parse("#dfd0a9");
    private static readonly Color FullBar = Color.Parse("#41a169");

    [Wired]
    private Panel ground = null!;

    [Wired]
    private Group facts = null!;

    [Wired]
    private Slider bar = null!;

    [Wired("bar/fill")]
    private Panel fill = null!;

    [Wired]
    private Label count = null!;

    [Wired]
    private Image icon = null!;

    [Wired("facts/text")]
    private Label text = null!;

    [Wired("reward")]
    private Label rewardWords = null!;

    [Wired("done")]
    private SceneObject doneWords = null!;

    [Wired]
    private PushButton claimButton = null!;

    [Wired]
    private SceneObject frame = null!;

    /// <summary>Whether a claimable row has a gold frame and a green bar.</summary>
    [Wired]
    private bool framesClaimable;

    [Wired]
    private int goal = 1;
    private bool isClaimed;

    [Wired]
    public int Have { get; private set; }

    /// <summary>The count at which the bar is empty.</summary>
    public int Start { get; set; }

    public PushButton ClaimButton => claimButton;

    public override void OnEnable()
    {
        base.OnEnable();
        Show(Have, goal, isClaimed);
    }

    public void Describe(Sprite? picture, string task, string reward)
    {
        icon.Show(picture);
        text.Text = task;
        // Both get the same words, as Show displays at most one of them at a time.
        rewardWords.Text = claimButton.Words.Text = reward;
    }

    public void Show(int have, int goal, bool claimed)
    {
        Have = have;
        this.goal = goal;
        isClaimed = claimed;
        // Progress counts from Start, so set Start before calling Show. With Start 10, goal 20 and
        // 15 reached, the bar is at 5 / 10 = 0.5. The Max keeps the divisor at 1 or more when goal
        // equals Start.
        bar.Value = (float)(have - Start) / Math.Max(1, goal - Start);
        count.Number("{0:,} / {1:,}", have, goal);
        var isClaimable = !claimed && have >= goal;
        var isFramed = framesClaimable && isClaimable;
        frame.SetActive(isFramed);
        fill.Color = claimed || isFramed ? FullBar : Palette.ButtonGold;
        ground.Color = claimed ? ClaimedGround : OpenGround;
        facts.Alpha = claimed ? ClaimedAlpha : 1;
        doneWords.SetActive(claimed);
        claimButton.Object.SetActive(isClaimable);
        // Shown below the goal. With doneWords for claimed and the button for claimable, exactly
        // one of the three is visible.
        rewardWords.Object.SetActive(!claimed && have < goal);
    }
}
