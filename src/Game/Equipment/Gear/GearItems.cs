using Engine;
using static Game.Define.MoneyVisualType;

namespace Game;

/// <summary>Bows and castle parts.</summary>
internal sealed class GearItems() : ItemKind(Short_bow, Fortress)
{
    public override bool Give(MoneyVisualType type, int index, int amount) =>
        type <= Magic_bow
            ? Gives.GiveWeapon((Weapon_type)(type - Short_bow), index, amount)
            : Gives.GiveParts((Parts_type)(type - Core), index, amount);

    public override ParticularItem? Find(MoneyVisualType type, int index)
    {
        Gear? gear =
            type <= Magic_bow
                ? ArrowData.Bow((Weapon_type)(type - Short_bow), index)
                : ArrowData.CastlePart((Parts_type)(type - Core), index);
        return gear == null ? null : new(Sprites.Get(gear.Picture), gear.Rank, Texts.Get(gear.NameTerm), gear.Stars);
    }
}
