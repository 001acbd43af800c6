/*
 * Lets the player try portraits and frames in a preview and put one on. One list serves both:
 * group tells which keys it holds, and Equipped and Selected follow it to the portrait or to the
 * frame. A press on a cell changes only the selection, while Equip writes it to the saved game
 * data. Refresh then rebuilds cells, preview and button from the current state.
 */
using System.Numerics;
using Engine;

namespace Game.Screens;

/// <summary>Picks the portrait among the owned costumes and companions, and the frame around it.</summary>
public sealed class ChangeProfileCharPopup : PopupObjectParent
{
    private const int CostumeGroup = 0;
    private const int FrameGroup = -1;

    private static readonly Vector2 Top = Vector2.One;

    private readonly List<ProfileChoice> cells = [];
    private readonly Dictionary<int, Vector2> scrollPositions = [];

    [Wired]
    private UITabGroup tabs = null!;

    /// <summary>Costumes, then the companions' ranks from the highest.</summary>
    [Wired]
    private UITabGroup groups = null!;

    [Wired]
    private Scroll list = null!;

    [Wired]
    private SceneObject grid = null!;

    [Wired]
    private Template cell = null!;

    [Wired]
    private SceneObject emptyNote = null!;

    [Wired]
    private ProfileFigure figure = null!;

    [Wired]
    private ProfilePortrait portrait = null!;

    [Wired]
    private Label choiceName = null!,
        hint = null!;

    [Wired]
    private PushButton equipButton = null!;

    /// <summary>
    /// -1 for frames, 0 for costumes, and from 1 on a companion rank: 1 is SSS, 2 the rank below
    /// it.
    /// </summary>
    private int group;
    private int selectedKey;
    private int selectedFrame;
    /// <summary>
    /// Set by the first press on a worn frame's button and cleared by each Refresh, so choosing
    /// another cell or coming back to the popup calls it off.
    /// </summary>
    private bool isUnequipAsked;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.ChangeProfileCharPopup;

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;
    private bool ShowsFrames => group == FrameGroup;
    /// <summary>
    /// The saved value that the open list reads and writes; a change of group redirects it.
    /// </summary>
    private DB_PrefInt Equipped => ShowsFrames ? Data.equippedProfileFrameKey : Data.equippedProfileCharKey;
    private int Selected => ShowsFrames ? selectedFrame : selectedKey;

    public override void OnShow()
    {
        tabs.Select(0);
        ShowPortraits();
    }

    // The player may come back from a summon.
    public override void OnRevealed() => Refresh();

    public void ShowPortraits()
    {
        groups.Select(CostumeGroup);
        ShowTab(CostumeGroup);
    }

    public void ShowFrames() => ShowTab(FrameGroup);

    public void ShowGroup(int shown)
    {
        // The position has to be stored before group changes, and restored only after Refresh has
        // filled the list with the new group's cells.
        list.Stop();
        scrollPositions[group] = list.Position;
        group = shown;
        Refresh();
        list.Position = scrollPositions.GetValueOrDefault(group, Top);
    }

    /// <summary>Taking a frame off needs a second press.</summary>
    public void Equip()
    {
        Input.IgnoreSecondPress(); // a double click is no second thought
        // Another choice is put on at once. If the choice is the one worn, the first press only
        // asks and the second takes it off.
        if (Equipped.Value != Selected)
            Equipped.Value = Selected;
        else if (isUnequipAsked)
            Equipped.Value = selectedFrame = ProfileFrameData.NoneKey;
        else
        {
            isUnequipAsked = true;
            equipButton.Words.Term = "ReallyTakeOff";
            // Refresh would withdraw the question at once, so it is skipped.
            return;
        }
        portrait.Object.Punch(0.15f, 0.4f);
        Refresh();
    }

    public void OpenSummon() => PopupManager.Instance.ShowPopup(new SummonPopupArgs(SummonBlock.Companions));

