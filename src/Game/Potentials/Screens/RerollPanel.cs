/*
 * Connects one Reroll at a time to the rows, prices and buttons on screen. Show hands over the
 * Reroll; handlers then change state and call Invalidate, and Redraw derives the whole picture
 * from that state. A press goes through RerollAlarm and AskAndRoll to Roll, which draws once or
 * starts an automatic run, depending on whether the picker has wanted stats. Each finished draw
 * comes back through the Rolled signal to OnRolled, whoever started it.
 */
using Engine;

namespace Game.Screens;

/// <summary>
/// Shows a <see cref="Reroll"/> and drives it: by tap, while held, or by itself until a wanted stat turns up.
/// It asks before a good line is lost.
/// </summary>
public sealed class RerollPanel : RedrawnView
{
    /// <summary>
    /// Indexed by AlarmGrade - Rank.S, which Potentials keeps within 0 to 2, so there must be one
    /// term for each alarm grade.
    /// </summary>
    private static readonly string[] AlarmTerms = ["PotentialSmsg", "PotentialSSmsg", "PotentialSSSmsg"];

    [Wired]
    private SceneObject linesPage = null!;

    [Wired("rows")]
    private SceneObject rowList = null!;

    [Wired("row")]
    private Template rowTemplate = null!;

    [Wired]
    private StatPicker picker = null!;

    [Wired]
    private PushButton alarmButton = null!,
        targetsButton = null!,
        rerollButton = null!;

    /// <summary>
    /// Wired by the same name as rerollButton: this one carries the action, the other the looks.
    /// </summary>
    [Wired("rerollButton")]
    private HoldButton hold = null!;

    [Wired]
    private Price price = null!;

    /// <summary>False for an owner whose lines all have the same stat.</summary>
    [Wired]
    private bool offersTargets = true;

    private readonly List<PotentialRow> rows = [];
    private Reroll? reroll;
    /// <summary>
    /// Set together with reroll in Show, so Redraw may rely on it once reroll is not null.
    /// </summary>
    private Func<int, string>? lockedBecause;
    private Func<int, Sprite?>? lockedBadge;
    private Action? stopWatching;
    private Running auto;

    /// <param name="rowCount">Rows beyond the unlocked lines are shown locked.</param>
    /// <param name="lockedBecause">What such a row says, by its index.</param>
    /// <param name="lockedBadge">The picture beside those words.</param>
    public void Show(
        Reroll shown,
        int rowCount,
        Func<int, string> lockedBecause,
        Func<int, Sprite?>? lockedBadge = null
    )
    {
        // A run keeps the Reroll it was started with, and would go on paying for the previous
        // owner.
        auto.Stop();
        // Without this, rolls of the former Reroll would still reach OnRolled, and showing the
        // same one again would add a second handler.
        reroll?.Rolled.Remove(OnRolled);
        reroll = shown;
        this.lockedBecause = lockedBecause;
        this.lockedBadge = lockedBadge;
        reroll.Rolled.Add(OnRolled, this);
        // Rows are only added, and surplus ones hidden: after four rows, a call with two hides the
        // last two.
        while (rows.Count < rowCount)
            AddRow(rows.Count);
        for (var i = 0; i < rows.Count; i++)
            rows[i].Object.SetActive(i < rowCount);
        WatchCurrency();
        Invalidate();
    }

    public override void OnEnable()
    {
        base.OnEnable();
        hold.Action = RerollAlarm;
        targetsButton.Object.SetActive(offersTargets);
        // OnDisable ended the watch. Before the first Show there is no Reroll, and nothing is
        // watched.
        WatchCurrency();
    }

    public override void OnDisable()
    {
        base.OnDisable();
        stopWatching?.Invoke();
    }

    public void ChangeAlarmGrade()
    {
        Potentials.ChangeAlarmGrade();
        Invalidate();
    }

    public void OpenTargets()
    {
        // Otherwise the run would keep paying while the picker covers the lines.
        auto.Stop();
        ShowPicker(true);
    }

    public void CloseTargets() => ShowPicker(false);

    protected override void StartAnew() => CloseTargets();

