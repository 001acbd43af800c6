/*
 * Lays out gear, skills and companions as grids of tiles, to be looked through at a glance. A
 * sheet is a canvas template with a grid, to which one tile per entry is added. Entries reach
 * Sheet as a function, so the catalogues are read only when the sample runs and the game's data is
 * there. ListFigures builds a similar sheet for the full companion pictures, without grades.
 */
using Engine;
using Game;

namespace Gallery;

/// <summary>Sheets of everything in the catalogues, each with its picture and its name.</summary>
internal sealed class CatalogueSamples : SampleSet
{
    /// <summary>
    /// The gear is cut by position into 0 to 59, 60 to 116 and 117 onwards. As 60 + 57 = 117, no
    /// piece is missing or drawn twice; a changed cut has to be changed in both neighbours. The
    /// sheet names hold only as long as the order of AllGear does.
    /// </summary>
    public override IEnumerable<Sample> Samples =>
        [
            Sheet("short and long bows", () => ArrowData.AllGear.Take(60).Select(Entry)),
            Sheet("magic bows and cores", () => ArrowData.AllGear.Skip(60).Take(57).Select(Entry)),
            Sheet("ramparts and fortresses", () => ArrowData.AllGear.Skip(117).Select(Entry)),
            Sheet(
                "skills",
                () =>
                    ArrowData.skillArrowItemDatas.Select(skill =>
                        (Sprites.Get(skill.skillImg), $"{skill.Rank}", Texts.Get(skill.NameTerm))
                    )
            ),
            Sheet("companions", () => Companions(ZirerImageDataSO.GetGachaSprite)),
            new("situations/catalogue, companions in full", _ => ListFigures()),
        ];

    private static (Sprite?, string, string) Entry(Gear gear) =>
        (Sprites.Get(gear.Picture), $"{gear.Rank}", Texts.Get(gear.NameTerm));

    /// <summary>
    /// Takes one companion per species and moves on one rank with each, so that the ranks all
    /// appear without drawing every combination. If a group had 5 ranks, species 7 would give 7 * 5
    /// + 7 % 5 = 37. The picture is a parameter because the two sheets need different sprites.
    /// </summary>
    private static IEnumerable<(Sprite?, string, string)> Companions(Func<int, Sprite?> picture) =>
        from species in Enumerable.Range(0, DB_PlayerGameData.totalZirerSort)
        let number = species * ZirerDatabase.RanksPerGroup + species % ZirerDatabase.RanksPerGroup
        select (
            picture(number),
            $"{ZirerDatabase.GetZirerRank(number)}",
            $"{Zirers.ZirerName(number)}\n{Zirers.ZirerNick(species)}"
        );

    private static void ListFigures()
    {
        var grid = Templates.Create<Canvas>("FigureSheet").Object.InChildren<Grid>()!.Object;
        foreach (var (picture, _, name) in Companions(ZirerImageDataSO.GetFullSprite))
        {
            var tile = Templates.Create<Label>("FigureTile", grid);
            tile.Text = name;
            tile.Object.InChildren<Image>()!.Sprite = picture;
        }
    }

    private static Sample Sheet(string name, Func<IEnumerable<(Sprite? Picture, string Grade, string Name)>> entries) =>
        new(
            $"situations/catalogue, {name}",
            _ =>
            {
                var grid = Templates.Create<Canvas>("CatalogueSheet").Object.InChildren<Grid>()!.Object;
                foreach (var entry in entries())
                {
                    // Created under the grid, which gives the tile its place.
                    var tile = Templates.Create<Label>("CatalogueTile", grid);
                    tile.Text = entry.Name;
                    var cell = tile.Object.InChildren<ItemCell>()!;
                    (cell.Picture, cell.Grade) = (entry.Picture, entry.Grade);
                }
            }
        );
}
