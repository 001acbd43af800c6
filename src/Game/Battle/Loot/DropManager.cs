using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>Pays kills and first clears, and shows what they brought.</summary>
public sealed class DropManager : Singleton<DropManager>
{
    private const float ClearRewardDelaySeconds = 0.5f;
    private const float ClearRewardIntervalSeconds = 0.15f;

    private readonly List<Reward> dropped = [];
    private readonly Template dropIcon = Templates.Find("effects/DropIcon")!;
    private float killBonus;

    /// <summary>Raised for every item that a kill has dropped.</summary>
    public Signal<Reward> Dropped { get; } = new();

    /// <summary>A fraction more gold and experience for the kill that is being paid.</summary>
    public void SetTempDropPercent(float bonus) => killBonus += bonus;

    /// <summary>Pays a kill in the stages, and in those special battles that do not pay by their result alone.</summary>
    public void SelectItem(Enemy enemy)
    {
        var bonus = killBonus;
        killBonus = 0;
        if (StageManager.Instance.Special is { PaysKills: false })
            return;
        dropped.Clear();
        KillDrops.Roll(enemy.monsterEntity.monster_Rank, enemy.monsterEntity.monster_Type, bonus, dropped);
        foreach (var drop in dropped)
        {
            ThrowIcon(drop.Type, enemy);
            Dropped.Raise(drop);
        }
    }

    /// <summary>Only a picture, and only if the player wants them.</summary>
    public void ThrowIcon(MoneyVisualType item, Enemy from)
    {
        if (SettingPopup.IsOnDropItemEffect)
            SharedEffects.Instance.Play(dropIcon, from.AimPoint, ItemSpriteSo.GetItemSprite(item));
    }

    /// <summary>
    /// Call it once the player stands on the next stage. It pays at once, so that closing the game loses nothing, and
    /// shows the rewards when the chest has opened.
    /// </summary>
    public void StageClearDropItem(Vector2 chest)
    {
        var rewards = StageClearRewards.Of(DB_PlayerGameData.Ins.clearStage.Value, Stages.Now);
        Rewards.Pay(rewards, DiaGainSource.Stage);
        Run(async ct =>
        {
            await Frames.Delay(Clock.Game, ClearRewardDelaySeconds, ct);
            BaseSimpleToastManager.Instance.ShowGains(rewards);
            foreach (var reward in rewards)
            {
                Throw(reward, chest);
                await Frames.Delay(Clock.Game, ClearRewardIntervalSeconds, ct);
            }
        });
    }

    private static void Throw(Reward reward, Vector2 from)
    {
        var icons = reward.Type switch
        {
            MoneyVisualType.Gold or MoneyVisualType.Exp => 20,
            MoneyVisualType.EnchantStone => 7,
            MoneyVisualType.SpiritStone or MoneyVisualType.Part => 3,
            MoneyVisualType.Diamond => reward.Amount < 100 ? 10 : 100,
            _ => 5,
        };
        UIVfxManager.Instance.Play(reward.Type, icons, Scenes.Find<World>()!, from);
    }
}
