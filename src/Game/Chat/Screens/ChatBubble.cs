/*
 * Lays out one chat message with portrait, name tag and a paper sized to its text. Show fills
 * everything from a packet and can be called again for another one. Packet is null until the first
 * Show, so IsMine and OpenProfile must not be used before it. Selection is handed to the ChatPopup
 * above.
 */
using System.Numerics;
using Engine;
using Protocol;

namespace Game.Screens;

/// <summary>One message with its sender; the player's own stand at the right.</summary>
public sealed class ChatBubble : Component
{
    private const float MaxTextWidth = 380;

    private static readonly Vector2 Padding = new(32, 22);
    private static readonly Vector2 MinSize = new(200, 50);
    private static readonly Color OtherColor = Color.Parse("#fffbf0");

    [Wired(".")]
    private Row row = null!;

    [Wired]
    private ProfilePortrait portrait = null!;

    [Wired]
    private Column words = null!;

    [Wired]
    private SceneObject pill = null!;

    [Wired]
    private Label nameTag = null!;

    [Wired]
    private SceneObject selection = null!;

    [Wired]
    private Panel paper = null!,
        leftTail = null!,
        rightTail = null!;

    [Wired]
    private Label message = null!;

    [Wired("body")]
    public Box Body { get; private set; } = null!;
    public ChatPacket Packet { get; private set; } = null!;
    public bool IsMine => Packet.UserNum == QVServerAction.OwnUser;

    /// <summary>
    /// The marker's active state is the only record of the selection.
    /// </summary>
    public bool IsSelected
    {
        get => selection.ActiveSelf;
        set => selection.SetActive(value);
    }

    public void Show(ChatPacket packet, ChatChannelType channel)
    {
        // Must come first, as IsMine reads it for the side, colours and tails below.
        Packet = packet;
        row.Reversed = IsMine;
        row.Align = words.Align = IsMine ? Align.TopRight : Align.TopLeft;
        portrait.Show(packet.ProfileCharKey, (Gender)packet.Gender, packet.ProfileFrameKey);
        var tag = ChatNameTag.Of(packet, channel);
        nameTag.Text = tag.Text;
        nameTag.Color = tag.Color;
        pill.SetActive(tag.IsLight);
        paper.Color = leftTail.Color = rightTail.Color = IsMine ? Palette.ButtonTeal : OtherColor;
        leftTail.Object.SetActive(!IsMine);
        rightTail.Object.SetActive(IsMine);
        message.Color = IsMine ? Palette.Cream : Palette.Ink;
        message.Text = packet.Message;
        // Rounding up and adding one leaves room for the text not to wrap again when the height is
        // measured at this width. A text 300.2 wide and 24.5 high gives 302 by 25, then 334 by 47
        // with padding, and MinSize raises the height to 50.
        var width = MathF.Ceiling(message.Width(MaxTextWidth)) + 1;
        Body.Size = Vector2.Max(MinSize, new Vector2(width, MathF.Ceiling(message.Height(width))) + Padding);
    }

    public void Select() => Object.InParents<ChatPopup>()!.Select(this);

    public void OpenProfile()
    {
        // A press on the player's own message does nothing.
        if (!IsMine)
            Profiles.Instance.Open(Packet.UserNum);
    }
}
