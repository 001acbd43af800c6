/*
 * Releases goblins wave by wave, each wave closed by a golden one with double health, and counts
 * the catches that decide the reward. Fight sends the next wave only when the field is empty,
 * while CountKill sorts each kill into ordinary or golden, refreshes the panel and extends the
 * timer. The total starts from the waves cleared before, and Settle turns it into the result.
 */
using Engine;

namespace Game.Battle;

/// <summary>The castle chases waves of goblins, and every catch adds a second to the clock.</summary>
public sealed class BountyBattle() : DungeonBattle(Dungeons.Bounty, floor: 0)
{
    private const float SecondsPerKill = 1;
    private const int GoldenHealthFactor = 2;
    private const int GoldIcons = 15;
    private const int DiamondIcons = 12;

    /// <summary>
    /// Read once when the battle is made, so the base of Kills stays put even if the stored wave
    /// changes.
    /// </summary>
    private readonly int firstWave = Dungeons.Bounty.ClearWave;
    private BountyCatch caught;
    /// <summary>
    /// The golden goblin now on the field; null before the first one and after each is caught.
    /// </summary>
    private Enemy? golden;

    public override float? Seconds => Table.Seconds;
    public override bool IsLostToClock => false;

    private static FloorTable Table => Dungeons.Bounty.Table;

    private static bool IsGuided => QuestManager.Instance.IsUnfinished(Tutorial.ClearBounty);

    /// <summary>
    /// Waves cleared earlier count as fully caught. With firstWave 3, 10 ordinary goblins per wave,
    /// and 4 ordinary and 1 golden caught now, the total is 34 and 4.
    /// </summary>
    private BountyCatch Kills =>
        new(firstWave * BountyDungeon.OrdinaryPerWave + caught.Ordinary, firstWave + caught.Golden);

    /// <summary>
    /// The panel does not start at zero when earlier waves have been cleared.
    /// </summary>
    public override void Prepare() => ShowKills();

    /// <summary>The chase is on while the field is still fading in.</summary>
    public override Task Arrive(CancellationToken ct)
    {
        Battlefield.Instance.castle.StartMoveFromX(Entrance.StartX, moveCamera: true);
        StageFadeController.Instance.FadeIn(ct).Forget();
        return Task.CompletedTask;
    }

    public override async Task<BattleEnd> Fight(CancellationToken ct)
    {
        DungeonUI.Instance.StartDungeonTimer();
        // The guided first hunt is for a single golden goblin.
        var (endWave, ordinary) = IsGuided ? (firstWave + 1, 0) : (Table.Floors, BountyDungeon.OrdinaryPerWave);
        // The wave number is also the row for health and monster. A guided hunt runs one wave
        // without ordinary goblins; otherwise, if firstWave has reached Table.Floors, the loop is
        // skipped and the battle is won at once.
        for (var wave = firstWave; wave < endWave; wave++)
        {
            var health = Table.StatsOf(wave).Hp;
            var start = Time.Now;
            for (var i = 1; i <= ordinary; i++)
            {
                // Times are counted from the start of the wave, not from the last release, so late
                // frames do not add up: at 0.5 seconds the goblins are due at 0.5, 1 and 1.5.
                await Frames.Until(Clock.Game, start + i * Table.SpawnSeconds, ct);
                Release(Table.MonsterOf(wave), health);
            }
            // Follows the last ordinary goblin without a wait, and must be stored before it can be
            // killed, since CountKill knows it only by this reference.
            golden = Release(Table.Bosses[0], health * GoldenHealthFactor);
            await SpawnManager.FieldCleared(ct);
        }
        return BattleEnd.Won;
    }

    public override void CountKill(Enemy enemy)
    {
        FlyToPanel(MoneyVisualType.Gold, GoldIcons, enemy);
        if (enemy == golden)
        {
            golden = null; // the pool hands the same object out again
            caught = caught with { Golden = caught.Golden + 1 };
            FlyToPanel(MoneyVisualType.Diamond, DiamondIcons, enemy);
            SoundManager.Instance.Play("SFX/Gold_Goblin_kill", Define.Sound.BattleEffect);
        }
        else
        {
            caught = caught with { Ordinary = caught.Ordinary + 1 };
        }
        ShowKills();
        DungeonUI.Instance.AddDungeonTime(SecondsPerKill);
    }

    /// <summary>
    /// The way the battle ended plays no part; the result comes from the catches alone.
    /// </summary>
    protected override DungeonResult? Settle(BattleEnd end) => Dungeons.Bounty.Finish(Kills);

    private static Enemy Release(MonsterEntry entry, double health)
    {
        // Only health is passed on; the other two stats are 0, as a goblin does not attack.
        var goblin = Place(entry, Monster_rank.Normal, new MonsterStatData(0, 0, health), SpawnPlaces.Random());
        goblin.monsterEntity.controlImmun = true;
        goblin.StartAttack();
        return goblin;
    }

    private static void FlyToPanel(MoneyVisualType item, int icons, Enemy from) =>
        UIVfxManager.Instance.Play(item, icons, from.Object.Space!, from.AimPoint);

    private void ShowKills() =>
        DungeonUI.Instance.Bounty.Show(Kills.Sum, BountyDungeon.GoldFor(Kills), BountyDungeon.DiamondsFor(Kills));
}