    protected override void Redraw()
    {
        if (reroll is not { } shown)
            return;
        // Show keeps the active rows at the front, so the first hidden one ends the loop.
        for (var i = 0; i < rows.Count && rows[i].Object.ActiveSelf; i++)
        {
            var isUnlocked = i < shown.Unlocked;
            var line = isUnlocked && shown.Lines[i].IsRolled() ? shown.Lines[i] : null;
            if (isUnlocked)
                rows[i].Show(line, $"{Texts.Get("Potential")} {i + 1}", isUnlocked);
            else
                rows[i].Show(null, lockedBecause!(i), isUnlocked, lockedBadge?.Invoke(i));
        }
        alarmButton.Image!.Sprite = Potentials.AlarmGrade.Icon();

        var wanted = picker.Wanted.Count;
        targetsButton.Kind = wanted > 0 ? ButtonKind.Teal : ButtonKind.Slate;
        targetsButton.Words.Text =
            wanted > 0 ? Texts.Format("PotentialSelectCount", wanted) : Texts.Get("PotentialAuto");

        rerollButton.Kind = auto.IsRunning ? ButtonKind.Red : ButtonKind.Gold;
        rerollButton.Words.Text = Texts.Get(
            auto.IsRunning ? "PotentialStop"
            : wanted > 0 ? "PotentialAuto"
            : "PotentialReroll"
        );
        // The order matters: with no unlocked lines HasFreeLine is false too, so that case must
        // come before the message that all are locked. Once a free line exists, only the price can
        // be the obstacle.
        rerollButton.RefuseBecause(
            shown.CanRoll ? null
            : !shown.IsOwned ? Texts.Get("NotOwned")
            : shown.Unlocked == 0 ? lockedBecause!(0)
            : shown.HasFreeLine ? shown.Cost.Shortage
            : Texts.Get("PotentialAllLocked")
        );
        rerollButton.HasBadge = shown.FillsEmptyLine;
        // With every line locked no roll is possible, so a dash replaces the price; three locks
        // would otherwise show 10 << 3 = 80 dice by the default price.
        if (shown.HasFreeLine)
            price.Show(shown.Cost);
        else
            price.Show(ItemSpriteSo.GetItemSprite(shown.Cost.Type), "-");
    }

    private void ShowPicker(bool isShown)
    {
        picker.Object.SetActive(isShown);
        linesPage.SetActive(!isShown);
        Invalidate();
    }

    private void AddRow(int index)
    {
        var row = rowTemplate.Create<PotentialRow>(rowList);
        row.Object.Name = $"line{index}";
        // The captured index stays right because rows are never removed or reordered.
        row.LockButton.Clicked.Add(() => ChangeLock(index), this);
        rows.Add(row);
    }

    private void WatchCurrency()
    {
        // Ends the former watch first, or each call would leave one more behind.
        stopWatching?.Invoke();
        stopWatching = reroll == null ? null : Items.Watch(reroll.Cost.Type, Invalidate, this);
    }

    private void ChangeLock(int index)
    {
        Input.IgnoreSecondPress(); // that of a double click would undo the first
        if (reroll?.Lines.ElementAtOrDefault(index)?.IsLocked() == true)
            auto.Stop(); // the player was not asked about this line
        reroll?.ChangeLock(index);
        Invalidate();
    }

    private void RerollAlarm()
    {
        Invalidate();
        var isAutomatic = picker.Wanted.Count > 0;
        if (isAutomatic)
        {
            Input.IgnoreSecondPress(); // that of a double click would undo the first
            // A continued hold would call this again and stop the run that it has just started.
            hold.StopHold();
        }
        if (auto.IsRunning)
            auto.Stop();
        else if (reroll is { } current)
            AskAndRoll(current, isAutomatic);
    }

    private void AskAndRoll(Reroll current, bool isAutomatic)
    {
        // With one empty line and one unlocked good line, a single roll draws only the empty one
        // and needs no question; an automatic run goes on to the good one, so it asks.
        var atRisk = current.AtRisk(isAutomatic);
        if (atRisk.Count == 0)
        {
            Roll(current, isAutomatic);
            return;
        }
        // Without this, a button still held would ask again while the question is open.
        hold.StopHold();
        string[] message =
        [
            Texts.Get(AlarmTerms[Potentials.AlarmGrade - Rank.S]),
            .. atRisk.Select(Potentials.Describe),
            Texts.Get("PotentialQuestion"),
        ];
        UIPopUp
            .MakePopUp_OK_CANCEL(Texts.Get("Potential"), string.Join('\n', message), () => Roll(current, isAutomatic))
            ?.WarnOfLoss();
    }

    private void Roll(Reroll current, bool isAutomatic)
    {
        if (isAutomatic)
            auto = Run(ct => AutoReroll(current, ct), Until.Inactive);
        else
            current.Once();
    }

    private async Task AutoReroll(Reroll current, CancellationToken ct)
    {
        var hasFoundOne = await current.Until(picker.Wanted, ct);
        Invalidate();
        // The first draw has filled any empty line, so the line just found is itself at risk and
        // the player is asked. Agreeing rolls once and starts no new run.
        if (hasFoundOne && current.CanRoll)
            AskAndRoll(current, isAutomatic: false);
    }

    private void OnRolled()
    {
        Invalidate();
        SoundManager.PlayInterface("SFX/RevealCommon");
        // Pairs row and line by position, without the rows beyond the unlocked lines. Only lines
        // in Drawn flash, so those that were kept stay still.
        foreach (var (row, line) in rows.Zip(reroll!.Lines.Take(reroll.Unlocked)))
        {
            if (reroll.Drawn.Contains(line))
                row.SetRerollEffect();
        }
    }
}
