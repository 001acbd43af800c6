using System.Numerics;
using Engine;

namespace Game.Battle.Parade;

/// <summary>What monsters leave behind: coins that fly to their counter, and lines in the log of drops.</summary>
public sealed class Loot : Component
{
    private const double Price = 4.2e8,
        Pause = 1.4;
    private const int Few = 3,
        Many = 30;

    [Wired]
    private Stage field = null!;

    [Wired("field")]
    private Director director = null!;

    [Wired]
    private Goblin treasureGoblin = null!;

    [Wired]
    private DropLog logObj = null!;

    [Wired]
    private Sprite[] drops = null!;
    private double found,
        nextLine;
    private int kind;

    public override void OnWake()
    {
        base.OnWake();
        MainMenu.Instance.Toggled.Add(open => logObj.IsShort = open, this);
        field.Beaten.Add(one => Drop(one.Heart, one == director.Boss), this);
        treasureGoblin.Caught.Add(() => Drop(treasureGoblin.Heart, isGreat: true), this);
    }

    public override void OnStart()
    {
        base.OnStart();
        for (var i = 0; i < drops.Length; i++)
            Note(144 * Math.Pow(10, i * 3.3));
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (found <= 0 || Time.Now < nextLine)
            return;
        Note(found);
        found = 0;
    }

    /// <summary>A claimed reward shows up where drops do.</summary>
    public void Receive(Sprite what, int amount)
    {
        logObj.Add(what, amount);
        if (what == ItemSpriteSo.GetItemSprite(Define.MoneyVisualType.Diamond))
            GameManager.GrantDiamond(amount, DiaGainSource.Tuto);
    }

    private void Drop(Vector2 from, bool isGreat)
    {
        UIVfxManager.Instance.Play(Define.MoneyVisualType.Gold, isGreat ? Many : Few, field.Object.Space!, from);
        found += isGreat ? 40 * Price : Price * Dice.Float(0.5f, 2);
    }

    // The last of the kinds is gold: it comes every other time.
    private void Note(double amount)
    {
        nextLine = Time.Now + Pause;
        kind = (kind + 1) % (drops.Length * 2 - 2);
        var what = kind % 2 == 0 ? kind / 2 : drops.Length - 1;
        logObj.Add(drops[what], what == drops.Length - 1 ? amount : Dice.Int(12, 400));
    }
}
