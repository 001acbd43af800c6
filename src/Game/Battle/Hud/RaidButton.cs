using Engine;

namespace Game.Battle;

/// <summary>Makes a part of the raid boss the archer's target. It pulses while that part ought to be chosen.</summary>
public sealed class RaidButton : Component
{
    [Wired]
    private Image picture = null!;

    [Wired]
    private SceneObject chosen = null!,
        highlight = null!;
    private RaidMonsterBone? bone;

    public void InitBone(RaidMonsterBone part)
    {
        bone = part;
        picture.Sprite = part.Battle.Monster.SpriteOf(part.BoneType.ToString().ToLowerInvariant());
    }

    public void Choose() => TouchManager.Instance.SetTarget(bone!);

    public override void OnLateUpdate()
    {
        base.OnLateUpdate();
        chosen.SetActive(TouchManager.Instance.TargetMonster == bone);
        highlight.SetActive(bone is { IsExposed: true } && !chosen.ActiveSelf);
    }
}
