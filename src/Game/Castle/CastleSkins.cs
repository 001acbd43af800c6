using Engine;

namespace Game;

public enum CastleSkinAcquireType
{
    Fortress,
    Premium,
    Event,
}

/// <summary>A skin gives its stat while it is owned, worn or not.</summary>
public sealed class CastleSkinData
{
    [Names("skeleton")]
    public required string Figure { get; init; }
    public required StatString Stat { get; init; }
    public required float Percent { get; init; }
    public required CastleSkinAcquireType AcquireType { get; init; }

    public Sprite? Icon => Sprites.Get($"whole_{Figure}");
}

/// <summary>A skin's number is its row in the table.</summary>
public static class CastleSkins
{
    public static IReadOnlyList<CastleSkinData> All => Assets.Table<CastleSkinData>();
    public static CastleSkinData? Worn => All.ElementAtOrDefault(Data.castleSkin.Value);

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    public static string Name(int skin) => Texts.Get($"CastleSkin{skin}");

    public static bool IsOwned(int skin) => Data.castleSkinHave[skin].Value > 0;

    /// <summary>Wears an owned skin, or takes it off when it is worn.</summary>
    public static void Toggle(int skin)
    {
        if (Data.castleSkin.Value == skin)
            Data.castleSkin.Value = -1;
        else if (IsOwned(skin))
            Data.castleSkin.Value = skin;
    }

    /// <summary>Catches up on the skins of fortress parts that were saved without them.</summary>
    public static void GrantFortressSkins()
    {
        for (var part = 0; part < Data.fortressCount.Length; part++)
        {
            var skin = CastleDatabase.GetFortressNum(part);
            if (Data.fortressCount[part].Value >= 0 && !IsOwned(skin))
                GameManager.GrantItemByType(MoneyVisualType.CastleSkin, 1, skin);
        }
    }
}
