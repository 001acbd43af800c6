/*
 * Adds gear, companions, skills, skins, frames and costumes to the saved state. The methods check
 * the index, change the count or flag, and then raise the red dots or the stat event that depend
 * on it. Bows and skills show in their level that they were never owned, castle parts in their
 * count. A new fortress leads on to GiveCastleSkin, which shares MarkOwned with costumes.
 */
using Engine;
using static Game.Define;

namespace Game;

/// <summary>Gives the items of which there are many of a kind. An index that does not exist is refused.</summary>
public static class Gives
{
    /// <summary>
    /// Marks a level or count that was never started; 0 already means owned.
    /// </summary>
    private const int NeverOwned = -1;
    private const int TimeAttackSkill = 1;

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    /// <summary>
    /// Count and ownership are separate cells: the level moves from -1 to 0 only when a positive
    /// amount is added, not when the count is set.
    /// </summary>
    public static bool GiveWeapon(Weapon_type kind, int index, int amount, MoneyApplyMode mode = MoneyApplyMode.Add)
    {
        if (ArrowData.Bow(kind, index) is not { } bow)
            return Unknown($"bow {kind} {index}");
        Balance count = bow.Count;
        if (!count.TryApply(amount, mode))
            return false;
        if (mode == MoneyApplyMode.Add && amount > 0 && bow.Level.Value == NeverOwned)
        {
            bow.Level.Value = 0;
            RedDotManager.Instance.ForceEvaluateAll(RedDotType.TerritoryArchivesWeaponChange);
            GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged); // merely owning it raises stats
        }
        RedDotService.Instance.MarkWeaponDirty();
        return true;
    }

    /// <summary>A fortress brings its castle skin with it.</summary>
    public static bool GiveParts(Parts_type kind, int index, int amount, MoneyApplyMode mode = MoneyApplyMode.Add)
    {
        // Resolving the part first guarantees that nothing is written for an index that has none.
        if (ArrowData.CastlePart(kind, index) is not { } part)
            return Unknown($"castle part {kind} {index}");
        Balance count = part.Count;
        // Must be read before TryApply, which overwrites the -1.
        var isNew = count.Value == NeverOwned;
        // Adding to -1 would lose one copy, so the first grant sets the count instead: 3 copies
        // give 3, not 2. An amount of 0, as GivePartCopies passes for a single first copy, gives
        // an owned part without spares.
        if (!count.TryApply(amount, isNew && mode == MoneyApplyMode.Add ? MoneyApplyMode.Set : mode))
            return false;
        if (kind == Parts_type.Fortress && (isNew || count.Value == 0))
            GiveCastleSkin(CastleDatabase.GetFortressNum(index));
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

    public static bool GiveZirer(int number, int amount)
    {
        // Valid numbers run from 0 to one below the total.
        if (number < 0 || number >= ZirerDatabase.ZirerTotalCount)
            return Unknown($"companion {number}");
        Zirers.GiveZirer(number, amount);
        return true;
    }

    /// <summary>Copies beyond what the skill can still use turn into skill pieces.</summary>
    public static bool GiveSkill(Rank rank, int index, int amount)
    {
        if (!Enum.IsDefined(rank) || index is < 0 or >= DB_PlayerGameData.skillCount)
            return Unknown($"skill {index} of rank {rank}");
        // Besides refusing, this keeps Math.Clamp below from throwing, as its upper bound would be
        // under its lower one.
        if (amount < 0)
            return false;
        var level = Data.skillLevel[index];
        var held = Data.SkillCount((int)rank)![index];
        var needed = SkillArrows.GetNowMaxNeedCount(level.Value, rank);
        // Example: 30 needed, 25 held and 8 given keeps 5, and the other 3 become pieces; for a
        // rank of value 2 that is 3 × 30 = 90. If more is held than needed, the clamp keeps 0
        // rather than taking copies away.
        var kept = needed == 0 ? 0 : Math.Clamp(needed - held.Value, 0, amount);
        if (kept < amount)
            Data.skillPiece.Value += (long)(amount - kept) * GetSkillPiece(rank);
        // The skill needs no more copies, so the whole amount has become pieces and its count,
        // level and grade stay untouched.
        if (needed == 0)
            return true;
        held.Value += kept;
        if (level.Value == NeverOwned)
        {
            level.Value = 0;
            RedDotManager.Instance.ForceEvaluateAll(RedDotType.TerritoryArchivesSkillChange);
        }
        // The grade only rises; a copy of a lower rank leaves it alone.
        if (Data.skillGrade[index].Value < (int)rank)
            Data.skillGrade[index].Value = (int)rank;
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.SkillObtain);
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.SkillSlotChange); // it may fill an empty slot
        return true;
    }

    /// <summary>The skill pieces that one surplus copy of a rank is worth.</summary>
    public static int GetSkillPiece(Rank rank) => Enum.IsDefined(rank) ? (int)rank * 10 + 10 : 0;

    /// <summary>
    /// A frame already owned counts as success without being written again.
    /// </summary>
    public static bool GiveProfileFrame(int frameKey) =>
        frameKey <= 0
            ? Unknown($"profile frame {frameKey}")
            : Data.HasProfileFrame(frameKey) || Data.SetProfileFrameOwned(frameKey);

    public static bool GiveCastleSkin(int skinIndex) => MarkOwned(Data.castleSkinHave, skinIndex, "castle skin");

    public static bool GiveCostume(int costumeNumber) => MarkOwned(Data.costumeHave, costumeNumber, "costume");

    internal static bool GiveTimeAttackSkill(decimal amount, MoneyApplyMode mode)
    {
        Balance copies = Data.skill7HaveCount[TimeAttackSkill];
        Balance level = Data.skillLevel[TimeAttackSkill];
        Data.skillGrade[TimeAttackSkill].Value = (int)Rank.SSS;
        if (!copies.TryApply(amount, mode) || !level.TryApply(amount, mode))
            return false;
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.TerritoryArchivesSkillChange);
        return true;
    }

    /// <summary>
    /// Owning is a flag, so giving the same item twice succeeds, but the stat event goes out only
    /// the first time.
    /// </summary>
    private static bool MarkOwned(DB_PrefInt[] owned, int index, string kind)
    {
        if (index < 0 || index >= owned.Length)
            return Unknown($"{kind} {index}, only 0 to {owned.Length - 1}");
        if (owned[index].Value == 0)
        {
            owned[index].Value = 1;
            GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged); // a skin or costume gives its stat by being owned
        }
        return true;
    }

    /// <summary>
    /// The caller passes the words that complete the message, and can return the result directly as
    /// its refusal.
    /// </summary>
    private static bool Unknown(string item)
    {
        Log.Error(nameof(Gives), $"There is no {item}.");
        return false;
    }
}
