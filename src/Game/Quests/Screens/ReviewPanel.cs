/*
 * Plays a ReviewTalk as a staged guide effect: Show starts it, clicks and answers move it on, and
 * ShowLine redraws the box and buttons after each step. OpenReviewURL ends the effect.
 */
using Engine;

namespace Game.Screens;

/// <summary>Shows the <see cref="ReviewTalk"/>, with its answers over the box.</summary>
public sealed class ReviewPanel : GuideEffect
{
    [Wired]
    private TalkBox box = null!;

    [Wired]
    private PushButton leftButton = null!,
        rightButton = null!;

    [Wired]
    private SceneObject centerButton = null!;
    private ReviewTalk review = new();

    protected override IEnumerable<GuideMark> Marks => [GuideMark.Review];

    public void Click()
    {
        // A click on the box must not skip a question; only an answer button goes on from there.
        if (review.AwaitsAnswer)
            return;
        review.Next();
        ShowLine();
    }

    /// <summary>
    /// Left may be null, but ShowAnswer hides this button then, so a press implies an answer.
    /// </summary>
    public void LeftSelect() => Choose(review.Left!);

    public void RightSelect() => Choose(review.Right!);

    public void OpenReviewURL()
    {
        if (review.OpensStore)
            QVServerAction.Ins.OPEN_STORE();
        Finish();
    }

    protected override void Show(GuideMark mark)
    {
        // A new talk each time, so that it starts over instead of resuming where the last one
        // ended.
        review = new ReviewTalk();
        ShowLine();
    }

    private void Choose(ReviewTalk.Answer answer)
    {
        review.Choose(answer);
        ShowLine();
    }

    private void ShowLine()
    {
        box.Show(review.Line, review.AwaitsAnswer);
        ShowAnswer(leftButton, review.Left);
        ShowAnswer(rightButton, review.Right);
        // Stands in when an answer is awaited but no left one exists.
        centerButton.SetActive(review is { AwaitsAnswer: true, Left: null });
    }

    private void ShowAnswer(PushButton button, ReviewTalk.Answer? answer)
    {
        button.Object.SetActive(review.AwaitsAnswer && answer != null);
        if (answer != null)
            button.Words.Text = Texts.Get(answer.Term);
    }
}
