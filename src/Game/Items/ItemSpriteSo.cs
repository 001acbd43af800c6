using Engine;
using static Game.Define;
using static Game.Define.MoneyVisualType;

namespace Game;

/// <summary>One row of the item catalogue.</summary>
public sealed class ItemSpriteEntry
{
    public required MoneyVisualType Type { get; init; }
    public required Sprite Picture { get; init; }
    public required Rank Rank { get; init; }

    /// <summary>Of the gear in a box; 0 where they depend on the stage.</summary>
    public int Stars { get; init; }

    [Names("term")]
    public required string Name { get; init; }

    /// <summary>Its {0} is the rank, its {1} the stars; for gear and skills see <see cref="ItemTexts"/>.</summary>
    [Names("term")]
    public required string Info { get; init; }

    /// <summary>Where the item can be obtained.</summary>
    [Names("term")]
    public string[] Sources { get; init; } = [];
}

/// <summary>How every item looks. An index that names no particular item falls back to the row of its kind.</summary>
public static class ItemSpriteSo
{
    /// <summary>A number that is no item gets the row of Null.</summary>
    public static ItemSpriteEntry Entry(MoneyVisualType type)
    {
        var rows = App.Current.Shared<Catalogue>().Rows;
        return rows.GetValueOrDefault(type) ?? rows[Null];
    }

    public static Sprite GetItemSprite(MoneyVisualType type, int index = -1) =>
        Particular(type, index)?.Picture ?? Entry(type).Picture;

    public static Rank GetItemRank(MoneyVisualType type, int index = -1) =>
        Particular(type, index)?.Rank ?? Entry(type).Rank;

    /// <summary>The term of the kind's name.</summary>
    public static string GetItemString(MoneyVisualType type) => Entry(type).Name;

    /// <summary>The rank of the gear boxes that a stage, counted from 0, shows: that of its better drop.</summary>
    public static Rank GetRewardIndex(int stage) => EquipmentDrops.BetterOf(stage)?.Rank ?? Rank.S;

    /// <summary>The bow, castle part, skill, companion, skin, frame or costume that the index names, or null.</summary>
    internal static ParticularItem? Particular(MoneyVisualType type, int index) =>
        type switch
        {
            _ when index < 0 => null,
            >= Short_bow and <= Magic_bow => OfGear(ArrowData.Bow((Weapon_type)(type - Short_bow), index)),
            >= Core and <= Fortress => OfGear(ArrowData.CastlePart((Parts_type)(type - Core), index)),
            >= SkillD and <= SkillSSS when ArrowData.skillArrowItemDatas.ElementAtOrDefault(index) is { } skill => new(
                Sprites.Get(skill.skillImg),
                (Rank)(type - SkillD),
                Texts.Get(skill.NameTerm)
            ),
            PickupZirer or Zirer when index < ZirerDatabase.ZirerTotalCount => new(
                ZirerImageDataSO.GetGachaSprite(index),
                Rank.B + (int)ZirerDatabase.GetZirerRank(index),
                Zirers.ZirerName(index)
            ),
            CastleSkin when CastleSkins.All.ElementAtOrDefault(index) is { } skin => new(
                skin.Icon,
                Entry(type).Rank,
                CastleSkins.Name(index),
                Info: BonusText(skin.Stat, skin.Percent)
            ),
            ProfileFrame when ProfileFrameData.Get(index) is { } frame => new(
                frame.Sprite,
                Entry(type).Rank,
                Texts.Get(frame.NameTermKey),
                Info: Texts.Get(frame.UnlockTermKey)
            ),
            PlayerCostume when Costumes.Table.ElementAtOrDefault(index) is { } costume => new(
                ArcherLook.Portrait(index),
                costume.Rank,
                Texts.Get(costume.Name),
                Info: BonusText(costume.Stat, costume.Percent)
            ),
            _ => null,
        };

    private static ParticularItem? OfGear(Gear? gear) =>
        gear == null ? null : new(Sprites.Get(gear.Picture), gear.Rank, Texts.Get(gear.NameTerm), gear.Stars);

    private static string? BonusText(StatString stat, float percent) =>
        stat == StatString.Null ? null : PercentBonuses.Describe(stat, percent);

    /// <param name="Info">What owning it gives, or how it is obtained, in place of its kind's description.</param>
    internal sealed record ParticularItem(Sprite? Picture, Rank Rank, string Name, int Stars = 0, string? Info = null);

    private sealed class Catalogue
    {
        public Dictionary<MoneyVisualType, ItemSpriteEntry> Rows { get; } =
            Assets.Table<ItemSpriteEntry>().ToDictionary(row => row.Type);
    }
}
