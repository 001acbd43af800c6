using Engine;

namespace Game;

/// <summary>
/// Shows and hides popups by their numbers, one after the other: a request waits until the change before it is over. Hides
/// go before shows, and notices that come by themselves wait until no popup is open.
/// </summary>
public sealed class PopupManager : Singleton<PopupManager>
{
    private const float BreathBetween = 0.1f;

    private readonly PopupShelf shelf = new();
    private readonly PopupStack stack;
    private readonly Queue<PopupShowRequest> shows = [],
        notices = [];
    private Running showing,
        noticing;
    private Define.GameScenePopupIndex notice;
    private int waitingHides;
    private bool isChanging,
        isReplacing,
        hidesAllNext;

    public PopupManager() => stack = new PopupStack(shelf);

    /// <summary>Raised for each request that was dropped before its turn.</summary>
    public Signal<PopupShowRequest> OnShowRequestDropped { get; } = new();

    /// <summary>Raised whenever a popup was told to close, for the quest guide: its next target may be in sight again.</summary>
    public Signal HideBegan { get; } = new();

    /// <summary>Raised when all popups were closed at once.</summary>
    public Signal AllHidden { get; } = new();

    /// <summary>Set by the summon screen while it rolls: what asks to be shown meanwhile is dropped.</summary>
    public bool IsSummoning { get; set; }

    /// <summary>In real time.</summary>
    public double LastOpening { get; private set; } = double.NegativeInfinity;

    /// <summary>For those who only ask: without a manager there is no popup.</summary>
    public static bool IsAnyOpen => HasInstance && Instance.IsOpenAnyPopup();

    private bool IsIdle => !isChanging && !isReplacing;

    public bool IsOpenAnyPopup() => stack.Count > 0;

    /// <summary>A popup that is open twice counts twice.</summary>
    public int GetPopupCount() => stack.Count;

    /// <summary>The popup on top.</summary>
    public SceneObject? GetCurrentPopup() => shelf.Find(stack.Top)?.Object;

    /// <summary>A popup's own methods, whether it is open or not.</summary>
    public T? GetPopupComponent<T>(Define.GameScenePopupIndex id)
        where T : class => shelf.FindOrMake(id)?.Object.Get<T>();

    public PopupObjectParent? CreateAndRegisterPopup(Template popupTemplate, SceneObject? parent = null) =>
        shelf.Make(popupTemplate, parent);

    /// <summary>For a popup that was made elsewhere.</summary>
    public void Register(PopupObjectParent popup) => shelf.Add(popup);

    /// <summary>For a popup that goes for good. If it was open, the one beneath comes back.</summary>
    public void UnRegister(PopupObjectParent popup)
    {
        if (shelf.Remove(popup) && stack.Has(popup.PopupId))
            HidePopup(popup.PopupId);
    }

    public void ShowPopup(
        Define.GameScenePopupIndex id,
        object? args = null,
        bool autoDirection = true,
        bool pushToStack = true,
        Action? onComplete = null
    )
    {
        shows.Enqueue(new PopupShowRequest(id, args, autoDirection, pushToStack, onComplete));
        if (!showing.IsRunning)
            showing = Run(WorkOffShows);
    }

    /// <summary>Closes that popup if it is on top by then.</summary>
    public void HidePopup(Define.GameScenePopupIndex id, bool autoDirection = true, Action? onComplete = null) =>
        Run(ct => Hide(id, autoDirection, onComplete, ct));

    /// <summary>For notices that come by themselves: each waits until no popup is open. False when it waits or shows already.</summary>
    public bool EnqueueSequentialPopup(
        Define.GameScenePopupIndex id,
        object? args = null,
        bool autoDirection = true,
        Action? onOpened = null
    )
    {
        if (notice == id || notices.Any(n => n.Id == id))
            return false;
        notices.Enqueue(new PopupShowRequest(id, args, autoDirection, OnComplete: onOpened));
        if (!noticing.IsRunning)
            noticing = Run(WorkOffNotices);
        return true;
    }

    /// <summary>Closes all popups without animation, after the change that is under way, and drops all that wait.</summary>
    public void RequestHidePopupAll()
    {
        DropAll();
        if (isChanging)
            hidesAllNext = true;
        else
            HideAll();
    }

    /// <summary>Closes all popups and then opens this one. Ignored while another such request is under way.</summary>
    public void RequestHideAllAndShowPopup(
        Define.GameScenePopupIndex nextPopupId,
        object? args = null,
        bool autoDirection = true,
        bool pushToStack = true,
        Action? onComplete = null
    )
    {
        if (!isReplacing)
            Run(ct => Replace(new PopupShowRequest(nextPopupId, args, autoDirection, pushToStack, onComplete), ct));
    }

    private async Task WorkOffShows(CancellationToken ct)
    {
        while (shows.Count > 0)
        {
            await Frames.Until(() => IsIdle && waitingHides == 0, ct);
            if (!shows.TryDequeue(out var next))
                break;
            if (IsSummoning)
                OnShowRequestDropped.Raise(next);
            else
                await Show(next, ct);
        }
    }

    private async Task WorkOffNotices(CancellationToken ct)
    {
        while (notices.Count > 0)
        {
            await Frames.Until(
                () => notices.Count == 0 || (IsIdle && waitingHides == 0 && stack.Count == 0 && !showing.IsRunning),
                ct
            );
            if (!notices.TryDequeue(out var next))
                break;
            notice = next.Id;
            await Show(next, ct);
            while (stack.Has(notice))
                await Frames.Next(ct);
            notice = default;
        }
    }

    private async Task Show(PopupShowRequest request, CancellationToken ct)
    {
        isChanging = true;
        LastOpening = Time.RealNow;
        var failed = false;
        try
        {
            await stack.Open(request, ct);
        }
        catch (Exception failure) when (!ct.IsCancellationRequested)
        {
            failed = true;
            Log.Failure(failure, this);
        }
        isChanging = false;
        if (hidesAllNext)
            HideAll();
        else if (!failed)
            Guard.Run(request.OnComplete, this);
    }

    private async Task Hide(Define.GameScenePopupIndex id, bool animated, Action? onComplete, CancellationToken ct)
    {
        waitingHides++;
        await Frames.Until(() => IsIdle, ct);
        waitingHides--;
        isChanging = true;
        try
        {
            var closing = stack.Close(id, animated, ct);
            HideBegan.Raise();
            if (await closing && !hidesAllNext)
                stack.Return();
        }
        catch (Exception failure) when (!ct.IsCancellationRequested)
        {
            Log.Failure(failure, this);
        }
        isChanging = false;
        if (hidesAllNext)
            HideAll();
        Guard.Run(onComplete, this);
    }

    private async Task Replace(PopupShowRequest request, CancellationToken ct)
    {
        isReplacing = true;
        await Frames.Until(() => !isChanging, ct);
        HideAll();
        isChanging = true;
        await Frames.Delay(Clock.Real, BreathBetween, ct);
        isReplacing = false;
        await Show(request, ct);
    }

    private void HideAll()
    {
        isChanging = true;
        DropAll();
        stack.CloseAll();
        isChanging = hidesAllNext = false;
        AllHidden.Raise();
    }

    private void DropAll()
    {
        notices.Clear();
        var dropped = shows.ToList();
        shows.Clear();
        foreach (var request in dropped)
            OnShowRequestDropped.Raise(request);
    }
}
