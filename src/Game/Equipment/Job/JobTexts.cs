using Engine;

namespace Game;

public static class JobTexts
{
    public static string OpensWith(int jobTier) => Texts.Format("JobUnlockEquip", Jobs.NameOf(jobTier));

    /// <summary>Why something of this job tier is locked; null once the player has the tier.</summary>
    public static string? LockOf(int jobTier) => Jobs.Tier < jobTier ? OpensWith(jobTier) : null;
}
