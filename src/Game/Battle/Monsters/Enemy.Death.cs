/*
 * Takes an enemy from its last moment to the pool. Dead plays the sound, effect and knockback,
 * while StartDissolve removes the enemy without them; both then set the dissolve's start through
 * BeginDissolve. From there UpdateDeath advances the dissolve by the clock and calls ForceDisable
 * at the end. A dissolveStart of null means that none of this is under way.
 */
using System.Numerics;
using Engine;

namespace Game.Battle;

/// <content>Falling, sliding back, dissolving, and going back to the pool.</content>
public partial class Enemy
{
    private const float DeathDissolveSeconds = 0.5f;
    private const float RemovalDissolveSeconds = 1;

    [Wired]
    private Template deathEffect = null!,
        greatDeathEffect = null!;

    private double knockbackEnd;
    private double? dissolveStart;
    private float dissolveSeconds;

    /// <summary>Removes it without a death, as when the stage is left.</summary>
    public void StartDissolve()
    {
        // True only if a dissolve has already begun. Null compares as false, and a start still in
        // the future, as during the death animation, is replaced by an immediate one.
        if (dissolveStart <= Time.Now)
            return;
        StopEnemy();
        DeleteFromList();
        BeginDissolve(delay: 0, RemovalDissolveSeconds);
    }

    /// <summary>Returns it to the pool at once.</summary>
    public void ForceDisable()
    {
        EndFight();
        ObjectPoolManager.Instance.ReturnObject(Object);
    }

    internal virtual void Dead()
    {
        var rank = monsterEntity.monster_Rank;
        SetActiveCollider(false);
        DeleteFromList();
        // A rank without a sound gets no effect either, whereas diesSilently mutes the sound
        // alone.
        if (DeathSoundOf(rank) is { } sound)
        {
            if (!diesSilently)
                SoundManager.Instance.Play(sound, Define.Sound.BattleEffect);
            if (SettingPopup.IsMonsterDeadEffect)
                SharedEffects.Instance.Play(rank == Monster_rank.Normal ? deathEffect : greatDeathEffect, AimPoint);
        }
        if (rank is Monster_rank.Elite or Monster_rank.Boss)
            Battlefield.Instance.Shakes.ShakeCameraMideum();

        var (distance, speed) = SpawnDataSO.GetKnockbackValue(rank);
        // A speed of 0 means no knockback, and the check avoids dividing by it.
        var knockbackSeconds = speed > 0 ? distance / speed : 0;
        Velocity = new Vector2(speed, 0);
        knockbackEnd = Time.Now + knockbackSeconds;
        // Waits for the knockback and then the length of the animation. With 0.2 and 0.8 seconds
        // the dissolve starts after 1 second and the enemy is gone after 1.5.
        BeginDissolve(knockbackSeconds + Play("dead", loop: false), DeathDissolveSeconds);
    }

    /// <summary>It has died or is being removed. May be called more than once.</summary>
    protected virtual void EndFight() => StopAttack();

    private static string? DeathSoundOf(Monster_rank rank) =>
        rank switch
        {
            Monster_rank.Normal => "SFX/MonsterDeath",
            Monster_rank.Elite => "SFX/EliteDeath",
            Monster_rank.Boss or Monster_rank.Chapter => "SFX/BossDeath",
            _ => null,
        };

    protected void BeginDissolve(float delay, float seconds)
    {
        // Runs here and again in ForceDisable, so overrides of EndFight must bear a second call.
        EndFight();
        dissolveStart = Time.Now + delay;
        dissolveSeconds = seconds;
        healthBar.Object.SetActive(false);
        aura.Stop();
    }

    private void ResetDeath()
    {
        // Switches UpdateDeath off and makes figure and shadow whole again, since a pooled enemy
        // is used more than once.
        dissolveStart = null;
        ShowDissolved(0);
    }

    private void UpdateDeath()
    {
        if (dissolveStart is not { } start)
            return;
        // Ends the slide, which may stop well before the dissolve starts.
        if (Time.Now >= knockbackEnd)
            Velocity = Vector2.Zero;
        var share = (float)(Time.Now - start) / dissolveSeconds;
        // Before the start the share is negative, and the lower bound then keeps the present
        // value. It also means that the figure never becomes more solid again on the way.
        ShowDissolved(Math.Clamp(share, Figure.Dissolve, 1));
        if (share >= 1)
            ForceDisable();
    }

    internal void ShowDissolved(float share)
    {
        Figure.Dissolve = share;
        // The shadow fades as the figure goes: at a share of 0.25 it keeps three quarters of
        // ShadowAlpha.
        shadow.Color = shadow.Color with { A = ShadowAlpha * (1 - share) };
    }
}
