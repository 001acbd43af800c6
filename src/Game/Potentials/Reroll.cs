using Engine;

namespace Game;

/// <summary>Rerolls the potential of one owner. It keeps nothing of its own: the lines are saved cells.</summary>
/// <param name="unlocked">How many of the lines, from the first on, take part.</param>
public sealed class Reroll(IReadOnlyList<AbilityLine> lines, int unlocked, Ability_type owner)
{
    private const int DiceWithoutLocks = 10;
    private const float AutoIntervalSeconds = 0.2f;

    /// <summary>The most locked lines with which the dice still pay a reroll; negative when they pay none.</summary>
    public static int PayableLocks => Math.ILogB(new Cost(MoneyVisualType.Dice, DiceWithoutLocks).AffordableCount);

    public IReadOnlyList<AbilityLine> Lines => lines;
    public int Unlocked => unlocked;

    /// <summary>The price by the number of locked lines. Usually dice, doubled by each lock.</summary>
    public Func<int, Cost> CostByLocks { get; init; } = locks => new(MoneyVisualType.Dice, DiceWithoutLocks << locks);

    /// <summary>False shows the lines of something that the player does not have.</summary>
    public bool IsOwned { get; init; } = true;

    /// <summary>After every reroll, when the stats are up to date.</summary>
    public Signal Rolled { get; } = new();

    /// <summary>The lines that the latest reroll has drawn.</summary>
    public IReadOnlyList<AbilityLine> Drawn { get; private set; } = [];

    public Cost Cost => CostByLocks(lines.Take(unlocked).Count(Potentials.IsLocked));
    public bool HasFreeLine => FreeLines.Any();
    public bool CanRoll => IsOwned && HasFreeLine && Cost.CanPay;

    /// <summary>Whether a reroll can be paid, and fills an empty line: that is worth a badge.</summary>
    public bool FillsEmptyLine => CanRoll && EmptyLines.Any();

    private IEnumerable<AbilityLine> EmptyLines => lines.Take(unlocked).Where(line => !line.IsRolled());

    private IEnumerable<AbilityLine> FreeLines => lines.Take(unlocked).Where(line => !line.IsLocked());

    /// <summary>What the next reroll draws. While there are empty lines, the others stay as they are.</summary>
    private IEnumerable<AbilityLine> NextLines => EmptyLines.Any() ? EmptyLines : FreeLines;

    public void ChangeLock(int index)
    {
        if (index < unlocked && lines[index] is var line && line.IsRolled())
            line.Lock.Value = line.IsLocked() ? 0 : 1;
    }

    /// <summary>The good lines that would be lost: to the next reroll, or to any of an automatic run.</summary>
    public List<AbilityLine> AtRisk(bool isAutomatic) => [.. (isAutomatic ? FreeLines : NextLines).Where(IsGood)];

    /// <summary>Pays and draws the empty lines, or else every line that is not locked. False changes nothing.</summary>
    public bool Once()
    {
        if (!CanRoll || !Cost.Pay())
            return false;
        Drawn = [.. NextLines];
        foreach (var line in Drawn)
        {
            var (type, grade, value) = AbilityManager.RandomAbility(owner);
            line.Type.Value = (int)type;
            line.Grade.Value = (int)grade;
            line.Value.Value = MathF.Round(value * 100) / 100;
        }
        GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);
        Rolled.Raise();
        return true;
    }

    /// <summary>Rerolls until a good line with a wanted stat is not locked, or no reroll is possible.</summary>
    /// <returns>Whether there is one.</returns>
    public async Task<bool> Until(IReadOnlyCollection<AbilityType> wanted, CancellationToken ct)
    {
        while (Once())
        {
            await Frames.Delay(Clock.Real, AutoIntervalSeconds, ct);
            if (FreeLines.Any(line => IsGood(line) && wanted.Contains((AbilityType)line.Type.Value)))
                return true;
        }
        return false;
    }

    private static bool IsGood(AbilityLine line) => line.Grade.Value >= (int)Potentials.AlarmGrade;
}
