using Engine;

namespace Game;

/// <summary>
/// The stack of open popups and their transitions. The manager ensures that only one transition runs at a time.
/// </summary>
/// <param name="isNextWaiting">Whether another popup is about to open. The battle then stays dark and out of reach.</param>
internal sealed class PopupStack(PopupRegistry registry, Func<bool> isNextWaiting)
{
    private const float ShowSeconds = 0.2f;
    private const float HideSeconds = 0.1f;
    private const float MaxBlockSeconds = 3;

    private readonly List<GameScenePopupIndex> open = []; // the last one is on top; a popup may be in it twice
    private readonly Dictionary<GameScenePopupIndex, HashSet<Page>> pagesOfCovered = [];

    public int Count => open.Count;

    public GameScenePopupIndex Top => open.LastOrDefault();

    /// <summary>Whether a covered popup is being enabled again at this moment.</summary>
    public bool IsRevealing { get; private set; }

    public bool Has(GameScenePopupIndex id) => open.Contains(id);

    public bool HasAnyBut(GameScenePopupIndex id) => open.Exists(other => other != id);

    /// <summary>Completes after the opening animation, or at once when the popup does not open.</summary>
    public async Task Open(PopupShowRequest request, CancellationToken ct)
    {
        if (registry.FindOrMake(request.Id) is not { } popup || !popup.CanOpen())
            return;
        if (!popup.Accepts(request.Args))
            throw new ArgumentException($"{request.Id} does not open with {request.Args}.");
        if (Top == request.Id)
        {
            if (popup.Object.Active)
                return;
            Pop();
        }
        if (registry.Find(Top) is { ClosesWhenCovered: true } passing)
        {
            Pop();
            Leave(passing);
            Disable(passing);
        }
        var hidesScreen = !popup.UseBackgroundDim; // such as a mini-game
        if (request.PushToStack && popup.OpenMode == PopupOpenMode.Single)
            hidesScreen |= Cover();
        popup.Object.Index = int.MaxValue;
        Enable(popup);
        ModalPanel.HideAll(popup.Object); // all popups may have been closed at once, with a window open
        if (request.PushToStack)
            open.Add(request.Id);
        popup.Start(request.Args);
        RefreshBattle();
        popup.OnShow();
        SoundManager.PlayInterface("SFX/WindowOpen");
        await Reveal(popup.Object, hidesScreen, ct);
        if (request.AutoDirection)
            await popup.PlayOpenAnimation(ShowSeconds).Finished(ct).Quiet(ct);
    }

    /// <summary>Closes the popup if it is on top. The one beneath stays hidden until <see cref="Return"/>.</summary>
    public async Task<bool> Close(GameScenePopupIndex id, bool animated, CancellationToken ct)
    {
        if (Count == 0 || Top != id)
            return false;
        Pop();
        while (Count > 0 && registry.Find(Top) == null)
            Pop(); // destroyed while another one hid it
        UIManager.Instance.Dim(WantsDim());
        if (registry.Find(id) is not { } popup)
            return true;
        Leave(popup);
        var loading = LoadHidden(popup, ct); // it may take longer than the animation
        SoundManager.PlayInterface("SFX/WindowClose");
        if (animated && popup.Object.Active)
            await popup.PlayCloseAnimation(HideSeconds).Finished(ct).Quiet(ct);
        await loading;
        Disable(popup);
        return true;
    }

    /// <summary>Reveals or notifies the popup that is now on top.</summary>
    public void Return()
    {
        var top = registry.Find(Top);
        if (top is { Object.Active: true })
            top.OnReturnedToTop();
        else if (top != null)
        {
            IsRevealing = true;
            Enable(top);
            IsRevealing = false;
            top.OnRevealed();
        }
        RefreshBattle();
    }

    public void CloseAll()
    {
        var closing = open.AsEnumerable().Reverse().Distinct().ToList();
        open.Clear();
        pagesOfCovered.Clear();
        foreach (var id in closing)
        {
            if (registry.Find(id) is not { } popup)
                continue;
            Leave(popup);
            Disable(popup);
        }
        RefreshBattle();
    }

    /// <summary>The battle comes back when no popup is left.</summary>
    public void RefreshBattle()
    {
        SoundManager.PlayPopupMusic(open.Select(id => registry.Find(id)?.Music).LastOrDefault(music => music != null));
        UIManager.Instance.Dim(WantsDim());
        if (Count == 0 && !isNextWaiting())
            UIManager.Instance.EnableCanvas();
        else
            UIManager.Instance.DisableCanvas();
    }

    /// <summary>
    /// Shows a popup or a page once its pictures are loaded. What it replaces stays in sight meanwhile, although it has
    /// closed.
    /// </summary>
    internal static async Task Reveal(SceneObject appearing, bool hidesScreen, CancellationToken ct)
    {
        var loading = ShownPages.HideUntilLoaded(appearing, ct);
        var hasToWait = !loading.IsCompleted;
        Display.KeepsPicture |= hidesScreen && hasToWait;
        if (hasToWait) // nobody means to press what cannot be seen yet
            UI_Controller.Ins.SetTouchBlockFront(MaxBlockSeconds);
        try
        {
            await loading;
        }
        finally
        {
            Display.KeepsPicture = false;
            if (hasToWait && UI_Controller.HasInstance)
                UI_Controller.Ins.SetTouchBlockFront(0);
        }
    }

    private static void Enable(PopupObjectParent popup)
    {
        popup.Object.SetActive(true);
        popup.ResetAnimationState();
    }

    private static void Disable(PopupObjectParent popup)
    {
        ShownPages.LetGo(popup.Object);
        popup.Object.SetActive(false);
        popup.ResetAnimationState();
    }

    // A popup whose hooks throw must still be closed.
    private static void Leave(PopupObjectParent popup)
    {
        Guard.Run(popup.OnHide, popup);
        Guard.Run(popup.PopupDestroyed, popup);
        popup.KillAnimation();
    }

    private void Pop() => open.RemoveAt(open.Count - 1);

    /// <returns>Whether there was one in sight.</returns>
    private bool Cover()
    {
        if (registry.Find(Top) is not { Object.Active: true } below)
            return false;
        below.KillAnimation();
        below.OnCovered();
        pagesOfCovered[Top] = ShownPages.InView(below.Object);
        Disable(below);
        return true;
    }

    // Loads what may have been released while the popup hid it: the one beneath, and a mini-game hides the battle too.
    private Task LoadHidden(PopupObjectParent closing, CancellationToken ct)
    {
        var pages = pagesOfCovered.Remove(Top, out var covered) ? covered : [];
        if (closing.UseBackgroundDim)
            return ShownPages.Load(pages, ct);
        pages.UnionWith(ShownPages.OfScene(without: closing.Object));
        return ShownPages.LoadInPlaceOf(closing.Object, pages, ct);
    }

    // The top popup counts even while inactive, since it may be waiting for another to close.
    private bool WantsDim() =>
        Count == 0
            ? isNextWaiting()
            : open.Exists(id =>
                registry.Find(id) is { UseBackgroundDim: true } popup && (popup.Object.Active || id == Top)
            );
}
