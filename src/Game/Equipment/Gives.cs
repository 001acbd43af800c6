namespace Game;

/// <summary>Gives gear and skills. An index that does not exist is refused.</summary>
public static class Gives
{
    private const int NeverOwned = -1;

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    public static bool GiveWeapon(Weapon_type kind, int index, int amount)
    {
        if (ArrowData.Bow(kind, index) is not { } bow)
            return ItemKind.Unknown($"bow {kind} {index}");
        Balance count = bow.Count;
        if (!count.TryApply(amount, MoneyApplyMode.Add))
            return false;
        if (amount > 0 && bow.Level.Value == NeverOwned)
        {
            bow.Level.Value = 0;
            RedDotManager.Instance.ForceEvaluateAll(RedDotType.TerritoryArchivesWeaponChange);
            GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged); // merely owning it raises stats
        }
        RedDotService.Instance.MarkWeaponDirty();
        return true;
    }

    /// <summary>A fortress brings its castle skin with it.</summary>
    public static bool GiveParts(Parts_type kind, int index, int amount)
    {
        if (ArrowData.CastlePart(kind, index) is not { } part)
            return ItemKind.Unknown($"castle part {kind} {index}");
        Balance count = part.Count;
        var isNew = count.Value == NeverOwned;
        if (!count.TryApply(amount, isNew ? MoneyApplyMode.Set : MoneyApplyMode.Add))
            return false;
        if (kind == Parts_type.Fortress && (isNew || count.Value == 0))
            GameManager.GrantItemByType(MoneyVisualType.CastleSkin, 1, CastleDatabase.GetFortressNum(index));
        if (isNew)
        {
            RedDotManager.Instance.ForceEvaluateAll(RedDotType.TerritoryArchivesPartsChange);
            GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);
        }
        RedDotService.Instance.MarkPartsDirty();
        return true;
    }

    /// <summary>As summons and drops give it: the first copy is the part itself, and only further ones are spares.</summary>
    public static bool GivePartCopies(Parts_type kind, int index, int copies) =>
        GiveParts(kind, index, ArrowData.CastlePart(kind, index) is { IsOwned: false } ? copies - 1 : copies);

    /// <summary>Copies beyond what the skill can still use turn into skill pieces.</summary>
    public static bool GiveSkill(Rank rank, int index, int amount)
    {
        if (!Enum.IsDefined(rank) || index is < 0 or >= DB_PlayerGameData.skillCount)
            return ItemKind.Unknown($"skill {index} of rank {rank}");
        if (amount < 0)
            return false;
        var level = Data.skillLevel[index];
        var held = Data.SkillCount((int)rank)![index];
        var needed = SkillArrows.GetNowMaxNeedCount(level.Value, rank);
        var kept = needed == 0 ? 0 : Math.Clamp(needed - held.Value, 0, amount);
        if (kept < amount)
            Data.skillPiece.Value += (long)(amount - kept) * GetSkillPiece(rank);
        if (needed == 0)
            return true;
        held.Value += kept;
        if (level.Value == NeverOwned)
        {
            level.Value = 0;
            RedDotManager.Instance.ForceEvaluateAll(RedDotType.TerritoryArchivesSkillChange);
        }
        if (Data.skillGrade[index].Value < (int)rank)
            Data.skillGrade[index].Value = (int)rank;
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.SkillObtain);
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.SkillSlotChange); // it may fill an empty slot
        return true;
    }

    /// <summary>The skill pieces that one surplus copy of a rank is worth.</summary>
    public static int GetSkillPiece(Rank rank) => Enum.IsDefined(rank) ? (int)rank * 10 + 10 : 0;
}
