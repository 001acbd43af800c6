using Engine;
using static Game.Define.MoneyVisualType;

namespace Game;

/// <summary>Copies of a skill, in each of the ranks.</summary>
internal sealed class SkillItems() : ItemKind(SkillD, SkillSSS)
{
    public override bool Give(MoneyVisualType type, int index, int amount) =>
        Gives.GiveSkill((Rank)(type - SkillD), index, amount);

    public override ParticularItem? Find(MoneyVisualType type, int index) =>
        ArrowData.skillArrowItemDatas.ElementAtOrDefault(index) is { } skill
            ? new(Sprites.Get(skill.skillImg), (Rank)(type - SkillD), Texts.Get(skill.NameTerm))
            : null;

    public override int? Draw(MoneyVisualType box) => DB_PlayerGameData.Ins.ssSkillSeed.Int(0, Jobs.SkillsOpen);
}
