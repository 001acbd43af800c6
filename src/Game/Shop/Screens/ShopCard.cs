using System.Numerics;
using Engine;

namespace Game.Screens;

/// <summary>The view of an <see cref="Offer"/>.</summary>
public sealed class ShopCard : Component
{
    private const float ItemSize = 56;

    /// <summary>The most that a single item grows to fill its card.</summary>
    private const float MostScale = 1.75f;

    [Wired]
    private OfferCard card = null!;

    [Wired]
    private Image artwork = null!;

    [Wired]
    private RewardRow rewards = null!;

    [Wired]
    private Label info = null!;

    [Wired]
    private Price price = null!;

    [Wired]
    private Countdown timeLeft = null!;

    [Wired]
    private SceneObject tag = null!,
        cover = null!;
    private Offer? offer;

    public override void OnWake()
    {
        base.OnWake();
        card.BuyButton.Clicked.Add(() => offer?.Buy(), this);
    }

    public void Show(Offer shown)
    {
        offer = shown;
        card.Title.Text = shown.Title;
        card.Show(shown.Note, shown.IsSoldOut);
        card.BuyButton.RefuseBecause(shown.IsSoldOut ? Texts.Get("SoldOut") : shown.LockedBecause);
        price.Show(shown.Cost);
        info.Text = shown.LockedBecause == null ? shown.Info : ""; // it would show through behind the condition
        artwork.Show(shown.Picture);
        rewards.Show(shown.Rewards);
        rewards.Object.LocalScale = new Vector2(shown.Rewards.Count == 1 ? ScaleOfSingleItem() : 1);
        tag.SetActive(shown.Tag != "");
        tag.InChildren<Label>()!.Text = shown.Tag;
        cover.SetActive(shown.LockedBecause != null);
        cover.InChildren<Label>()!.Text = shown.LockedBecause ?? "";
        cover.Get<Refusal>()!.Reason = shown.Refusal;
        timeLeft.Object.SetActive(shown.SecondsLeft != null);
        if (shown.SecondsLeft != null)
            timeLeft.Show(shown.SecondsLeft);
    }

    private float ScaleOfSingleItem()
    {
        var room = rewards.Object.Parent!.Get<Box>()!.Size.Y - 2;
        return Math.Clamp(room / ItemSize, 1, MostScale);
    }
}
