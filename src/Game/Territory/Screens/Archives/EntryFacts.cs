/*
 * Turns the different kinds of book entry into one set of display values, so that BookPage can
 * draw them all alike. Of picks a builder by the entry's type, and each builder looks up its own
 * tables and formats names and bonuses as finished text. Values that a kind does not set keep
 * their defaults: no stars, empty text and empty lists. The facts are a snapshot, so they must be
 * built again after a level or a count changes.
 */
using Engine;

namespace Game.Screens;

/// <summary>How an entry of a book is shown: its cell, its name, and what it gives when owned and registered.</summary>
public sealed record EntryFacts(string Name, Sprite? Picture, string Grade)
{
    public int Stars { get; private init; }

    /// <summary>The corner of its cell: a level or a number of copies.</summary>
    public string Amount { get; private init; } = "";
    public string Description { get; private init; } = "";
    public (string Name, string Value)[] Owned { get; private init; } = [];
    public (string Name, string Value)[] Registered { get; private init; } = [];

    /// <summary>
    /// The last arm casts whatever is left to RelicEntry. A new kind of entry needs its own arm
    /// above it, or the cast throws.
    /// </summary>
    public static EntryFacts Of(BookEntry entry) =>
        entry switch
        {
            GearEntry gear => OfGear(gear.Gear),
            ZirerEntry companion => OfCompanion(companion.Number),
            SkillEntry skill => OfSkill(skill.Index),
            _ => OfRelic(((RelicEntry)entry).Number),
        };

    /// <summary>Penetration is the one bonus of the collection that is no percentage.</summary>
    public static (string Name, string Value) Bonus(StatString stat, float value) =>
        (GameManager.GetStatName(stat), NumberText.Decimal(value) + (stat == StatString.DPenetration ? "" : "%"));

    private static EntryFacts OfGear(Gear gear)
    {
        // A negative level is raised to 0, so such gear shows the bonus it has at level 0.
        var main = Bonus(CollectionBonuses.OwnedStatOf(gear), gear.Owned.At(Math.Max(gear.EffectiveLevel, 0)));
        return new(Texts.Get(gear.NameTerm), Sprites.Get(gear.Picture), gear.GradeName)
        {
            Stars = gear.Stars,
            Owned = gear is WeaponItemData bow ? [main, OwnedAbility(bow)] : [main],
            Registered = [Bonus(CollectionBonuses.RegisteredStatOf(gear), gear.ArchiveBonus)],
        };
    }

    /// <summary>
    /// Without a positive value the ability keeps its row, with a dash instead of a number.
    /// </summary>
    private static (string Name, string Value) OwnedAbility(WeaponItemData bow) =>
        bow.haveSp > 0 ? Bonus(bow.OwnedStat, bow.haveSp) : (GameManager.GetStatName(bow.OwnedStat), "-");

    /// <summary>
    /// Sets no registered bonus; BookPage adds the diamonds that registering gives.
    /// </summary>
    private static EntryFacts OfCompanion(int number) =>
        new(Zirers.ZirerName(number), ZirerImageDataSO.GetGachaSprite(number), $"{ZirerDatabase.GetZirerRank(number)}")
        {
            Owned = [Bonus(ZirerCollection.StatOf(number), ZirerCollection.PercentOf(number))],
        };

    private static EntryFacts OfSkill(int index)
    {
        var skill = ArrowData.skillArrowItemDatas[index];
        // Read with the same index as the skill itself, so both tables must keep the same order.
        var bonus = Assets.Table<SkillCollectionEntry>()[index];
        // A negative level is shown as 0.
        return new(Texts.Get(skill.NameTerm), Sprites.Get(skill.skillImg), $"{SkillArrows.Grade(index)}")
        {
            Amount = $"{Math.Max(SkillArrows.Level(index), 0)}",
            Registered = [(GameManager.GetStatName(bonus.StatType), NumberText.Percent(bonus.Value, 1))],
        };
    }

    private static EntryFacts OfRelic(int number)
    {
        // The first owned row multiplies the effect by the copies: an effect of 2 with 3 of 10
        // copies gives 6, followed by (3/10). The second row shows the effect of a single copy,
        // here 2.
        var (relic, count) = (Relics.Table[number], Relics.Owned(number));
        var unit = relic.IsPercent ? "%" : "";
        return new(Texts.Get(relic.name), relic.picture, $"{relic.rarity}")
        {
            Amount = Relics.IsFull(number) ? Texts.Get("GoldMax") : $"{count}",
            Description = Texts.Get(relic.description),
            Owned =
            [
                (
                    GameManager.GetStatName(relic.Stat),
                    $"{NumberText.Decimal(relic.effectNum * count)}{unit} ({count}/{relic.maxCount})"
                ),
                (Texts.Get("RelicPerCopy"), NumberText.Decimal(relic.effectNum) + unit),
            ],
        };
    }
}
