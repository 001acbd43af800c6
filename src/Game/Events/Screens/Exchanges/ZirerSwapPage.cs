/*
 * Fills the whole page from ZirerSwap each time it is enabled, and passes a tap on the button back
 * to it.
 */
using Engine;
using Game.Battle;

namespace Game.Screens;

/// <summary>The companion that can be given up, beside those that can be had for it.</summary>
public sealed class ZirerSwapPage : Component
{
    [Wired]
    private ZirerIllustLoader given = null!;

    [Wired]
    private Label givenName = null!,
        condition = null!;

    [Wired]
    private RewardRow choices = null!;

    [Wired]
    private Countdown timeLeft = null!;

    [Wired]
    private PushButton swapButton = null!;

    [Wired]
    private SceneObject doneMark = null!;

    public override void OnEnable()
    {
        base.OnEnable();
        var name = Zirers.ZirerName(ZirerSwap.TerragonZirerNum);
        given.Load(ZirerSwap.TerragonZirerNum);
        givenName.Text = name;
        // These rewards are built only to draw the choices; nothing is granted here.
        choices.Show([.. ZirerChoice.ForTerragon.Numbers.Select(each => new Reward(MoneyVisualType.Zirer, 0, each))]);
        timeLeft.ShowEnd(QVGameSetting.Ins.s_exchange_terragon_end_time);
        doneMark.SetActive(ZirerSwap.IsDone);
        swapButton.Object.SetActive(!ZirerSwap.IsDone);
        // Null means that nothing stands in the way. The same text explains the button and fills
        // the condition line, which is left empty once the swap is done.
        var refusal = ZirerSwap.CanSwap ? null : Texts.Format("SwapNeedsCompanion", name);
        swapButton.RefuseBecause(refusal);
        condition.Show(ZirerSwap.IsDone ? "" : refusal ?? "");
    }

    public void Swap() => ZirerSwap.Offer();
}
