/*
 * Turns the stats of an item into facts, each a name with a value, and spreads them over two
 * groups of rows: for wearing it and for owning it. Show picks the facts by the type of the item,
 * and Fill drops the missing ones and writes the rest. Rate alone depends on the level, so flat
 * and fixed stats carry no next value.
 */
using Engine;

namespace Game.Screens;

/// <summary>The stats of a bow or castle part while it is equipped, and for owning it.</summary>
public sealed class GearFacts : Component
{
    [Wired]
    private StatRow[] equipped = null!,
        owned = null!;

    /// <param name="withNext">Also shows what the next level makes of them.</param>
    public void Show(Gear gear, bool withNext = false)
    {
        // A level below 0 counts as 0. Without withNext, or when the item cannot rise, next equals
        // level, so a Rate row receives the same text twice and not an empty one.
        var level = Math.Max(gear.EffectiveLevel, 0);
        var next = withNext && GearEnhancement.CanRise(gear) ? level + 1 : level;
        if (gear is WeaponItemData bow)
        {
            var name = Texts.Get("AttackAmplify");
            Fill(
                equipped,
                Flat(StatString.AttackPower, bow.equipAtk),
                Rate(name, bow.Equipped),
                Fixed(bow.EquippedStat, bow.equipAbility)
            );
            Fill(owned, Rate(name, bow.Owned), Fixed(bow.OwnedStat, bow.haveSp));
        }
        else if (gear is PartsData part)
        {
            var name = part.Kind == Parts_type.Rampart ? Texts.Get("DefenceAmplify") : Texts.Get("DurabilityAmplify");
            Fill(
                equipped,
                Flat(StatString.MaxHp, part.Durability),
                Flat(StatString.Defense, part.Defense),
                Rate(name, part.Equipped)
            );
            Fill(owned, Rate(name, part.Owned));
        }

        Fact Rate(string name, LevelBonus bonus) =>
            new(name, NumberText.Percent(bonus.At(level)), NumberText.Percent(bonus.At(next)));
    }

    /// <summary>
    /// A stat of 0 gives null, which makes Fill leave out the row, whereas Fixed keeps its row and
    /// shows a dash.
    /// </summary>
    private static Fact? Flat(StatString stat, int amount) =>
        amount == 0 ? null : new(GameManager.GetStatName(stat), NumberText.Full(amount));

    private static Fact Fixed(StatString stat, float percent) =>
        new(GameManager.GetStatName(stat), percent == 0 ? "-" : NumberText.Percent(percent));

    /// <summary>
    /// OfType skips the nulls, so the facts behind them move up: a part without durability starts
    /// with its defense.
    /// </summary>
    private static void Fill(StatRow[] rows, params Fact?[] facts) =>
        rows.ShowEach(
            [.. facts.OfType<Fact>()],
            (row, fact) =>
            {
                row.Name.Text = fact.Name;
                row.Show(fact.Now, fact.Next);
            }
        );

    private sealed record Fact(string Name, string Now, string Next = "");
}
