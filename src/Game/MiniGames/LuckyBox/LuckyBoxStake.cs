namespace Game;

/// <summary>
/// The chips that are taken for a run until it begins. They are saved, so that a game that ends before returns them at
/// the next opening.
/// </summary>
public static class LuckyBoxStake
{
    public static bool IsTaken => Pending.Value > 0;

    private static DB_PrefInt Pending => DB_PlayerGameData.Ins.luckyBoxStake;

    /// <returns>False without enough chips.</returns>
    public static bool Take(int chips)
    {
        if (!new Cost(LuckyBox.Chips, chips).Pay())
            return false;
        Pending.Value = chips;
        SaveFile.WriteAtOnce();
        return true;
    }

    /// <summary>The run begins, and the chips are gone.</summary>
    public static void Spend()
    {
        Pending.Value = 0;
        SaveFile.WriteAtOnce(); // else whoever ends the game at an explosion would get them back
    }

    /// <summary>Gives back what was taken, if anything.</summary>
    public static void Return()
    {
        new Cost(LuckyBox.Chips, Pending.Value).Refund();
        Pending.Value = 0;
    }
}
