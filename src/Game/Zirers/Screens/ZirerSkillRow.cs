/*
 * Shows the attack, passive and skill icons of one companion and explains a chosen one in a
 * bubble. Show stores the companion's number and must run first, since Describe, Explain and the
 * icons all work from it. Index 0 is the normal attack, 1 the passive and 2 the skill, in the
 * ring, the terms and the texts alike.
 */
using Engine;
using Game.Battle;

namespace Game.Screens;

/// <summary>A companion's attack, passive and skill. A click explains one in the popup's bubble.</summary>
public sealed class ZirerSkillRow : Component
{
    private static readonly string[] KindTerms = ["ZirerNormalAttack", "Passive", "Active"];

    [Wired]
    private SceneObject[] ring = null!;

    [Wired]
    private StatusInfoPanel bubble = null!;

    [Wired]
    private Box bubblePlace = null!;

    private int number;

    /// <summary>
    /// Below rank S the passive keeps its text but gains an extra line, and its icon is the lock.
    /// </summary>
    private bool HasOwnPassive => ZirerDatabase.GetZirerRank(number) >= ZirerRank.S;

    public void Show(int shown)
    {
        number = shown;
        foreach (var (index, each) in ring.Index())
            each.Find("icon")!.Get<Image>()!.Sprite = IconOf(index);
    }

    public (string Name, string Text) Describe(int index) =>
        index switch
        {
            0 => (Texts.Get(KindTerms[0]), Zirers.GetNormalAtkDescription(number)),
            1 => (
                ZirerSkillTexts.PassiveName(number),
                ZirerSkillTexts.PassiveDescription(number) + (HasOwnPassive ? "" : $"\n{Texts.Get("ZirerPassiveInfo")}")
            ),
            _ => (
                ZirerDatabase.IsSSS(number) ? ZirerSkillTexts.ActiveName(number) : Texts.Get(KindTerms[2]),
                ZirerSkillTexts.ActiveDescription(number)
            ),
        };

    /// <summary>
    /// Index must lie within KindTerms: Describe takes any higher index for the skill, but the
    /// lookup of the kind would throw.
    /// </summary>
    public void Explain(int index)
    {
        var (name, text) = Describe(index);
        var kind = index == 0 ? "" : $"{Texts.Get(KindTerms[index])} · "; // an attack's name says it already
        bubble.Open(
            bubblePlace,
            $"<sprite name=\"{IconOf(index)?.Name}\"> {name}",
            $"<color=#b9c6d8>{kind}{Zirers.AttackTypeName(number)}</color>\n{text}"
        );
    }

    /// <summary>
    /// A failed rank check falls through to the lock, so rank SS shows its passive but a locked
    /// skill.
    /// </summary>
    private Sprite? IconOf(int index) =>
        index switch
        {
            0 => ZirerImageDataSO.GetNormalAttackSprite(number),
            1 when HasOwnPassive => ZirerImageDataSO.GetPassiveSprite(number),
            2 when ZirerDatabase.IsSSS(number) => ZirerImageDataSO.GetActiveSprite(number),
            _ => Sprites.Get("lock"),
        };
}