    /// <summary>
    /// Drops a choice that was not put on, as both selections go back to what is worn. The list
    /// starts at the top, whatever position ShowGroup has restored.
    /// </summary>
    private void ShowTab(int firstGroup)
    {
        selectedKey = Data.equippedProfileCharKey.Value;
        selectedFrame = Data.equippedProfileFrameKey.Value;
        groups.Object.SetActive(firstGroup != FrameGroup);
        ShowGroup(firstGroup);
        list.Position = Top;
    }

    private void Select(int key)
    {
        if (ShowsFrames)
            selectedFrame = key;
        else
            selectedKey = key;
        Refresh();
    }

    private void Refresh()
    {
        int[] keys = [.. Keys()];
        cell.ShowEach(keys, cells, grid, ShowCell);
        emptyNote.SetActive(keys.Length == 0);
        figure.Show(selectedKey, ArcherLook.Gender);
        // Portrait and frame are previewed together, whichever list is open.
        portrait.Show(selectedKey, ArcherLook.Gender, selectedFrame);
        var item = ItemOf(Selected);
        choiceName.Text = ItemSpriteSo.Particular(item.Type, item.Index)?.Name ?? Texts.Get("NoFrame");
        // Only a frame can be locked, so a portrait's key doesn't reach the lookup among the
        // frames.
        var lockedBecause = IsLocked(Selected) ? Texts.Get(ProfileFrameData.Get(Selected)!.UnlockTermKey) : null;
        // A worn frame can come off, while a portrait can only be replaced. With frame 3 worn,
        // selecting 3 offers TakeFrameOff and selecting 5 offers Equip; with NoneKey worn and
        // selected, the button says Equiped and refuses.
        var canUnequip = ShowsFrames && Equipped.Value == Selected && Selected != ProfileFrameData.NoneKey;
        var isWorn = Equipped.Value == Selected && !canUnequip;
        hint.Show(lockedBecause ?? "");
        isUnequipAsked = false;
        equipButton.Words.Term =
            canUnequip ? "TakeFrameOff"
            : isWorn ? "Equiped"
            : "Equip";
        equipButton.RefuseBecause(isWorn ? Texts.Get("EquipedAlready") : lockedBecause);
    }

    private void ShowCell(ProfileChoice choice, int key)
    {
        var shown = choice.Show(ItemOf(key), () => Select(key));
        shown.IsSelected = key == Selected;
        shown.IsEquipped = key == Equipped.Value;
        shown.IsLocked = IsLocked(key);
    }

    /// <summary>
    /// False for portraits: Keys already leaves out those the player does not own, costume 0 aside.
    /// </summary>
    private bool IsLocked(int key) => ShowsFrames && !Data.HasProfileFrame(key);

    /// <summary>
    /// Costumes and companions share one range of keys. ZirerOf gives a companion's number, or null
    /// for a costume, whose key is its index.
    /// </summary>
    private Reward ItemOf(int key) =>
        ShowsFrames ? new(MoneyVisualType.ProfileFrame, 0, key)
        : Profiles.ZirerOf(key) is { } number ? new(MoneyVisualType.Zirer, 0, number)
        : new(MoneyVisualType.PlayerCostume, 0, key);

    /// <summary>
    /// Costume 0 is listed without asking whether it is owned. A frame that is kept out of the list
    /// still appears once it is owned. Group 3 gives the owned companions of rank SSS - 2.
    /// </summary>
    private IEnumerable<int> Keys() =>
        group switch
        {
            FrameGroup => ProfileFrameData.Table.Where(row => row.ShowInList || row.IsOwned).Select(row => row.Id),
            CostumeGroup => Enumerable.Range(0, Costumes.Table.Count).Where(key => key == 0 || Costumes.IsOwned(key)),
            _ => ZirerDatabase
                .Instance.GetReleasedZirersByRank(ZirerRank.SSS - (group - 1))
                .Where(Data.IsHaveZirer)
                .Select(Profiles.KeyOfZirer),
        };
}
