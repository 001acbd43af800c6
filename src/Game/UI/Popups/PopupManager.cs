using Engine;

namespace Game;

/// <summary>
/// Shows and hides popups by id, one transition at a time. Hides go before shows, and automatic notices wait until no
/// popup is open.
/// </summary>
public sealed class PopupManager : Singleton<PopupManager>
{
    private const float ReplacePauseSeconds = 0.1f;

    private readonly PopupRegistry registry = new();
    private readonly PopupStack stack;
    private readonly Queue<PopupShowRequest> shows = [];
    private readonly Queue<PopupShowRequest> notices = [];
    private readonly Dictionary<GameScenePopupIndex, Running> outcomes = []; // the last for each way back; it may still wait
    private Running showing;
    private Running showingNotices;
    private GameScenePopupIndex notice;
    private int waitingHides;
    private bool isChanging; // a popup is opening or closing: everything else waits
    private bool isReplacing; // all popups make way for one that has not begun to open
    private bool hidesAllNext; // as soon as the running change has ended

    public PopupManager() => stack = new PopupStack(registry, isNextWaiting: () => isReplacing || shows.Count > 0);

    /// <summary>Raised when all popups were closed at once.</summary>
    public Signal AllHidden { get; } = new();

    /// <summary>Whether something else than a popup keeps automatic notices waiting. The guide answers.</summary>
    public Func<bool> HoldsNotices { get; set; } = static () => false;

    /// <summary>Whether no popup is open, on its way, or closing.</summary>
    public bool IsClear => IsIdle && waitingHides == 0 && stack.Count == 0 && !showing.IsRunning;

    /// <summary>Whether the player has a popup or another window open, or one is on its way or closing.</summary>
    public bool HasWindow => !IsClear || UIManager.Instance.HasWindowBehindPopups;

    /// <summary>Whether an automatic notice could open now, and none waits to.</summary>
    public bool IsScreenFree => notices.Count == 0 && IsFreeForNotice;

    /// <summary>Set by the summon screen while it rolls. Show requests are dropped meanwhile.</summary>
    public bool IsSummoning { get; set; }

    /// <summary>The real time at which a popup last opened.</summary>
    public double LastOpening { get; private set; } = double.NegativeInfinity;

    /// <summary>Whether a popup is open. Does not create the manager.</summary>
    public static bool IsAnyOpen => HasInstance && Instance.IsOpenAnyPopup();

    /// <summary>Whether nothing may appear by itself over the popup on top, such as a running mini-game.</summary>
    public static bool IsQuiet => HasInstance && Instance.registry.Find(Instance.stack.Top) is { WantsQuiet: true };

    /// <summary>Whether a covered popup comes back at this moment. See <see cref="PopupPage"/>.</summary>
    internal static bool IsRevealing => HasInstance && Instance.stack.IsRevealing;

    private bool IsIdle => !isChanging && !isReplacing;
    private bool IsFreeForNotice => IsClear && !HoldsNotices();

    public bool IsOpenAnyPopup() => stack.Count > 0;

    public bool IsOpenAnyBut(GameScenePopupIndex id) => stack.HasAnyBut(id);

    public bool IsOpen(GameScenePopupIndex id) => stack.Has(id);

    /// <summary>A popup that is open twice counts twice.</summary>
    public int GetPopupCount() => stack.Count;

    /// <summary>The id of the popup on top; <c>None</c> when none is open.</summary>
    public GameScenePopupIndex Top => stack.Top;

    public SceneObject? GetCurrentPopup() => registry.Find(stack.Top)?.Object;

    /// <summary>A component of a popup, open or not. Creates the popup if needed.</summary>
    public T? GetPopupComponent<T>(GameScenePopupIndex id)
        where T : class => registry.FindOrMake(id)?.Object.Get<T>();

    /// <summary>Registers a popup that was created elsewhere.</summary>
    public void Register(PopupObjectParent popup) => registry.Add(popup);

    /// <summary>Unregisters a popup that is being destroyed. If it was open, the one beneath returns.</summary>
    public void UnRegister(PopupObjectParent popup)
    {
        if (registry.Remove(popup) && stack.Has(popup.PopupId))
            HidePopup(popup.PopupId);
    }

    public void ShowPopup(
        PopupArgs popup,
        bool autoDirection = true,
        bool pushToStack = true,
        Action? onComplete = null
    )
    {
        registry.Prepare(popup.Popup);
        shows.Enqueue(new PopupShowRequest(popup, autoDirection, pushToStack, onComplete));
        if (!showing.IsRunning)
            showing = Run(ProcessShows);
    }

    /// <summary>Shows how a battle ended, once the player has closed his windows and no other special battle runs.</summary>
    /// <param name="wayBack">Where he had set out; the result opens over it. Who has gone elsewhere is not led back.</param>
    public void ShowOutcome(PopupArgs? wayBack, PopupArgs? result)
    {
        var origin = (wayBack ?? result)!.Popup;
        outcomes.GetValueOrDefault(origin).Stop(); // one that still waits leads on from where the player has been since
        if (MustWait())
            wayBack = null;
        outcomes[origin] = Run(async ct =>
        {
            while (MustWait())
                await Frames.Next(ct);
            if (wayBack != null)
                ShowPopup(wayBack);
            if (result != null)
                ShowPopup(result);
        });

        bool MustWait() => RunningFight.IsSpecial || HasWindow;
    }

    /// <summary>
    /// For work that asks the server and then opens or starts something. It ends when the popup on top closes or another
    /// opens over it: a late answer must not take the player away from what he has gone on to.
    /// </summary>
    public Running RunInPopup(Func<CancellationToken, Task> work)
    {
        var asking = stack.Top;
        var running = Run(work);
        Run(async ct =>
        {
            await Frames.Until(() => stack.Top != asking || !running.IsRunning, ct);
            running.Stop();
        });
        return running;
    }

