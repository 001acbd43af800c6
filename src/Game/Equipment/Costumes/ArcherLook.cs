using Engine;

namespace Game;

/// <summary>The gender of an archer, by its number in saves and in the server's answers.</summary>
public enum Gender
{
    Unknown = -1,
    Male,
    Female,
}

/// <summary>
/// How the archer looks: by gender, in the worn costume or else the job's clothes, with the equipped bow.
/// </summary>
public static class ArcherLook
{
    public const int RedClothes = 2;

    /// <summary>Unknown until a new player has chosen, who is shown as female meanwhile.</summary>
    public static Gender Gender => (Gender)Data.playerGender.Value;

    public static bool IsMale => Gender == Gender.Male;

    public static int Clothes => Data.costumeNum.Value >= 0 ? Data.costumeNum.Value : Jobs.Tier;

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    /// <param name="clothes">Null for those that the player wears.</param>
    public static void Dress(Skeleton figure, int? clothes = null)
    {
        var (kind, number) = Data.GetWeapon();
        figure.Data = Skeletons.Get(IsMale ? "archer_male" : "archer_female");
        figure.SetSkin($"skin_{clothes ?? Clothes}", GetWeaponName(kind, number));
    }

    public static Sprite? Portrait(int clothes, bool? isMale = null) =>
        Sprites.Get($"profile_{GenderName(isMale)}_{clothes:00}");

    public static Sprite? Illustration(int clothes, bool? isMale = null) =>
        Sprites.Get($"character_{GenderName(isMale)}_full_{clothes:000}");

    public static string GetWeaponName(Weapon_type kind, int number) =>
        kind switch
        {
            Weapon_type.Magic_bow => "magicbow_",
            Weapon_type.Long_bow => "longbow_",
            _ => "shortbow_",
        } + number;

    private static string GenderName(bool? isMale) => isMale ?? IsMale ? "male" : "female";
}
