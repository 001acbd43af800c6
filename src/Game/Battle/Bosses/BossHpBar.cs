/*
 * Shows one boss at a time: SetStatus picks it and fades the bar in, and the late update then
 * reads its combat record each frame until it is dead or gone. The bar then hides and passes to
 * another boss still alive, if there is one. Two start times, one for health and one for the
 * shield, drive the gauges' opening fill.
 */
using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>The health, shield and debuffs of the boss that is being fought, at the top of the screen.</summary>
public sealed class BossHpBar : Singleton<BossHpBar>
{
    private const float FillSeconds = 0.6f;
    private const float ShieldFillSeconds = 0.5f;
    private const float FadeSeconds = 0.25f;

    /// <summary>An elite's rank is 38 wide, that of a boss 60.</summary>
    private const float EliteRankScale = 38 / 60f;

    [Wired]
    private Group bar = null!;

    [Wired]
    private LossGauge health = null!,
        shield = null!;

    [Wired]
    private SceneObject rank = null!;

    [Wired]
    private Image rankIcon = null!;

    [Wired]
    private DebuffIcons debuffs = null!;

    private EnemyRef owner;
    private double shownAt;
    /// <summary>
    /// The last update that saw the owner without a shield; the shield's fill counts from here.
    /// </summary>
    private double unshieldedAt;

    public Enemy? Owner => owner.Body;

    public void SetStatus(Enemy boss)
    {
        owner = new EnemyRef(boss);
        shownAt = Time.Now;
        rankIcon.Sprite = Sprites.Get(
            boss.monsterEntity.monster_Rank switch
            {
                Monster_rank.Chapter => "ui_stage_icon_07",
                Monster_rank.Elite => "ui_stage_icon_08",
                _ => "ui_stage_icon_06",
            }
        );
        rank.LocalScale = new Vector2(boss.monsterEntity.monster_Rank == Monster_rank.Elite ? EliteRankScale : 1);
        health.Show(0, atOnce: true);
        bar.Object.SetActive(true);
        bar.FadeTo(1, FadeSeconds, from: 0);
    }

    /// <summary>Also stops the warning: a weak leader falls before it has blinked to its end.</summary>
    public void Hide()
    {
        owner = default;
        bar.Object.SetActive(false);
        UIManager.Instance.StopBossMark();
    }

    public override void OnLateUpdate()
    {
        base.OnLateUpdate();
        if (!bar.Object.ActiveSelf)
            return;
        if (Owner is not { monsterEntity: { IsDeath: false } entity })
        {
            Hide();
            // Searched after Hide, because Hide after SetStatus would clear the new owner and
            // switch its bar off.
            var next = Monsters.Living.FindLast(static other =>
                other is { isBoss: true, monsterEntity.IsDeath: false }
            );
            if (next != null)
                SetStatus(next);
            return;
        }
        // The opening fill needs full health: 0.3 s after SetStatus the gauge is given 0.5, and
        // from 0.6 s on 1. A wound cuts it short, as the true share is shown instead.
        var isFilling = entity.HealthShare == 1;
        health.Show(isFilling ? Math.Min(1, (float)(Time.Now - shownAt) / FillSeconds) : entity.HealthShare);
        debuffs.Show(entity.statusEffectController.ActiveEffects);
        ShowShield(entity.Stats);
    }

    private void ShowShield(MonsterStats stats)
    {
        shield.Object.SetActive(stats.CurrentShield > 0);
        if (stats.CurrentShield <= 0)
        {
            unshieldedAt = Time.Now;
            return;
        }
        var share = stats.CurrentShield / stats.GetStat(StatString.Barrier).GetFinalValue();
        // Rises by 1 per 0.5 s and is capped by the share: with 0.8 of the shield left, 0.2 s
        // gives 0.4, and from 0.4 s on the share itself is shown, no longer at once.
        var filled = (Time.Now - unshieldedAt) / ShieldFillSeconds;
        shield.Show((float)Math.Min(share, filled), atOnce: filled < share);
    }
}
