/*
 * Lists the promises that the castle, territory and gear screens make: a row shows a value now and
 * after the next step, and taking the step should raise the stat by that much. Each helper names
 * one source and passes Raises a starting state, the popup with the taps that lead to the row, the
 * step and a way to measure the stat. Raises turns these into a Promise, whose functions run
 * later, against a running game.
 */
using static Game.Define.MoneyVisualType;
using static Game.Define.StatString;
using Popup = Game.Define.GameScenePopupIndex;

namespace Game.Tests.UI;

// What castle, territory and gear add to the archer and the walls.
public sealed partial class PromiseTests
{
    /// <summary>
    /// Paid out in bulk before each promise, so that no step fails for want of them.
    /// </summary>
    private static readonly MoneyVisualType[] Materials = [Part, HeroStone, BeyondStone, EnchantStone];

    /// <summary>
    /// Promises for the castle pieces, walls, observatory stars and gear, and one for each piece of
    /// armor. The string beside a stat is the path of its row within the page.
    /// </summary>
    private static Promise[] CastlePromises =>
        [
            PieceRaises(CastlePiece.Lamp, "lamp/stat0", AttackPower),
            PieceRaises(CastlePiece.Flag, "flag/stat0", MaxHp),
            PieceRaises(CastlePiece.Flag, "flag/stat2", EDamage),
            PieceRaises(CastlePiece.MagicStone, "magicStone/stat0", DPenetration),
            PieceRaises(CastlePiece.MagicStone, "magicStone/stat2", ECriticalP),
            WallRaises(CastleReinforcement.OuterWall, "outerWall"),
            WallRaises(CastleReinforcement.Core, "core"),
            WallRaises(CastleReinforcement.InnerWall, "innerWall"),
            StarRaises(level: 1, "dexterity", Dexterity),
            StarRaises(level: 5, "criticalRate", CriticalP),
            StarRaises(level: 10, "criticalDamage", CriticalD),
            .. ArmorPiece.All.Select(AdvancedArmorRaises),
            EnhancedGearRaises(() => Bows.InHand, "bowsTab", "equipped1", AttackPower),
            EnhancedGearRaises(() => CastleParts.Equipped(Parts_type.Core)!, "partsTab", "equipped2", MaxHp),
        ];

    private static Promise PieceRaises(CastlePiece piece, string row, StatString stat) =>
        Raises(
            $"The castle's {row} raises {stat}",
            () =>
            {
                // The castle is at its top level while the piece starts low, at level 5 and grade
                // 1, which leaves it room to advance.
                Data.castleLevel.Value = CastleDatabase.MaxLevel;
                (piece.LevelCell.Value, piece.GradeCell.Value) = (5, 1);
            },
            new(Popup.CastlePopup),
            ["structureTab"],
            $"structurePage/{row}",
            () => piece.Advance(),
            () => LayersOf(stat)
        );

    private static Promise WallRaises(CastleReinforcement wall, string row) =>
        Raises(
            $"The {row} raises {wall.Stat}",
            () =>
            {
                // All pieces are set to their top level and grade first, not only one, since the
                // wall is advanced on top of a finished structure.
                foreach (var piece in CastlePiece.All)
                    (piece.LevelCell.Value, piece.GradeCell.Value) = (CastlePiece.TopLevel, CastlePiece.TopGrade);
            },
            new(Popup.CastlePopup),
            ["reinforcementTab"],
            $"reinforcementPage/{row}/stat",
            () => wall.Advance(),
            () => LayersOf(wall.Stat)
        );

    private static Promise StarRaises(int level, string row, StatString stat) =>
        Raises(
            $"Star {level} raises {stat}",
            () =>
            {
                Data.observatoryRank.Value = 1;
                // One below the star in question, so that a single LevelUp reaches it: for star 5
                // the level starts at 4.
                Data.observatoryLevel.Value = level - 1;
            },
            new(Popup.TerritoryObservatoryPopup),
            ["starTab"],
            $"starPage/{row}",
            () => Observatory.LevelUp(),
            () => LayersOf(stat)
        );

    private static Promise AdvancedArmorRaises(ArmorPiece piece) =>
        Raises(
            $"An advance of armor {piece.Number} raises {piece.Stat}",
            () =>
            {
                Data.blacksmithRank.Value = 1;
                // At the highest level of its present step, so that what follows is an advance and
                // not another level.
                Data.armorEquipLevel[piece.Number].Value = piece.Step.MaxLevel;
            },
            new(Popup.TerritoryBlacksmithPopup),
            ["armorTab"],
            $"armorPage/piece{piece.Number}/bonus",
            () => Blacksmith.TryAdvance(piece),
            () => LayersOf(piece.Stat)
        );

    /// <summary>
    /// The gear comes as a function because this list can be built before the game has any gear in
    /// hand; it is looked up anew at each use.
    /// </summary>
    private static Promise EnhancedGearRaises(Func<Gear> gear, string tab, string row, StatString stat) =>
        Raises(
            $"Enhanced gear raises {stat}",
            () => gear().Level.Value = 0,
            new(Popup.EquipPopup),
            [tab, "manageButton"],
            $"manage/facts/{row}",
            () => GearEnhancement.Enhance(gear()),
            () => 100 * StatManager.Instance.Stats.GetStat<MainStat>(stat).GearMult
        );

    /// <param name="row">Shows the value now and after the step.</param>
    private static Promise Raises(
        string name,
        Action prepare,
        PopupArgs popup,
        string[] taps,
        string row,
        Action step,
        Func<double> had
    ) =>
        new(
            name,
            game =>
            {
                // The order matters: the state is set and the materials are paid before the event
                // announces changed stats, and the popup opens last, so that its row is read from
                // the finished state. The step itself is left to the next function, which keeps
                // the promised rise apart from the measured one.
                prepare();
                Rewards.Pay([.. Materials.Select(material => new Reward(material, 1e8m))]);
                GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);
                game.Open(popup);
                game.TapEach(taps);
                return ReadRise(game, row);
            },
            _ => step(),
            had
        );

    /// <summary>All layers of a source's kind in the unit of screens: they add up, and only one of them changes.</summary>
    private static double LayersOf(StatString key)
    {
        // A main stat has two shares and a flat part. Shares of 0.2 and 0.1 with a flat 5 give 100
        // * 0.3 + 5 = 35. The sum is no real total, but its change equals the change of the one
        // layer that moved. Penetration and dexterity are taken as they stand, other stats in
        // percent.
        var stat = StatManager.Instance.Stats.GetStat(key);
        return stat is MainStat main ? 100 * (main.UpgradesMult + main.MultModifier) + main.Upgrades
            : key is DPenetration or Dexterity ? stat.Modifier
            : InPercent(key);
    }
}
