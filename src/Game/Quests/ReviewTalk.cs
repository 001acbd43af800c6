using static Game.Face;

namespace Game;

/// <summary>Ella asks whether the player likes the game, and for a review if so.</summary>
public sealed class ReviewTalk
{
    // csharpier-ignore
    private static readonly Face[] Faces =
        [Happy, Happy, Normal, Happy, Normal, Happy, Sad, Normal, Normal, Normal, Happy, Sad, Happy];

    private static readonly Passage Agreed = new(3, 3);
    private static readonly Passage Postponed = new(4, 5);
    private static readonly Passage Refused = new(11, 12);
    private static readonly Passage Request = new(1, 2, new("ReviewButton2", Agreed), new("ReviewButton3", Postponed));
    private static readonly Passage Apology = new(6, 8, new("ReviewButton4", Agreed), new("ReviewButton6", Refused));
    private static readonly Passage Opening = new(0, 0, new("ReviewButton0", Request), new("ReviewButton1", Apology));

    private Passage passage = Opening;
    private int line = Opening.FirstLine;

    public Dialogue Line => new() { Term = $"ReviewTalk{line}", Face = Faces[line] };

    /// <summary>The last line of a passage is answered; without answers it ends the talk.</summary>
    public bool AwaitsAnswer => line == passage.LastLine;
    public Answer? Left => passage.Left;
    public Answer? Right => passage.Right;
    public bool OpensStore => passage == Agreed;

    public void Next() => line = Math.Min(line + 1, passage.LastLine);

    public void Choose(Answer answer)
    {
        passage = answer.LeadsTo;
        line = passage.FirstLine;
    }

    public sealed record Passage(int FirstLine, int LastLine, Answer? Left = null, Answer? Right = null);

    public sealed record Answer(string Term, Passage LeadsTo);
}
