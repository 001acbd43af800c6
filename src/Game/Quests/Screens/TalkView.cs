using System.Numerics;
using Engine;
using Game.Battle;

namespace Game.Screens;

/// <summary>Shows the <see cref="Talk"/>: a box over the dark game, or a bubble beside the arrow.</summary>
public sealed class TalkView : Component
{
    /// <summary>A click that was meant for what lay here before must not skip a line.</summary>
    private const float DeafSeconds = 0.3f;

    /// <summary>A quest's reward, and what has been won or built, are seen for a moment before the next talk.</summary>
    private const float RewardSeconds = 0.5f;
    private const float FadeSeconds = 0.15f;

    private static readonly Vector2 BubbleRestingPlace = new(20, -110);
    private static readonly Vector2 BubbleRoom = new(424, 200);
    private static readonly Vector2 BubbleDistance = new(0, 160);

    /// <summary>Where a bubble stands furthest to the left on the battle screen: beside the castle.</summary>
    private const float LeftmostInBattle = -150;

    [Wired]
    private SceneObject talk = null!,
        item = null!;

    [Wired]
    private Image itemPicture = null!;

    [Wired]
    private Group large = null!;

    [Wired]
    private TalkBox box = null!;

    [Wired]
    private TalkBubble bubble = null!;

    [Wired]
    private ZirerIllustLoader companion = null!;
    private Dialogue? shown;
    private double listensFrom;
    private double rewardSeenAt;

    // Staged effects come first. A special battle lasts for seconds, and a talk would hide most of it.
    private static bool HasToWait => Guide.IsStaging || StageManager.Instance.sp_Stage_Type != Sp_stage_type.Null;

    public override void OnWake()
    {
        base.OnWake();
        QuestManager.Instance.Claimed.Add(_ => rewardSeenAt = Time.RealNow + RewardSeconds, this);
    }

    public override void OnLateUpdate()
    {
        base.OnLateUpdate();
        var line = HasToWait ? null : Talk.Instance.Line;
        if (line != shown)
            Show(line);
        if (line is { IsSmall: true })
            bubble.Object.Get<Box>()!.Place = BubblePlace(line);
    }

    /// <summary>Beside a bubble, a click on a control presses that too.</summary>
    public void ClickDialogue()
    {
        if (Time.RealNow < listensFrom)
            return;
        var isBesideBubble = bubble.Object.Active && !bubble.Object.Get<Box>()!.Contains(Input.Position);
        var control = isBesideBubble ? Interface.ControlBehind(Object) : null;
        var target = GuidePing.Instance.ShownAt?.Object;
        Talk.Instance.NextDialogue();
        if (control == null)
            return;
        if (control == target)
            GuideMaskController.Instance.Hide(); // the one that follows the talk asks for this very click
        if (!GuideMaskController.Instance.IsAsked)
            Interface.Click(control);
    }

    private void Show(Dialogue? line)
    {
        var isFirst = shown == null;
        shown = line;
        talk.SetActive(line != null);
        large.Object.SetActive(line is { IsSmall: false });
        bubble.Object.SetActive(line is { IsSmall: true });
        GuidePing.Instance.IsSuspended = BaseSimpleToastManager.Instance.IsBesideSpeaker = line is { IsSmall: false };
        if (line == null)
            return;
        if (isFirst)
            Appear(line);
        if (line.IsSmall)
            bubble.Show(line);
        else
            box.Show(line);
        item.SetActive(line.Item != null);
        itemPicture.Show(line.Item);
        companion.Object.SetActive(line.Companion != null);
        if (line.Companion is { } number)
            companion.Load(number);
    }

    private void Appear(Dialogue line)
    {
        var wait = line.IsSmall ? 0 : Math.Max(0, (float)(rewardSeenAt - Time.RealNow));
        listensFrom = Time.RealNow + wait + DeafSeconds;
        large.FadeTo(1, FadeSeconds, new TweenOptions(Delay: wait), from: 0);
    }

    // Above or beneath the target, towards the middle of the screen and clear of the finger.
    private Vector2 BubblePlace(Dialogue line)
    {
        var ping = GuidePing.Instance;
        var place = (line.Beside ?? ping.Target) is { } anchor ? GuideAnchor.Find(anchor) : ping.ShownAt;
        if (place is not { } target)
            return BubbleRestingPlace;
        var screen = talk.Get<Box>()!;
        var at = target.In(screen).Center - screen.Rect.Center;
        var least = PopupManager.IsAnyOpen ? -BubbleRoom : new Vector2(LeftmostInBattle, -BubbleRoom.Y);
        return Vector2.Clamp(at - BubbleDistance * (at.Y > 0 ? 1 : -1), least, BubbleRoom);
    }
}
