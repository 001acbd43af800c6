using System.Numerics;
using Engine;

namespace Game.Screens;

/// <summary>One point box: a click opens it. Holding it, or a click too early, shows its contents.</summary>
public sealed class PointBox : Component, IPress
{
    private const float HoldSeconds = 0.15f;
    private const float ReadingSeconds = 2.5f;
    private const float OpenedShift = -24;
    private const float PreviewDistance = 26;

    [Wired(".")]
    private Box box = null!;

    [Wired(".")]
    private Button button = null!;

    [Wired]
    private Button doubleButton = null!;

    [Wired]
    private SceneObject rays = null!,
        openedMark = null!,
        shade = null!,
        readyBadge = null!,
        doubleBadge = null!,
        doubledMark = null!;

    [Wired]
    private RewardRow rewardInfo = null!;
    private PointBoxes boxes = null!;
    private int index;
    private Running preview;
    private bool wasHeld;

    public override void OnWake()
    {
        base.OnWake();
        button.Clicked.Add(Open, this);
        doubleButton.Clicked.Add(TakeBonus, this);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        HideContents();
    }

    public void Show(PointBoxes of, int number)
    {
        boxes = of;
        index = number;
        var isOpened = boxes.IsOpened(index);
        box.Place = new Vector2(isOpened ? OpenedShift : 0, 0); // makes room for the bonus button
        rays.SetActive(boxes.CanOpen(index));
        readyBadge.SetActive(boxes.CanOpen(index));
        shade.SetActive(index >= boxes.Reached);
        openedMark.SetActive(isOpened);
        doubleButton.Object.SetActive(isOpened && !boxes.IsBonusTaken(index));
        doubleBadge.SetActive(boxes.CanTakeBonus(index));
        doubledMark.SetActive(boxes.IsBonusTaken(index));
    }

    void IPress.OnDown(Pointer p)
    {
        wasHeld = false;
        preview = Run(ShowWhileHeld, Until.Inactive);
    }

    void IPress.OnUp(Pointer p) => HideContents();

    private async Task ShowWhileHeld(CancellationToken ct)
    {
        await Frames.Delay(Clock.Real, HoldSeconds, ct);
        wasHeld = true;
        ShowContents();
    }

    private async Task ShowForReading(CancellationToken ct)
    {
        ShowContents();
        var end = Time.RealNow + ReadingSeconds;
        await Frames.Until(() => Time.RealNow >= end || Input.Pressed, ct);
        rewardInfo.Object.SetActive(false);
    }

    private void ShowContents()
    {
        rewardInfo.Object.SetActive(true);
        rewardInfo.Show([.. boxes.Contents(index)]);
        rewardInfo.Object.Position = Object.Position + new Vector2(0, PreviewDistance);
    }

    private void HideContents()
    {
        preview.Stop();
        rewardInfo.Object.SetActive(false);
    }

    private void Open()
    {
        if (boxes.CanOpen(index))
            Rewards.Show(boxes.Open(index));
        else if (!wasHeld)
            preview = Run(ShowForReading, Until.Inactive);
    }

    private void TakeBonus()
    {
        if (boxes.CanTakeBonus(index))
            boxes.TakeBonus(index, Rewards.Show);
        else
            Refusal.Show(Texts.Get("MissionBonusInOrder"));
    }
}
