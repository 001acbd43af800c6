/*
 * Shows one prize as a card and plays how it turns over. Show comes first, as it stores the prize
 * and fills the face; then Deal animates the card, or RevealInstant uncovers it at once. Deal ends
 * in RevealInstant as well, so both ways lead to the same face and effects, and only Deal adds the
 * sound. The fall and the turn move one object and the leap another, so their scales do not
 * overwrite each other.
 */
using System.Numerics;
using Engine;

namespace Game.Screens;

/// <summary>One card of a summon. It is dealt face down and turns over, the more loudly the higher its rank.</summary>
public sealed class BaseSummonSlot : Component
{
    /// <summary>
    /// Has to leave room for the fall and the turn away: the fall ends at 0.15 seconds, and the
    /// turn away runs from 0.3 - 0.08 = 0.22 to 0.3.
    /// </summary>
    public const float CoveredSeconds = 0.3f;

    private const float FallSeconds = 0.15f;
    private const float FallHeight = 30;
    private const float FallDegrees = 9;
    private const float TurnAwaySeconds = 0.08f;
    private const float TurnBackSeconds = 0.12f;
    private const float LeapSeconds = 0.18f;
    private const float SettleAfterSeconds = 0.35f;
    private const float SettleSeconds = 0.55f;
    private const float ZirerPictureSize = 74;

    /// <summary>
    /// No width at full height: the card seen from its edge, the moment at which back and face can
    /// be swapped unseen.
    /// </summary>
    private static readonly Vector2 OnEdge = new(0, 1);

    [Wired]
    private SceneObject leaping = null!,
        turning = null!;

    [Wired]
    private Image cover = null!;

    [Wired]
    private ResultCard result = null!;

    [Wired]
    private Image picture = null!,
        element = null!;

    [Wired]
    private Label count = null!;

    [Wired]
    private Price pieces = null!;

    [Wired]
    private SceneObject behind = null!;

    [Wired]
    private Template ringEffect = null!,
        glowEffect = null!,
        rareEffect = null!,
        legendEffect = null!,
        topEffect = null!,
        flashEffect = null!;

    public Prize Prize { get; private set; }
    /// <summary>
    /// Read from the scene, so it turns true as soon as RevealInstant activates the face.
    /// </summary>
    public bool IsUncovered => result.Object.ActiveSelf;

    public void Show(Prize prize, bool showsCount)
    {
        Prize = prize;
        var (type, index, isPieces, copies) = prize;
        var item = ItemSpriteSo.Particular(type, index)!;
        var isZirer = type == MoneyVisualType.Zirer;
        // The stars of a companion follow from its rank, 1 for B and 2 for the next; other items
        // bring their own.
        result.Show(item.Rank.ToString(), isZirer ? item.Rank - Rank.B + 1 : item.Stars);
        picture.Sprite = item.Picture;
        if (isZirer)
            picture.Object.Get<Box>()!.Size = new Vector2(ZirerPictureSize);
        element.Show(MarkOf(prize));
        count.Show(showsCount ? $"x{copies}" : "");
        pieces.Object.SetActive(isPieces);
        // The pieces for one copy times the copies: 3 copies at 5 pieces each would read x15.
        pieces.Show(
            ItemSpriteSo.GetItemSprite(MoneyVisualType.ManaStone),
            $"x{Gives.GetSkillPiece(item.Rank) * copies}"
        );
        // A copy that became pieces explains the mana stone instead of the skill, with -1 in place
        // of the skill's index.
        var info = Object.Get<ItemInfoButton>()!;
        (info.Explains, info.ItemIndex) = isPieces ? (MoneyVisualType.ManaStone, -1) : (type, index);
    }

    public void Deal(Sprite? back) => Run(ct => FallAndTurn(back, ct));

    /// <summary>Shows the face and the effect of its rank, without a sound.</summary>
    public void RevealInstant()
    {
        cover.Object.SetActive(false);
        result.Object.SetActive(true);
        var rank = Prize.Rank;
        // The ring comes on top of the effect for the rank: B and C get the ring alone, from A one
        // more effect joins it, and below C there is none.
        if (rank >= Rank.C)
            ringEffect.Create<Particles>(behind).Color = result.RimColor;
        if (rank == Rank.A)
            glowEffect.Create(behind);
        else if (rank == Rank.S)
            rareEffect.Create(behind);
        else if (rank >= Rank.SS)
        {
            (rank == Rank.SS ? legendEffect : topEffect).Create(behind);
            flashEffect.Create(Object);
        }
        if (rank >= Rank.S)
            Leap(rank);
    }

    /// <summary>
    /// The range needs the skill types to stand together in MoneyVisualType, from SkillD up to
    /// SkillSSS.
    /// </summary>
    private static Sprite? MarkOf(Prize prize) =>
        prize.Type switch
        {
            MoneyVisualType.Zirer => ZirerImageDataSO.GetElementSprite(ZirerDatabase.GetZirerType(prize.Index)),
            >= MoneyVisualType.SkillD and <= MoneyVisualType.SkillSSS => Jobs.IconOf(Jobs.TierOf(prize.Index)),
            _ => null,
        };

    private static string SoundOf(Rank rank) =>
        rank switch
        {
            < Rank.S => "SFX/RevealCommon",
            Rank.S => "SFX/RevealRare",
            _ => "SFX/RevealLegend",
        };

    private async Task FallAndTurn(Sprite? back, CancellationToken ct)
    {
        cover.Sprite = back;
        turning.MoveTo(Vector2.Zero, FallSeconds, from: new Vector2(0, FallHeight));
        turning.TurnTo(0, FallSeconds, from: FallDegrees);
        turning.ScaleTo(OnEdge, TurnAwaySeconds, new(Ease.InQuad, Delay: CoveredSeconds - TurnAwaySeconds));
        await Frames.Delay(Clock.Real, CoveredSeconds, ct);
        // Ends what is left of the fall and the turn away, which would otherwise pull against the
        // turn back.
        Tween.CancelAll(turning);
        (turning.LocalPosition, turning.LocalAngle) = (Vector2.Zero, 0); // one long frame can end the wait before the fall
        turning.ScaleTo(Vector2.One, TurnBackSeconds, new(Ease.OutBack), OnEdge);
        // Swaps back for face while the card is still on its edge, at the start of the turn back.
        RevealInstant();
        SoundManager.PlayInterface(SoundOf(Prize.Rank));
    }

    // The peaks are relative to the card at rest, which is itself larger at the top ranks.
    private void Leap(Rank rank)
    {
        // Rank S sinks back as soon as it peaks, and is at rest after 0.18 + 0.18 = 0.36 seconds.
        // Higher ranks peak at 0.18, hold until 0.35 and rest at 0.35 + 0.55 = 0.9.
        var (peak, holdsUntil, settles) = rank switch
        {
            Rank.S => (1.2f, LeapSeconds, LeapSeconds),
            Rank.SS => (1.3f, SettleAfterSeconds, SettleSeconds),
            _ => (1.42f, SettleAfterSeconds, SettleSeconds),
        };
        leaping.ScaleTo(peak, LeapSeconds, new(Ease.OutBack));
        // The delay is never shorter than LeapSeconds, so the way back starts only when the way up
        // is over.
        leaping.ScaleTo(1, settles, new(Ease.InOutSine, Delay: holdsUntil));
    }
}
