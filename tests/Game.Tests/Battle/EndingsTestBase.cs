using System.Numerics;
using Engine;
using Game.Battle;
using Xunit;
using static Game.Tests.Battle.ProtectedBattle;

namespace Game.Tests.Battle;

public enum Ending
{
    Win,
    Clock,
    CastleFalls,
    GiveUp,
    GameClosed,

    /// <summary>The day changes in the fight, which is then won.</summary>
    NewDay,

    /// <summary>The player leaves while the last dead dissolve.</summary>
    WinAndLeave,

    /// <summary>The game is closed in that second.</summary>
    WinAndClose,
}

/// <summary>
/// Plays a special battle to each of its endings; nobody takes harm but what the test deals. Every mode derives a class
/// with its table, and checks what was taken and paid.
/// </summary>
public abstract class EndingsTestBase : IDisposable
{
    private const float LongestBattleSeconds = 140;

    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("endings-");

    protected EndingsTestBase() => Game = Start(Players.Midway);

    protected TestGame Game { get; private set; }
    protected static DB_PlayerGameData Data => DB_PlayerGameData.Ins;
    protected static StageManager Stage => StageManager.Instance;
    private static PlayerEntity Castle => Battlefield.Instance.castle.Entity;

    public void Dispose()
    {
        Game.Dispose();
        folder.Delete(recursive: true);
        GC.SuppressFinalize(this);
    }

    protected static void ChangeDay()
    {
        PeriodicRefresh.UpdateDailyQuest();
        GlobalEventModule.EmitEvent(Every.Day);
    }

    /// <summary>Enters, makes the first kills if asked to, brings about the ending, and expects idle farming.</summary>
    protected void Play(Action enter, Ending ending, bool killsFirst = false)
    {
        var health = StatManager.Instance.Stats.MaxHp;
        enter();
        Game.Until(() => Stage.Special != null && !Stage.IsFading && Monsters.Living.Count > 0, limit: 30);
        Monsters.Living.ForEach(enemy => enemy.monsterEntity.Invincibility = true); // a boss drops it when it is set up
        if (killsFirst)
            KillAll();
        BringAbout(ending);
        Game.Until(() => Stage.Special == null && !Stage.IsFading, LongestBattleSeconds);
        Game.Seconds(1);

        Assert.Equal(Stage_type.Idle, Stage.stageType);
        Assert.Equal(global::Game.Battle.Castle.CastlePosOrigin, Battlefield.Instance.MoveObject.Position);
        Assert.Equal(Vector2.Zero, CameraController.Position);
        Assert.Equal(CameraController.DefaultOrthoSize, CameraController.Instance.MainCamera.HalfHeight);
        Assert.Equal(Player.UsualAttackRange, Battlefield.Instance.player.attack_range);
        Assert.Equal((false, false), (Castle.IsDeath, StatManager.Instance.Stats.IsLimited));
        Assert.True(StatManager.Instance.Stats.MaxHp >= health); // a reward may have raised it
        Assert.NotEmpty(Monsters.Living);
        Assert.All(Monsters.OnField, enemy => Assert.Equal(Monster_rank.Normal, enemy.monsterEntity.monster_Rank));
        Assert.False(Game.Get<Box>("dungeonTimerObj").Object.Active);
    }

    /// <summary>All enemies and the castle fall in one frame, and late shots go on hitting the castle.</summary>
    protected void FallTogether(bool enemyFirst)
    {
        // Nobody saves the castle.
        Castle.Rescuers.Clear();
        for (var place = 0; place < ZirerManager.Instance.Party.Length; place++)
            ZirerParty.Instance.ChangeUnEquipZirer(place);
        if (enemyFirst)
            KillAll();
        DestroyCastle();
        KillAll();
        Game.Until(() =>
        {
            DestroyCastle();
            return Stage.Special == null;
        });
    }

    private void BringAbout(Ending ending)
    {
        switch (ending)
        {
            case Ending.NewDay:
                ChangeDay();
                goto case Ending.Win;
            case Ending.Win:
                while (Stage.Special != null && Time.Now < LongestBattleSeconds)
                {
                    KillAll();
                    Game.Frames();
                }
                break;
            case Ending.WinAndLeave:
                WinAndStay();
                Stage.GiveUp();
                break;
            case Ending.WinAndClose:
                WinAndStay();
                goto case Ending.GameClosed;
            case Ending.CastleFalls:
                Game.Until(() =>
                {
                    DestroyCastle();
                    return Castle.IsDeath;
                });
                Game.Tap("giveupBtn"); // changes nothing any more
                break;
            case Ending.GiveUp:
                Game.Tap("giveupBtn");
                break;
            case Ending.GameClosed:
                Game.Dispose();
                Game = Start(Players.Fresh);
                break;
        }
    }

    private void WinAndStay()
    {
        Game.Until(() =>
        {
            KillAll();
            return Stage.Special!.IsWon;
        });
        Assert.NotEmpty(Monsters.OnField);
    }

    private TestGame Start(Action<AppOptions> player)
    {
        var game = new TestGame(options =>
        {
            player(options);
            options.Device = new FakeDevice { DataFolder = folder.FullName };
        });
        Begin(game);
        return game;
    }
}