    /// <summary>Closes the popup if it is on top when the request's turn comes.</summary>
    public void HidePopup(GameScenePopupIndex id, bool autoDirection = true, Action? onComplete = null) =>
        Run(ct => Hide(id, autoDirection, onComplete, ct));

    /// <summary>
    /// Queues an automatic notice, shown when no popup is open and the guide is silent. Returns false if it is already
    /// queued or shown.
    /// </summary>
    /// <param name="isLasting">For what the player must not miss: closing all popups does not drop it.</param>
    public bool EnqueueSequentialPopup(
        PopupArgs popup,
        bool autoDirection = true,
        Action? onOpened = null,
        bool isLasting = false
    )
    {
        if (notice == popup.Popup || notices.Any(n => n.Id == popup.Popup))
            return false;
        registry.Prepare(popup.Popup);
        notices.Enqueue(new PopupShowRequest(popup, autoDirection, OnComplete: onOpened, IsLasting: isLasting));
        if (!showingNotices.IsRunning)
            showingNotices = Run(ProcessNotices);
        return true;
    }

    /// <summary>
    /// Closes all popups without animation, after the running transition, and drops all queued requests except lasting
    /// notices.
    /// </summary>
    public void RequestHidePopupAll()
    {
        DropAll();
        if (!isChanging)
        {
            HideAll();
            return;
        }
        hidesAllNext = true;
        CutOpeningShort(stack.Top);
    }

    /// <summary>Closes all popups and then opens this one. Ignored while another such request is under way.</summary>
    public void RequestHideAllAndShowPopup(
        PopupArgs nextPopup,
        bool autoDirection = true,
        bool pushToStack = true,
        Action? onComplete = null
    )
    {
        if (!isReplacing)
            Run(ct => Replace(new PopupShowRequest(nextPopup, autoDirection, pushToStack, onComplete), ct));
    }

    private async Task ProcessShows(CancellationToken ct)
    {
        while (shows.Count > 0)
        {
            await Frames.Until(() => IsIdle && waitingHides == 0 && IsFirstPrepared(shows), ct);
            if (!shows.TryDequeue(out var next))
                break;
            if (!IsSummoning)
                await Show(next, ct);
            stack.RefreshBattle(); // it may not have opened
        }
    }

    private async Task ProcessNotices(CancellationToken ct)
    {
        while (notices.Count > 0)
        {
            await Frames.Until(() => notices.Count == 0 || (IsFreeForNotice && IsFirstPrepared(notices)), ct);
            if (!notices.TryDequeue(out var next))
                break;
            notice = next.Id;
            await Show(next, ct);
            while (stack.Has(notice))
                await Frames.Next(ct);
            notice = default;
        }
    }

    private bool IsFirstPrepared(Queue<PopupShowRequest> requests) =>
        !requests.TryPeek(out var next) || registry.IsPrepared(next.Id);

    private async Task Show(PopupShowRequest request, CancellationToken ct)
    {
        LastOpening = Time.RealNow;
        if (await Change(() => stack.Open(request, ct), ct))
            Guard.Run(request.OnComplete, this);
    }

    private async Task Hide(GameScenePopupIndex id, bool animated, Action? onComplete, CancellationToken ct)
    {
        Input.Hold(true); // a quick press is meant for what comes back
        try
        {
            waitingHides++;
            CutOpeningShort(id);
            await Frames.Until(() => IsIdle, ct);
            waitingHides--;
            await Change(Close, ct);
        }
        finally
        {
            Input.Hold(false);
        }
        Guard.Run(onComplete, this);

        async Task Close()
        {
            if (await stack.Close(id, animated, ct) && !hidesAllNext)
                stack.Return();
        }
    }

    /// <summary>Runs a transition, and then hides all popups if that was asked for meanwhile.</summary>
    /// <returns>Whether the transition has succeeded and its result stays.</returns>
    private async Task<bool> Change(Func<Task> transition, CancellationToken ct)
    {
        isChanging = true;
        var succeeded = true;
        try
        {
            await transition();
        }
        catch (Exception failure) when (!ct.IsCancellationRequested)
        {
            succeeded = false;
            Log.Failure(failure, this);
        }
        isChanging = false;
        if (!hidesAllNext)
            return succeeded;
        HideAll();
        return false;
    }

    private async Task Replace(PopupShowRequest request, CancellationToken ct)
    {
        isReplacing = true;
        registry.Prepare(request.Id);
        await Frames.Until(() => !isChanging, ct);
        Display.KeepsPicture = stack.Count > 0; // until the next one has been loaded
        try
        {
            HideAll();
            isChanging = true;
            await Frames.Delay(Clock.Real, ReplacePauseSeconds, ct);
            while (!registry.IsPrepared(request.Id))
                await Frames.Next(ct);
            isReplacing = false;
            await Show(request, ct);
            stack.RefreshBattle(); // it may not have opened
        }
        finally
        {
            Display.KeepsPicture = false;
        }
    }

    /// <summary>On a slow computer the rest takes seconds, in which a click to close the popup seems to do nothing.</summary>
    private void CutOpeningShort(GameScenePopupIndex id)
    {
        if (isChanging && stack.Top == id)
            registry.Find(id)?.KillAnimation();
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
        for (var left = notices.Count; left > 0; left--)
        {
            if (notices.Dequeue() is { IsLasting: true } lasting)
                notices.Enqueue(lasting);
        }
        shows.Clear();
    }
}
