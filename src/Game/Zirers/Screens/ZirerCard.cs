using Engine;
using Game.Battle;

namespace Game.Screens;

/// <summary>A companion in large, with its element, rank, name and title.</summary>
public sealed class ZirerCard : Component
{
    [Wired]
    private ZirerIllustLoader illust = null!;

    [Wired]
    private Image element = null!;

    [Wired]
    private Label rank = null!,
        zirerName = null!,
        subtitle = null!;

    public Skeleton Figure => illust.Figure;

    /// <summary>The figure with its shadow.</summary>
    [Wired]
    public Box Stand { get; private set; } = null!;

    public void Show(int number)
    {
        illust.Load(number);
        element.Sprite = ZirerImageDataSO.GetElementSprite(ZirerDatabase.GetZirerType(number));
        rank.Text = ZirerDatabase.GetZirerRank(number).ToString();
        zirerName.Text = Zirers.ZirerName(number);
        subtitle.Text = $"{Zirers.ZirerNick(ZirerDatabase.GetGroupNumber(number))} · {Zirers.AttackTypeName(number)}";
    }
}
