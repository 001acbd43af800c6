namespace Game;

// The Zirer: a number is species times five plus form, and the fifth form is the top one.
public sealed partial class DB_PlayerGameData
{
    public DB_PrefInt[]? ZirerSlot(int preset) =>
        preset switch
        {
            1 => zirerSlotA,
            2 => zirerSlotB,
            3 => zirerSlotC,
            4 => zirerSlotD,
            _ => null,
        };

    public bool IsEquipedZirer(int zirerNumber) =>
        ZirerSlot(zirerPreset.Value)?.Any(slot => slot.Value == zirerNumber) ?? false;

    public bool CanReceiveNewZirerReward(int zirerNumber) =>
        IsHaveZirer(zirerNumber) && zirerReward[zirerNumber].Value == 0;

    public int GetZirerCount(int zirerNumber) => zirerEvolution[zirerNumber].Value;

    public bool IsHaveZirer(int zirerNumber) => GetZirerCount(zirerNumber) >= 0;

    public int GetOwnerZirerCount() => zirerEvolution.Count(copies => copies.Value >= 0);

    public bool CheckHasSSSZirer() =>
        Enumerable.Range(0, zirerEvolution.Length).Any(number => IsTopForm(number) && IsHaveZirer(number));

    public int GetZirerAffinityLv(int zirerNumber) => zirerAffinity[SpeciesOf(zirerNumber)].Value;

    public void SetZirerAffinityLv(int zirerNumber) => zirerAffinity[SpeciesOf(zirerNumber)].Value++;

    public void SetAffinityReward(int zirerNumber, int reward) =>
        zirerAffinityReward[SpeciesOf(zirerNumber)][reward].Value = 1;

    public bool IsReceivedAffinityReward(int zirerNumber, int reward) =>
        zirerAffinityReward[SpeciesOf(zirerNumber)][reward].Value == 1;

    public int GetZirerAwakeLv(int zirerNumber) => zirerAwakeLv[SpeciesOf(zirerNumber)].Value;

    public void AwakenLevelUp(int zirerNumber) => zirerAwakeLv[SpeciesOf(zirerNumber)].Value++;

    public bool IsReachedZirerAwakeLv(int zirerNumber) => GetZirerAwakeLv(zirerNumber) >= ZirerWeaponGachaOpenLv;

    public string GetZirerAwakenText(int zirerNumber) =>
        GetZirerAwakeLv(zirerNumber) is < ZirerMaxAwakenLevel and var level ? level.ToString() : "MAX";

    // Weapons: only the top form has one.

    public bool IsZirerWeaponSummonLocked(int zirerNumber) =>
        IsTopForm(zirerNumber) && BitMaskUtil.HasBit(zirerWeaponSummonLock, SpeciesOf(zirerNumber));

    public void SetZirerWeaponSummonLock(int zirerNumber, bool isLock)
    {
        if (!IsTopForm(zirerNumber))
            return;
        if (isLock)
            BitMaskUtil.SetBit(zirerWeaponSummonLock, SpeciesOf(zirerNumber));
        else
            BitMaskUtil.ClearBit(zirerWeaponSummonLock, SpeciesOf(zirerNumber));
    }

    /// <summary>The equipped weapon's number, or -1.</summary>
    public int GetZirerWeaponNum(int zirerNumber) => OfTopForm(zirerWeaponEquip, zirerNumber)?.Value ?? -1;

    public void SetZirerWeaponNum(int zirerNumber, int weaponNumber) =>
        Set(OfTopForm(zirerWeaponEquip, zirerNumber), _ => weaponNumber);

    public int GetZirerWeaponSlotLv(int zirerNumber) => OfTopForm(zirerWeaponSlotLv, zirerNumber)?.Value ?? -1;

    public void LevelUpZirerWeaponSlot(int zirerNumber) =>
        Set(OfTopForm(zirerWeaponSlotLv, zirerNumber), level => Math.Min(level + 1, MaxWeaponSlotLevel));

    public bool IsMaxLevelWeaponSlot(int zirerNumber) => GetZirerWeaponSlotLv(zirerNumber) >= MaxWeaponSlotLevel;

    public int GetZirerWeaponSummonCount(int zirerNumber) =>
        OfTopForm(zirerWeaponSummonCount, zirerNumber)?.Value ?? -1;

    public void PlusZirerWeaponSummonCount(int zirerNumber) =>
        Set(OfTopForm(zirerWeaponSummonCount, zirerNumber), count => count + 1);

    private static int SpeciesOf(int zirerNumber) => zirerNumber / ZirerEvolutionCount;

    private static bool IsTopForm(int zirerNumber) => zirerNumber % ZirerEvolutionCount == ZirerEvolutionCount - 1;

    private static DB_PrefInt? OfTopForm(DB_PrefInt[] cells, int zirerNumber) =>
        IsTopForm(zirerNumber) ? cells[SpeciesOf(zirerNumber)] : null;

    private static void Set(DB_PrefInt? cell, Func<int, int> change) => cell?.Value = change(cell.Value);
}
