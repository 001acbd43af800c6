using System.Numerics;
using Engine;
using Game.Battle;
using static Game.Define;

namespace Game.Screens;

/// <summary>Leads the guided quests through the collection: to the tab, the cell, the button and the place.</summary>
public sealed class ZirerGuide(ZirerPopup popup)
{
    private const Moment Always = Moment.Shown | Moment.Revealed | Moment.Tab | Moment.Cell;

    // csharpier-ignore
    private static readonly Dictionary<Tutorial, Step> Steps = new()
    {
        [Tutorial.EquipZirer]      = new(Number: 0,  Place: 0, IsMasked: true, SelectsAt: Moment.Shown),
        [Tutorial.EquipMelleZirer] = new(Number: 60, Place: 5, IsMasked: true),
        [Tutorial.EquipZirer2]     = new(Number: 30, Place: 1, IsMasked: true),
        [Tutorial.EquipZirer3]     = new(Number: 55, Place: 6),
        [Tutorial.EquipZirer4]     = new(Number: 80, Place: 2),
        [Tutorial.EquipZirer5]     = new(Number: 81, Place: 2),
        [Tutorial.ChangeZirer]     = new(Number: 1,  Place: 0),
        [Tutorial.ChangeZirer2]    = new(Number: 31, Place: 1),
        [Tutorial.UpgradeZirer]    = new(Number: 0,  Evolved: GuideMark.Evolved1, SelectsAt: Moment.Shown | Moment.Tab),
        [Tutorial.UpgradeZirer2]   = new(Number: 30, Evolved: GuideMark.Evolved2, SelectsAt: Always),
        [Tutorial.UpgradeZirer3]   = new(Number: 80, Evolved: GuideMark.Evolved3, SelectsAt: Always),
    };

    private bool hasMaskedTab;

    [Flags]
    public enum Moment
    {
        Shown = 1,
        Revealed = 2,
        Tab = 4,
        Cell = 8,
    }

    private static QuestManager Quests => QuestManager.Instance;
    private static GuideMaskController Mask => GuideMaskController.Instance;

    /// <summary>The current quest's step, while it is done in the collection and is not complete.</summary>
    private static Step? Open => Quests.GetComplete() ? null : Steps.GetValueOrDefault(Quests.questType);

    /// <summary>The server can spare new players the choice of a place.</summary>
    public static bool TryEquipDirectly()
    {
        var settings = QVGameSetting.Ins;
        var setting = Quests.questType switch
        {
            Tutorial.EquipZirer => settings.i_guide_equip_zirer_1,
            Tutorial.EquipMelleZirer => settings.i_guide_equip_zirer_2,
            Tutorial.EquipZirer2 => settings.i_guide_equip_zirer_3,
            _ => 0,
        };
        return setting != 0 && Open is { Place: { } place } && Equip(place);
    }

    /// <summary>Equips the selected companion, and returns to the battle if that has completed the quest.</summary>
    public static bool Equip(int place)
    {
        var step = Open;
        if (!ZirerParty.Instance.EquipZirer(ZirerSelection.SelectNum, place))
            return false;
        if (step == null || !Quests.GetComplete())
            return true;
        if (Quests.questType is Tutorial.EquipZirer or Tutorial.EquipMelleZirer)
            Present(place);
        else
            Guide.ClaimAndClose();
        return true;
    }

    public static void LeadToPlace(IReadOnlyList<ZirerEquipButton> places)
    {
        if (TryEquipDirectly() || Open is not { Place: { } place })
            return;
        if (!ZirerParty.Fits(ZirerSelection.SelectNum, place)) // the player has chosen another companion
            return;
        Guide.Ping(places[place]);
        if (Quests.questType == Tutorial.EquipZirer)
            MaskUntilClick(places[place]);
    }

    /// <summary>A mask must not outlast the popup that it points into.</summary>
    public static void HideMaskOver(Component screen)
    {
        if (GuideMaskController.HasInstance && Mask.CurrentTarget?.Object.IsUnder(screen.Object) == true)
            Mask.Hide();
    }

    public void Lead(Moment moment)
    {
        if (!Steps.TryGetValue(Quests.questType, out var step))
            return;
        if (Quests.GetComplete())
            Guide.HidePing();
        else if (ZirerDatabase.GetZirerType(ZirerSelection.SelectNum) != step.Element)
            LeadToTab(step, moment);
        else if (ZirerSelection.SelectNum != step.Number)
            LeadToCell(step, moment);
        else
            LeadToButton(step);
    }

    /// <summary>Shows the staged effect, which reports the quest, once the wanted companion has evolved.</summary>
    public bool TryStageEvolution()
    {
        if (Open is not { Evolved: { } mark } step || !DB_PlayerGameData.Ins.IsHaveZirer(step.Number + 1))
            return false;
        Guide.HidePing();
        ZirerSelection.Pick(step.Number + 1);
        popup.Roster.Select(step.Number + 1);
        Guide.Mark(mark, true);
        return true;
    }

    /// <summary>
    /// Shows where the first companion of its kind stands. Its quest is claimed by hand, to teach the quest panel.
    /// </summary>
    private static void Present(int place)
    {
        PopupManager.Instance.RequestHidePopupAll();
        SharedEffects.Instance.Play(Templates.Find("effects/LevelUp")!, ZirerManager.Instance.Place(place).Position);
    }

    private static void MaskUntilClick(Component control)
    {
        Mask.Show(control, new Vector2(5), cornerRadius: 10);
        Mask.HideOnClick(control.Object.Get<Button>()!);
    }

    private void LeadToTab(Step step, Moment moment)
    {
        if (moment == Moment.Shown && Quests.questType == Tutorial.EquipZirer2)
        {
            popup.Roster.ClickTab(step.Element);
            return;
        }
        var tab = popup.Roster.TabOf(step.Element);
        Guide.Ping(tab);
        if (moment != Moment.Shown || Quests.questType != Tutorial.EquipMelleZirer || hasMaskedTab)
            return;
        hasMaskedTab = true;
        Mask.Show(tab, new Vector2(5), cornerRadius: 10);
    }

    private void LeadToCell(Step step, Moment moment)
    {
        HideMaskOver(popup);
        if (popup.Roster.List.GetZirerItemUI(step.Number) is not { } cell)
            return;
        if (step.SelectsAt.HasFlag(moment))
        {
            popup.Roster.Select(step.Number);
            LeadToButton(step);
        }
        else
        {
            Guide.Ping(cell);
        }
    }

    private void LeadToButton(Step step)
    {
        Guide.Ping(step.Evolved == null ? popup.EquipButton : popup.EvolveButton);
        if (!step.IsMasked)
            return;
        MaskUntilClick(popup.EquipButton);
        Mask.AddHole(popup.Card, Vector2.Zero, cornerRadius: 10, feather: 5);
    }

    /// <param name="Place">Where the companion is to be equipped.</param>
    /// <param name="Evolved">The effect that follows, where it is to be evolved.</param>
    /// <param name="SelectsAt">When the guide selects the companion itself instead of pointing at its cell.</param>
    private sealed record Step(
        int Number,
        int? Place = null,
        GuideMark? Evolved = null,
        bool IsMasked = false,
        Moment SelectsAt = 0
    )
    {
        public ZirerType Element => ZirerDatabase.GetZirerType(Number);
    }
}
