using System.Numerics;
using Engine;

namespace Game.Screens;

/// <summary>One point box: a click opens it, holding it previews its contents.</summary>
public sealed class PointBox : Component, IPress
{
    private const float HoldSeconds = 0.15f;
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
    private Running holding;

    public override void OnWake()
    {
        base.OnWake();
        button.Clicked.Add(Open, this);
        doubleButton.Clicked.Add(TakeBonus, this);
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

    void IPress.OnDown(Pointer p) =>
        holding = Run(
            async ct =>
            {
                await Frames.Delay(Clock.Real, HoldSeconds, ct);
                rewardInfo.Object.SetActive(true);
                rewardInfo.Show([.. boxes.Contents(index)]);
                rewardInfo.Object.Position = Object.Position + new Vector2(0, PreviewDistance);
            },
            Until.Inactive
        );

    void IPress.OnUp(Pointer p)
    {
        holding.Stop();
        rewardInfo.Object.SetActive(false);
    }

    private void Open()
    {
        if (boxes.CanOpen(index))
            Rewards.Show(boxes.Open(index));
    }

    private void TakeBonus()
    {
        if (boxes.CanTakeBonus(index))
            boxes.TakeBonus(index, Rewards.Show);
        else
            BaseSimpleToastManager.Instance.SetToast("MissionBonusInOrder");
    }
}
