using Engine;

namespace Game.Battle;

/// <summary>A companion's large picture, alive or still. Its pixels are freed when it is replaced or hidden.</summary>
public sealed class ZirerIllustLoader : Component
{
    private const int None = -1;

    [Wired]
    private Image elementBackground = null!;

    [Wired]
    private SceneFigure stand = null!;

    [Wired]
    private Image stillPicture = null!;

    /// <summary>Shows the sharper still picture instead of the animated figure.</summary>
    [Wired]
    private bool isStill;

    /// <summary>The number that is shown, or -1.</summary>
    public int ZirerIndex { get; private set; } = None;

    public Skeleton Figure => stand.Figure;

    public void Load(int number)
    {
        if (number == ZirerIndex)
            return;
        var species = ZirerDatabase.GetGroupNumber(number);
        if (species != ZirerDatabase.GetGroupNumber(ZirerIndex))
            FreePixels();
        ZirerIndex = number;
        elementBackground.Color = ZirerImageDataSO.GetElementColor(ZirerDatabase.GetZirerType(number));
        stillPicture.Show(isStill ? ZirerImageDataSO.GetFullSprite(number) : null);
        stand.Object.SetActive(!isStill);
        if (!isStill)
            ZirerImageDataSO.Dress(Figure, number);
    }

    public void Release()
    {
        FreePixels();
        ZirerIndex = None;
        stillPicture.Show(null);
        stand.Object.SetActive(false);
    }

    public override void OnDisable()
    {
        base.OnDisable();
        FreePixels();
    }

    // The field draws the party's figures from the same pages.
    private void FreePixels()
    {
        if (ZirerIndex == None)
            return;
        stillPicture.Sprite?.Page.Release();
        if (!ZirerParty.CheckSetZirerPassive(ZirerDatabase.GetGroupNumber(ZirerIndex)))
            Figure.Data?.Release();
    }
}
