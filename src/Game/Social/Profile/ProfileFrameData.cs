using Engine;

namespace Game;

/// <summary>A frame around the portrait. The table's order is that of the picker.</summary>
public sealed class ProfileFrameData
{
    public const int NoneKey = 0;

    public required int Id { get; init; }
    public required Sprite Sprite { get; init; }

    [Names("term")]
    public required string NameTermKey { get; init; }

    /// <summary>How it is obtained.</summary>
    [Names("term")]
    public required string UnlockTermKey { get; init; }

    /// <summary>Whether the picker lists it before it is owned.</summary>
    public bool ShowInList { get; init; } = true;

    public bool IsOwned => DB_PlayerGameData.Ins.HasProfileFrame(Id);

    public static IReadOnlyList<ProfileFrameData> Table => Assets.Table<ProfileFrameData>();

    public static ProfileFrameData? Get(int key) => key == NoneKey ? null : Table.FirstOrDefault(row => row.Id == key);
}
