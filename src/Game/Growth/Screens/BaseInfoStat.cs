/*
 * Shows one stat as a row of name and value, with a button that explains it. Bind must come first,
 * since it fixes the stat that RefreshInfo and the explanation read. RefreshInfo can then run
 * again and again to fetch the recalculated value.
 */
using Engine;

namespace Game.Screens;

/// <summary>The final value of one of the player's stats. A tap explains those that are not obvious.</summary>
public sealed class BaseInfoStat : Component
{
    [Wired(".")]
    private StatRow row = null!;

    [Wired(".")]
    private Button button = null!;

    private StatString stat;

    /// <summary>What the stat does, and how much of it counts; empty for one that needs no words.</summary>
    private string Explanation
    {
        get
        {
            var info = stat switch
            {
                StatString.Dexterity => Texts.Get("DexInfo"),
                StatString.CriticalP => Texts.Get("CritperInfo"),
                StatString.AttackSpeed => Texts.Get("ASPDInfo"),
                StatString.Cooltime => Texts.Get("CoolInfo"),
                StatString.DPenetration => Texts.Get("PenetrationInfo"),
                StatString.EDamage => Texts.Get("ZirerDmgInfo"),
                _ => "",
            };
            // A limit alone is enough to make an explanation; Trim drops the space left over when
            // either half is empty, so that a stat with neither yields "" exactly.
            var limit = StatLimits.Of(stat) is { } most ? Texts.Format("StatLimitInfo", Format(stat, most)) : "";
            return $"{info} {limit}".Trim();
        }
    }

    /// <summary>
    /// Stats kept in points already hold a percentage, while the others are fractions: 0.25 is
    /// multiplied to 25 before it is printed. Limits pass through here too, so they must be in the
    /// same unit as the stat's value.
    /// </summary>
    public static string Format(StatString stat, double value) =>
        stat switch
        {
            StatString.AttackPower or StatString.MaxHp or StatString.Defense => BigNumber.FromDouble(value).ToString(2),
            StatString.DPenetration or StatString.Dexterity => NumberText.Decimal(value, 3),
            _ => NumberText.Percent(stat.IsInPoints() ? value : value * 100, 3),
        };

    public void Bind(StatString shown)
    {
        stat = shown;
        Object.Name = stat.ToString();
        // Decided once here, and read again by RefreshInfo as the sign for the info mark in the
        // name.
        button.Interactable = Explanation != "";
        // The texts are looked up at the click, not at binding.
        button.Clicked.Add(
            () => Object.InParents<CharacterPopup>()!.Explain(GameManager.GetStatName(stat), Explanation),
            this
        );
    }

    public void RefreshInfo()
    {
        row.Name.Text = GameManager.GetStatName(stat) + (button.Interactable ? " <sprite name=\"mark_info\">" : "");
        row.Show(Format(stat, StatManager.Instance.Stats.GetStat(stat).GetFinalValue()));
    }
}
