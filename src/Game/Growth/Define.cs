namespace Game;

public static partial class Define
{
    /// <summary>The stat trees, in the order of their saved lists.</summary>
    public enum StatPerkType
    {
        Marksmanship,
        Focus,
        Command,
        Recon,
        Null,
    }
}
