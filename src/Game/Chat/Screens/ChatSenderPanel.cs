using Engine;
using Protocol;

namespace Game.Screens;

/// <summary>Offers to block or report the sender of a tapped message.</summary>
public sealed class ChatSenderPanel : Component
{
    [Wired(".")]
    private Box box = null!;

    [Wired]
    private ProfilePortrait senderPortrait = null!;

    [Wired]
    private Label senderName = null!;

    /// <summary>Null while closed.</summary>
    public ChatPacket? Target { get; private set; }

    private ChatPopup Popup => Object.InParents<ChatPopup>()!;

    /// <summary>Opens at the height of the message, as far as the panel's parent has room.</summary>
    public void Open(ChatPacket packet, Box beside)
    {
        Target = packet;
        Object.SetActive(true);
        senderPortrait.Show(packet.ProfileCharKey, (Gender)packet.Gender);
        senderName.Text = packet.NickName;
        var area = Object.Parent!.Get<Box>()!;
        var room = (area.Rect.Height - box.Size.Y) / 2;
        box.Place = box.Place with { Y = Math.Clamp(beside.In(area).Center.Y - area.Rect.Center.Y, -room, room) };
        Object.Punch(0.05f, 0.25f);
    }

    public void Close()
    {
        Target = null;
        Object.SetActive(false);
    }

    public void Block()
    {
        if (BlockList.Ins.AddBlockUser(Target!.UserNum, Target.NickName))
            Popup.CloseSenderPanel();
    }

    public void Report()
    {
        ChatReports.ReportUser(Target!);
        Popup.CloseSenderPanel();
    }
}
