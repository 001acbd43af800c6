using Engine;

namespace Game;

/// <summary>The open popups and how one follows the other. It knows no queue: one change at a time is the manager's care.</summary>
internal sealed class PopupStack(PopupShelf shelf)
{
    private const float ShowSeconds = 0.2f, HideSeconds = 0.1f;

    private readonly List<Entry> entries = [];      // the last one is on top; a popup may be in it twice

    public int Count => entries.Count;

    public Define.GameScenePopupIndex Top => entries.Count > 0 ? entries[^1].Id : Define.GameScenePopupIndex.None;

    public bool Has(Define.GameScenePopupIndex id) => entries.Exists(e => e.Id == id);

    /// <summary>Ends when the popup has grown to its size, or at once when it does not open.</summary>
    public async Task Open(PopupShowRequest request, CancellationToken ct)
    {
        if (shelf.FindOrMake(request.Id) is not { } popup || !popup.CanOpen()) return;
        if (Top == request.Id)
        {
            if (popup.Object.Active) return;
            entries.RemoveAt(entries.Count - 1);
        }
        var covers = request.PushToStack && popup.OpenMode == PopupOpenMode.Single && Cover();
        if (popup.AllowBringToFrontOnShow) popup.Object.Index = int.MaxValue;
        Enable(popup);
        if (request.PushToStack) entries.Add(new Entry(request.Id, covers));
        UIManager.Instance.Dim(popup.UseBackgroundDim || WantsDim());
        popup.Start(request.Args);
        RefreshBattle();
        popup.OnShow();
        SoundManager.PlayInterface("SFX/WindowOpen");
        if (request.AutoDirection) await popup.PlayOpenAnimation(ShowSeconds).Finished(ct).Quiet(ct);
    }

    /// <summary>Takes the popup off, if it is on top. What lies beneath waits for <see cref="Return"/>.</summary>
    public async Task<Entry?> Close(Define.GameScenePopupIndex id, bool animated, CancellationToken ct)
    {
        if (Count == 0 || Top != id) return null;
        var closed = entries[^1];
        entries.RemoveAt(entries.Count - 1);
        UIManager.Instance.Dim(WantsDim(closed.CoversBelow ? Top : default));
        if (shelf.Find(id) is not { } popup) return closed;
        Leave(popup);
        SoundManager.PlayInterface("SFX/WindowClose");
        if (animated && popup.Object.Active) await popup.PlayCloseAnimation(HideSeconds).Finished(ct).Quiet(ct);
        Disable(popup);
        return closed;
    }

    /// <summary>Hands over to the popup that is on top now.</summary>
    public void Return(Entry closed)
    {
        if (shelf.Find(Top) is { } popup)
        {
            // A popup that was open twice went off with its upper entry.
            if (closed.CoversBelow || !popup.Object.Active)
            {
                Enable(popup);
                popup.OnRevealed();
            }
            else popup.OnReturnedToTop();
        }
        RefreshBattle();
    }

    public void CloseAll()
    {
        var open = entries.Select(e => e.Id).Reverse().Distinct().ToList();
        entries.Clear();
        foreach (var id in open)
        {
            if (shelf.Find(id) is not { } popup) continue;
            Leave(popup);
            Disable(popup);
        }
        UIManager.Instance.Dim(false);
        RefreshBattle();
    }

    private static void Enable(PopupObjectParent popup)
    {
        popup.Object.SetActive(true);
        popup.ResetAnimationState();
    }

    private static void Disable(PopupObjectParent popup)
    {
        popup.Object.SetActive(false);
        popup.ResetAnimationState();
    }

    // A popup that fails to say good-bye must not stay on the screen.
    private static void Leave(PopupObjectParent popup)
    {
        try
        {
            popup.OnHide();
            popup.PopupDestroyed();
        }
        catch (Exception failure)
        {
            Log.Failure(failure, popup);
        }
        popup.KillAnimation();
    }

    private bool Cover()
    {
        if (shelf.Find(Top) is not { Object.Active: true } below) return false;
        below.KillAnimation();
        below.OnCovered();
        Disable(below);
        return true;
    }

    private void RefreshBattle()
    {
        if (Count == 0) UIManager.Instance.EnableCanvas();
        else UIManager.Instance.DisableCanvas();
    }

    private bool WantsDim(Define.GameScenePopupIndex soonRevealed = default) =>
        entries.Exists(e => shelf.Find(e.Id) is { UseBackgroundDim: true } popup && (popup.Object.Active || e.Id == soonRevealed));

    /// <param name="CoversBelow">Its opening hid the popup beneath it.</param>
    internal readonly record struct Entry(Define.GameScenePopupIndex Id, bool CoversBelow);
}
