using Engine;

namespace Game;

/// <summary>How a costume is obtained.</summary>
public enum CostumeType
{
    Job,
    Buy,
    Event,

    /// <summary>Nobody can get it yet.</summary>
    Developing,
}

/// <summary>One costume; its number is its row. The first ones are the clothes of the job tiers.</summary>
public sealed class CostumeInfo
{
    [Names("term")]
    public required string Name { get; init; }
    public required CostumeType Type { get; init; }
    public required Rank Rank { get; init; }

    /// <summary>The bonus for owning it, worn or not.</summary>
    public StatString Stat { get; init; } = StatString.Null;
    public float Percent { get; init; }
}

public static class Costumes
{
    private const int JobClothes = -1;

    public static IReadOnlyList<CostumeInfo> Table => Assets.Table<CostumeInfo>();

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    public static bool IsOwned(int number) => Data.costumeHave[number].Value >= 1;

    /// <summary>Nobody can get it yet, like the clothes of the job above the highest.</summary>
    public static bool IsDeveloping(int number) =>
        !IsOwned(number)
        && (
            Table[number].Type == CostumeType.Developing
            || Table[number].Type == CostumeType.Job && number > DB_PlayerGameData.HighestJobTier
        );

    /// <summary>Without a costume, the archer wears the clothes of the job.</summary>
    public static bool IsWorn(int number) => ArcherLook.Clothes == number;

    /// <summary>The job's clothes cannot be taken off, only changed.</summary>
    public static bool CanTakeOff(int number) => IsWorn(number) && number != Jobs.Tier;

    /// <summary>Puts an owned costume on, or takes the worn one off.</summary>
    public static void EquipSkin(int number)
    {
        if (IsOwned(number))
            Data.costumeNum.Value = IsWorn(number) ? JobClothes : number;
    }
}
