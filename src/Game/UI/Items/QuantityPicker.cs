using Engine;

namespace Game;

/// <summary>Chooses a number from 1 to a most, with minus, plus and max. Minus and plus repeat while held.</summary>
public sealed class QuantityPicker : Component
{
    [Wired]
    private HoldRepeatButton less = null!,
        more = null!;

    [Wired]
    private Label number = null!;
    private int most = 1;
    private Action<int>? chosen;

    public int Quantity { get; private set; } = 1;

    /// <summary>Shows 1 also when the most is 0: the caller's button then says why it cannot be bought.</summary>
    /// <param name="chosen">Told the quantity now and after every change.</param>
    public void Show(int most, Action<int> chosen, int start = 1)
    {
        this.most = Math.Max(1, most);
        this.chosen = chosen;
        less.Action = () => Choose(Quantity - 1L);
        more.Action = () => Choose(Quantity + 1L);
        Choose(start);
    }

    public void ChooseLeast() => Choose(1);

    public void ChooseMost() => Choose(most);

    private void Choose(long wanted)
    {
        Quantity = (int)Math.Clamp(wanted, 1, most);
        number.Number("{0:,}", Quantity);
        less.Object.Get<Button>()!.Interactable = Quantity > 1;
        more.Object.Get<Button>()!.Interactable = Quantity < most;
        chosen?.Invoke(Quantity);
    }
}
