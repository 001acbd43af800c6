/*
 * Offers the castle a rescue by adding TryRevive to its Rescuers, with a cooldown that a stage
 * restart clears.
 */
using Engine;

namespace Game.Battle;

/// <summary>At its second upgrade the castle's guard also saves it from a fatal blow, once in a while.</summary>
internal sealed class ReviveSkill : Starter
{
    private const int Skill = SkillNumber.GuardianWings;
    private const double HealedShare = 0.1;

    private double nextReviveTime;

    public override void Begin(SceneObject life)
    {
        Battlefield.Instance.castle.Entity.Rescuers.Add(TryRevive);
        GlobalEventModule.AddEvent(StageEvent.Restarted, () => nextReviveTime = 0, life);
    }

    private bool TryRevive(PlayerEntity castle)
    {
        // Being equipped is not enough: the skill's buff must be running when the blow falls.
        var isGuarded = SkillSlots.CheckEquipSkill(Skill) && BuffManager.Instance.GetSkillBuff(Skill) != null;
        if (!isGuarded || !SkillLevels.CheckSkillLevel(Skill, 2) || Time.Now < nextReviveTime)
            return false;
        // Set on success alone, so a refused attempt costs no cooldown.
        nextReviveTime = Time.Now + SkillData.Of(Skill).skillInnerCool;
        // With a MaxHp of 5000 this heals 500.
        castle.Heal(castle.Stats.MaxHp * HealedShare);
        castle.ProtectAfterRevive();
        FieldEffect.Play(SkillRecipes.OfSkill(Skill)!.castleEffect, Battlefield.Instance.castle.Object.Position);
        return true;
    }
}
