using Engine;

namespace Game;

public static class JobTexts
{
    public static string NameOf(int jobTier) => Texts.Get($"JobName{jobTier}");

    public static string OpensWith(int jobTier) =>
        jobTier > DB_PlayerGameData.HighestJobTier
            ? Texts.Get("Developing")
            : Texts.Format("JobUnlockEquip", NameOf(jobTier));

    /// <summary>Why something of this job tier is locked; null once the player has the tier.</summary>
    public static string? LockOf(int jobTier) =>
        DB_PlayerGameData.Ins.jobTier.Value < jobTier ? OpensWith(jobTier) : null;
}
