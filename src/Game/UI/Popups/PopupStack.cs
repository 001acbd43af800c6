using Engine;

namespace Game;

/// <summary>The open popups and how one follows the other. It knows no queue: one change at a time is the manager's care.</summary>
internal sealed class PopupStack(PopupShelf shelf)
{
    private const float ShowSeconds = 0.2f,
        HideSeconds = 0.1f;

    private readonly List<Define.GameScenePopupIndex> open = []; // the last one is on top; a popup may be in it twice

    public int Count => open.Count;

    public Define.GameScenePopupIndex Top => open.LastOrDefault();

    public bool Has(Define.GameScenePopupIndex id) => open.Contains(id);

    /// <summary>Ends when the popup has grown to its size, or at once when it does not open.</summary>
    public async Task Open(PopupShowRequest request, CancellationToken ct)
    {
        if (shelf.FindOrMake(request.Id) is not { } popup || !popup.CanOpen())
            return;
        if (Top == request.Id)
        {
            if (popup.Object.Active)
                return;
            Pop();
        }
        if (request.PushToStack && popup.OpenMode == PopupOpenMode.Single)
            Cover();
        if (popup.AllowBringToFrontOnShow)
            popup.Object.Index = int.MaxValue;
        Enable(popup);
        if (request.PushToStack)
            open.Add(request.Id);
        UIManager.Instance.Dim(popup.UseBackgroundDim || WantsDim());
        popup.Start(request.Args);
        RefreshBattle();
        popup.OnShow();
        SoundManager.PlayInterface("SFX/WindowOpen");
        if (request.AutoDirection)
            await popup.PlayOpenAnimation(ShowSeconds).Finished(ct).Quiet(ct);
    }

    /// <summary>Takes the popup off, if it is on top. What lies beneath waits for <see cref="Return"/>.</summary>
    public async Task<bool> Close(Define.GameScenePopupIndex id, bool animated, CancellationToken ct)
    {
        if (Count == 0 || Top != id)
            return false;
        Pop();
        while (Count > 0 && shelf.Find(Top) == null)
            Pop(); // destroyed while another one hid it
        UIManager.Instance.Dim(WantsDim());
        if (shelf.Find(id) is not { } popup)
            return true;
        Leave(popup);
        SoundManager.PlayInterface("SFX/WindowClose");
        if (animated && popup.Object.Active)
            await popup.PlayCloseAnimation(HideSeconds).Finished(ct).Quiet(ct);
        Disable(popup);
        return true;
    }

    /// <summary>Hands over to the popup that is on top now.</summary>
    public void Return()
    {
        var top = shelf.Find(Top);
        if (top is { Object.Active: true })
            top.OnReturnedToTop();
        else if (top != null)
        {
            Enable(top);
            top.OnRevealed();
        }
        RefreshBattle();
    }

    public void CloseAll()
    {
        var closing = open.AsEnumerable().Reverse().Distinct().ToList();
        open.Clear();
        foreach (var id in closing)
        {
            if (shelf.Find(id) is not { } popup)
                continue;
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
        Guard.Run(popup.OnHide, popup);
        Guard.Run(popup.PopupDestroyed, popup);
        popup.KillAnimation();
    }

    private void Pop() => open.RemoveAt(open.Count - 1);

    private void Cover()
    {
        if (shelf.Find(Top) is not { Object.Active: true } below)
            return;
        below.KillAnimation();
        below.OnCovered();
        Disable(below);
    }

    private void RefreshBattle()
    {
        if (Count == 0)
            UIManager.Instance.EnableCanvas();
        else
            UIManager.Instance.DisableCanvas();
    }

    // The one on top counts although it may still wait for the closing of another.
    private bool WantsDim() =>
        open.Exists(id => shelf.Find(id) is { UseBackgroundDim: true } popup && (popup.Object.Active || id == Top));
}
