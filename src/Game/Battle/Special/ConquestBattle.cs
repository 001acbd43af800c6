/*
 * Stages a siege in which destroying the enemy castle is what wins. Prepare places the castle out
 * of play, Fight brings it into play and starts the waves beside it, and CountKill declares the
 * win when the castle falls. IsWon then stops the waves, lets Fight finish and decides what the
 * outcome popup gets. Castle and defenders draw on the same stats, but only the castle gets the
 * multipliers.
 */
using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>The fight for a node of the conquest map: an enemy castle that sends wave after wave.</summary>
public sealed class ConquestBattle(ConquestSpawnData node) : SpecialBattle
{
    private const float CameraStartX = -7;
    private const float CameraSeconds = 4;
    private const int RosterSlots = 4;

    private readonly ConquestDataSO data = Assets.Get<ConquestDataSO>();
    /// <summary>
    /// Stages count from 1 and this table from 0.
    /// </summary>
    private readonly MonsterStatData stats = Assets.Get<MonsterStatSO>().GetSpecialStatData(node.Stage - 1);
    /// <summary>
    /// Set by Prepare, which must run before Fight and CountKill.
    /// </summary>
    private Enemy castle = null!;

    public override Sp_stage_type Kind => Sp_stage_type.Conquest;
    public override string Title => node.Label;
    public override float? Seconds => 60;
    public override CastleEntrance Entrance => new(StartX: -10, Seconds: 3);
    public override bool CanEnter => !node.IsCleared && !node.IsLocked;

    /// <summary>
    /// The deed is reported only when the stage manager accepts the battle, so a refused entry does
    /// not count for missions.
    /// </summary>
    public static void Start(ConquestSpawnData node) =>
        StageManager.EnterFromFight(() =>
        {
            if (StageManager.Instance.Enter(new ConquestBattle(node)))
                Missions.Report(Deed.EnterConquest);
        });

    public override void Prepare()
    {
        var look = new MonsterEntry
        {
            Figure = node.Site switch
            {
                ConquestSite.Keep => "enemycastle",
                ConquestSite.Mine => "enemycastle_mine",
                ConquestSite.Ruin => "enemycastle_ruin",
                _ => "enemycastle_fort",
            },
            Scale = 1,
            Type = Monster_type.Normal,
            HitSound = "SFX/HitStone",
            Template = data.MonsterCastlePrefab,
        };
        var power = new MonsterPower(
            stats with
            {
                Hp = stats.Hp * data.HpMultiply,
                AtkPower = stats.AtkPower * data.AtkPowerMultiply,
            }
        );
        var place = data.ConquestMonsterCastleSpawnPos;
        castle = SpawnManager.Instance.Place(look, 0, Monster_rank.Chapter, power, place, hasBossBar: true);
        castle.monsterEntity.controlImmun = true;
        // Without its collider and off the list of monsters, the castle stands in view during the
        // arrival but is not yet part of the fight. Fight undoes both steps.
        castle.SetActiveCollider(false);
        castle.DeleteFromList();
    }

    /// <summary>
    /// Both run side by side, and the arrival ends with the slower of them.
    /// </summary>
    public override Task Arrive(CancellationToken ct) =>
        Task.WhenAll(base.Arrive(ct), CameraController.Instance.MoveToTargetSmooth(CameraStartX, 0, CameraSeconds, ct));

    public override async Task<BattleEnd> Fight(CancellationToken ct)
    {
        DungeonUI.Instance.StartDungeonTimer();
        // The castle stands far off, so the archer's range is widened before it becomes a target.
        Battlefield.Instance.player.attack_range = Player.WholeFieldRange;
        castle.AddToList();
        castle.SetActiveCollider(true);
        castle.StartAttack();
        // Not awaited, because the waves have no end of their own: they go on until the win or the
        // cancellation.
        SendWaves(ct).Forget();
        // The win alone is not enough; the wait also lasts until the castle is no longer live,
        // which leaves time for its collapse.
        await Frames.Until(() => IsWon && !castle.IsLive, ct);
        return BattleEnd.Won;
    }

    public override void CountKill(Enemy enemy)
    {
        // Defenders change nothing here, however many fall.
        if (enemy == castle)
            Win();
    }

    public override void End(BattleEnd end) => ShowOutcomeIn(new ConquestPopupArgs(IsWon ? node : null));

    protected override void PayWin() => Conquest.GiveReward(node);

    private async Task SendWaves(CancellationToken ct)
    {
        // The opening defenders come one at a time, with a wait after each, the last included. The
        // first full wave therefore comes FirstSpawnInterval plus WaveSpawnInterval after the last
        // of them.
        for (var i = 0; i < data.FirstSpawnCount && !IsWon; i++)
        {
            SpawnMonster();
            await Frames.Delay(Clock.Game, data.FirstSpawnInterval, ct);
        }
        while (!IsWon)
        {
            await Frames.Delay(Clock.Game, data.WaveSpawnInterval, ct);
            // The win is checked again after the wait, so a castle that fell meanwhile sends
            // nobody.
            for (var i = 0; i < data.SpawnPerWave && !IsWon; i++)
                SpawnMonster();
        }
    }

    // The defenders come from the chapter after that of the node's stage. Their area leans to the other side than the
    // lines across the road.
    private void SpawnMonster()
    {
        var roster = Assets.Get<ChapterMonsterCompositionSO>();
        var chapter = Stages.ChapterOf(node.Stage - 1) + 1;
        var slot = Chance.Int(0, RosterSlots);
        // Each chapter takes up SlotsPerChapter places in a row in the roster, and the draw is
        // among the first four of them, slots 0 to 3.
        var number = roster.NumberOf(chapter * ChapterMonsterCompositionSO.SlotsPerChapter + slot);
        var entry = roster.GetEntryByFlatId(number);
        var offset = data.ConquestSpawnSize * new Vector2(Chance.Float(-0.5f, 0.5f), Chance.Float(-0.5f, 0.5f));
        // The offset reaches half the spawn size to each side, and the area is then sheared: with
        // a slant of 0.5, a monster 2 above the centre moves 1 to the left and one 2 below moves 1
        // to the right.
        var place = data.ConquestSpawnCenter + offset - new Vector2(offset.Y * Battlefield.Slant, 0);
        var power = MonsterFormulas.Typed(stats, Monster_rank.Normal, entry.Type);
        SpawnManager.Instance.Place(entry, number, Monster_rank.Normal, power, place, hasBossBar: false).StartAttack();
    }
}
