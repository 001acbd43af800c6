using Engine;

namespace Game.Screens;

/// <summary>One place of the party. A click puts the selected companion there, or empties it.</summary>
public sealed class ZirerEquipButton : Component
{
    private const float OtherKindAlpha = 0.5f;
    private const float FadeSeconds = 0.2f;

    [Wired(".")]
    private Group group = null!;

    [Wired]
    private SceneObject glow = null!;

    [Wired]
    private ItemCell cell = null!;

    [Wired]
    private Image kindIcon = null!;

    [Wired]
    private Label zirerName = null!,
        action = null!;

    private int place;
    private Tween fading;

    private static int Selected => ZirerSelection.SelectNum;
    private int Held => ZirerParty.Slots[place].Value;
    private bool TakesSelected => ZirerParty.Fits(Selected, place) && Held != Selected;

    public void Show(int shownPlace)
    {
        place = shownPlace;
        var isFilled = Held != ZirerParty.Empty;
        var isOpen = ZirerParty.IsOpen(place);
        var fits = ZirerParty.Fits(Selected, place);
        cell.Picture = ZirerImageDataSO.GetGachaSprite(Held);
        cell.Grade = isFilled ? ZirerDatabase.GetZirerRank(Held).ToString() : "";
        cell.Mark = isFilled ? ZirerImageDataSO.GetElementSprite(ZirerDatabase.GetZirerType(Held)) : null;
        cell.IsLocked = !isOpen;
        kindIcon.Object.SetActive(isOpen && !isFilled);
        zirerName.Text = isFilled ? Zirers.ZirerName(Held) : "???";
        action.Text =
            !isOpen ? Texts.Format("CastleAtLevel", ZirerParty.CastleLevelOf(place))
            : isFilled ? Texts.Get(TakesSelected ? "Swap" : "Unequip")
            : fits ? Texts.Get("ZirerPlace")
            : "";
        glow.SetActive(isOpen && fits);
        fading.Cancel();
        fading = group.FadeTo(fits ? 1 : OtherKindAlpha, FadeSeconds);
    }

    public void SwapOrUnEquip()
    {
        Input.IgnoreSecondPress(); // that of a double click would undo the first
        if (!ZirerParty.IsOpen(place))
            Refusal.Show(Texts.Format("CastleExpansionGrade", ZirerParty.CastleLevelOf(place)));
        else if (!TakesSelected && Held != ZirerParty.Empty)
            ZirerParty.Instance.ChangeUnEquipZirer(place);
        else if (!TakesSelected)
            Refusal.Show(Texts.Get("ZirerWrongPlace"));
        else if (!ZirerGuide.Equip(place))
            Refusal.Show(Texts.Get("NotOwned"));
    }
}
