using Engine;

namespace Game;

/// <summary>Armor gains levels for its material up to its step's cap, and there advances for beyond stones.</summary>
public static class Blacksmith
{
    private const int LevelsWorthABadge = 3;

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    public static bool IsEnhanceState(ArmorPiece piece) => piece.Level < piece.Step.MaxLevel;

    public static bool IsAdvanceState(ArmorPiece piece) => !IsEnhanceState(piece) && piece.NextStep != null;

    public static bool CanAdvance(ArmorPiece piece) => IsAdvanceState(piece) && piece.Step.AdvanceCost.CanPay;

    /// <summary>A piece whose stat is at its limit still helps the set while it is the least advanced.</summary>
    public static bool HasEffect(ArmorPiece piece) =>
        !StatLimits.IsReached(piece.Stat) || (piece.NextStep != null && piece.Step == ArmorPiece.SetStep);

    /// <summary>Asks for the material of three levels, even where the cap is nearer.</summary>
    public static bool CheckCanEnhanceThree(ArmorPiece piece)
    {
        long material = 0;
        for (var ahead = 0; ahead < LevelsWorthABadge; ahead++)
            material += ArmorPiece.GetEnhanceCost(piece.Level + ahead);
        return IsEnhanceState(piece) && Items.Amount(piece.Material) >= material;
    }

    public static bool TryEnhanceOnce(ArmorPiece piece)
    {
        if (!IsEnhanceState(piece) || !piece.EnhanceCost.Pay())
            return false;
        Data.armorEquipLevel[piece.Number].Value++;
        Announce();
        return true;
    }

    public static bool TryAdvance(ArmorPiece piece)
    {
        if (!IsAdvanceState(piece) || !piece.Step.AdvanceCost.Pay())
            return false;
        var next = piece.NextStep!;
        Data.armorEquipTier[piece.Number].Value = next.Tier;
        Data.armorEquipStarForce[piece.Number].Value = next.AdvanceStep;
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.TerritoryNormalChange); // the building's mission
        Announce();
        return true;
    }

    private static void Announce()
    {
        GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.TerritoryArmorChange); // they ask whether a limit is reached
    }
}

/// <summary>
/// Announces the blacksmith when the player's second day begins. Who cannot enter the territory yet finds it there later.
/// </summary>
internal sealed class ForgeNotice : Starter
{
    public override void Begin(SceneObject life) => GlobalEventModule.AddEvent(Every.Day, Queue, life);

    private static void Queue()
    {
        if (DB_PlayerGameData.Ins.tPlayDay.Value == 1 && Unlocks.IsOpen(Feature.Territory))
            PopupManager.Instance.EnqueueSequentialPopup(GameScenePopupIndex.ForgeUnlockPopup, isLasting: true);
    }
}
