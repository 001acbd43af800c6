using Engine;
using static Game.RedDotKey;

namespace Game;

internal sealed class CastleBadges : BadgeSet
{
    public override void Register(RedDotManager badges)
    {
        badges.RegisterCondition(CASTLE_UPGRADE_BUTTON, () => CastleLevels.CanExpand);
        Piece(CastlePiece.Lamp, CASTLE_OBJECT_LAMP);
        Piece(CastlePiece.Flag, CASTLE_OBJECT_FLAG);
        Piece(CastlePiece.MagicStone, CASTLE_OBJECT_MAGICSTONE);
        Wall(CastleReinforcement.OuterWall, CASTLE_REINFORCE_OUTERWALL_ENHANCE, CASTLE_REINFORCE_OUTERWALL_RANKUP);
        Wall(CastleReinforcement.Core, CASTLE_REINFORCE_CORE_ENHANCE, CASTLE_REINFORCE_CORE_RANKUP);
        Wall(CastleReinforcement.InnerWall, CASTLE_REINFORCE_INNERWALL_ENHANCE, CASTLE_REINFORCE_INNERWALL_RANKUP);

        void Piece(CastlePiece piece, RedDotKey key) =>
            badges.RegisterCondition(
                key,
                () => CastlePiece.AreOffered && (piece.SuggestsEnhance || piece.SuggestsRankUp)
            );

        void Wall(CastleReinforcement row, RedDotKey enhance, RedDotKey rankUp)
        {
            badges.RegisterCondition(enhance, () => row.SuggestsEnhance);
            badges.RegisterCondition(rankUp, () => row.SuggestsRankUp);
        }
    }
}

/// <summary>The badges follow the materials, wherever they are gained or spent.</summary>
internal sealed class CastleBadgeStarter : Starter
{
    public override void Begin(SceneObject life)
    {
        Items.Watch(MoneyVisualType.Part, Evaluate, life);
        Items.Watch(MoneyVisualType.CastleStone, Evaluate, life);
    }

    private static void Evaluate() => RedDotManager.Instance.ForceEvaluateAll(RedDotType.CastleChange);
}
