using Engine;

namespace Game;

/// <summary>The pictures of companions by their numbers; null outside the table.</summary>
public static class ZirerImageDataSO
{
    private static readonly Color[] ElementColors =
    [
        .. new[] { "#f59a68", "#6fc0e8", "#d9b071", "#86d8ae", "#ffe28a", "#a888dc" }.Select(Color.Parse),
    ];

    /// <summary>Head and shoulders, for cells, rewards and summon results.</summary>
    public static Sprite? GetGachaSprite(int number) => Picture("portrait", number);

    /// <summary>The whole figure, as high as the screen.</summary>
    public static Sprite? GetFullSprite(int number) => Picture("full", number);

    /// <summary>The whole figure for the banner of a summon, where each species shows its highest rank.</summary>
    public static Sprite? GetBannerSprite(int number) =>
        Sprites.Get($"banner_z{ZirerDatabase.GetGroupNumber(number):00}");

    /// <summary>All forms of a species share one skeleton; each is a skin of it.</summary>
    public static SkeletonData? FigureOf(int species) => Skeletons.Get($"z{species:00}");

    public static void Dress(Skeleton figure, int number)
    {
        figure.Skin = $"{(int)ZirerDatabase.GetZirerRank(number) + 1}";
        figure.Data = FigureOf(ZirerDatabase.GetGroupNumber(number));
        figure.SetSkin(figure.Skin); // the data is the same for another rank
    }

    public static Sprite? GetElementSprite(ZirerType element) =>
        Sprites.Get($"ui_zirer_attribute_icon_{(int)element + 1:00}");

    public static Sprite? GetAttackTypeSprite(int number) =>
        Sprites.Get(ZirerDatabase.IsMeleeZirer(number) ? "stat_attack" : "icon_bow");

    public static Sprite? GetNormalAttackSprite(int number)
    {
        var element = ZirerDatabase.GetZirerType(number).ToString().ToLowerInvariant();
        return Sprites.Get($"fx_{element}_{(ZirerDatabase.IsMeleeZirer(number) ? "hit" : "shot")}");
    }

    public static Sprite? GetPassiveSprite(int number) => SpeciesOf(number).PassiveIcon;

    public static Sprite? GetActiveSprite(int number) => SpeciesOf(number).ActiveIcon;

    /// <summary>Pale enough for paper behind a figure.</summary>
    public static Color GetElementColor(ZirerType element) => ElementColors[(int)element];

    private static ZirerSpecies SpeciesOf(int number) =>
        Assets.Get<ZirerDatabaseSO>().Species[ZirerDatabase.GetGroupNumber(number)];

    private static Sprite? Picture(string kind, int number) =>
        number >= 0 && number < ZirerDatabase.ZirerTotalCount
            ? Sprites.Get($"{kind}_z{ZirerDatabase.GetGroupNumber(number):00}_{ZirerDatabase.GetZirerRank(number)}")
            : null;
}
