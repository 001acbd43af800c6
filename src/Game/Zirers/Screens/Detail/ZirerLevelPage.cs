/*
 * Draws the companion's item and skills, and below them one of two panels: skill notes for lower
 * ranks, awakening steps for SSS. Redraw takes all of it from the current selection and player
 * data. Awaken changes that data, redraws the popup and then plays the outcome over the card's
 * figure.
 */
using Engine;

namespace Game.Screens;

/// <summary>A companion's copies and skills and, at rank SSS, its awakening.</summary>
public sealed class ZirerLevelPage : ZirerPage
{
    private const float NotReachedAlpha = 0.5f;

    [Wired]
    private ZirerItem item = null!;

    [Wired]
    private ZirerSkillRow skills = null!;

    [Wired]
    private SceneObject lowRankPanel = null!;

    [Wired]
    private Label[] noteTitle = null!,
        noteText = null!;

    [Wired]
    private SceneObject awakeningPanel = null!;

    [Wired]
    private Panel[] stepGround = null!;

    [Wired]
    private Image[] stepStar = null!;

    [Wired]
    private Label[] stepLevel = null!,
        stepEffect = null!;

    [Wired]
    private StatRow bonus = null!;

    [Wired]
    private PushButton awakenButton = null!;

    [Wired]
    private ZirerOutcome outcome = null!;

    public override void Redraw()
    {
        item.Show(Number);
        skills.Show(Number);
        lowRankPanel.SetActive(!ZirerDatabase.IsSSS(Number));
        awakeningPanel.SetActive(ZirerDatabase.IsSSS(Number));
        // Describe is asked after skills.Show, so that the notes belong to the companion just
        // shown. Each title needs a text at the same index.
        for (var i = 0; i < noteTitle.Length; i++)
            (noteTitle[i].Text, noteText[i].Text) = skills.Describe(i);

        var level = Data.GetZirerAwakeLv(Number);
        foreach (var (i, step) in ZirerAwakeningData.Steps.Index())
        {
            // The level counts the steps reached: at level 2 the steps at index 0 and 1, labelled
            // 1 and 2, are solid with a full star, and the rest are faded. The four step arrays
            // need an element for each entry of Steps.
            var isReached = i < level;
            stepGround[i].Color = Palette.ParchmentLight.Fade(isReached ? 1 : NotReachedAlpha);
            stepStar[i].Sprite = Sprites.Get(isReached ? "icon_star" : "icon_star_empty");
            stepLevel[i].Text = $"{i + 1}";
            stepEffect[i].Text = Describe(step);
        }
        // Sets the bonus of this level beside that of the next; at the top level there is no next
        // one, so the second text is empty.
        bonus.Show(
            Signed(ZirerAwakeningData.EvenBonus(level)),
            ZirerAwakeningData.IsAtMax(Number) ? "" : Signed(ZirerAwakeningData.EvenBonus(level + 1))
        );
        awakenButton.Object.SetActive(!Popup.IsOffer);
        // This only dims the button. A press still reaches Awaken, which then explains the
        // refusal.
        awakenButton.LooksOff = !ZirerAwakeningData.CanAwakenLevelUp(Number);
    }

    public void Awaken()
    {
        // Awaken reports failure without a reason, so the message is chosen afterwards: the top
        // level has its own text, and any other failure shares one.
        if (!ZirerAwakeningData.Awaken(Number))
        {
            Refuses(Texts.Get(ZirerAwakeningData.IsAtMax(Number) ? "AwakeMax" : "AwakeImpossible"));
            return;
        }
        Popup.Redraw();
        SoundManager.PlayInterface("SFX/ZirerEvolution");
        // The level is read after the awakening, so the text names the new one.
        outcome.Celebrate(Texts.Format("AwakenLevel", Data.GetZirerAwakeLv(Number)), Popup.Card.Figure);
    }

    /// <summary>
    /// Takes a fraction: 0.05 is passed on as 5.
    /// </summary>
    private static string Signed(float fraction) => NumberText.SignedPercent(fraction * 100, 1);

    /// <summary>
    /// Lists only the effects that a step really has. The cooldown cut is stored as a positive
    /// number and shown as a negative one: Power 0.2 with CooldownCut 0.1 and zeros elsewhere gives
    /// two entries, for 20 and -10 percent.
    /// </summary>
    private static string Describe(AwakeningStep step)
    {
        (string Name, float Amount)[] effects =
        [
            (Texts.Get("ZirerPower"), step.Power),
            (Texts.Get("AttackSpeed"), step.Speed),
            (Texts.Get("ZirerSkillCooldown"), -step.CooldownCut),
            (GameManager.GetStatName(StatString.ECriticalP), step.CriticalRate),
            (GameManager.GetStatName(StatString.ECriticalD), step.CriticalDamage),
        ];
        return Phrases.List(effects.Where(e => e.Amount != 0).Select(e => $"{e.Name} {Signed(e.Amount)}"));
    }
}
