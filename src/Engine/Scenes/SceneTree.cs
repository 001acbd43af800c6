/*
 * Holds the scene's root objects and hooks its work into the frame: the constructor registers the
 * update, late and destroy passes with the app. Destroyed objects and components wait in two lists
 * until CallOnDestroy runs their callbacks and clears them.
 */
namespace Engine;

/// <summary>The running game's objects.</summary>
internal sealed class SceneTree
{
    private readonly Stack<List<SceneObject>> listPool = new();
    private int lastId;

    public SceneTree()
    {
        var app = App.Current;
        app.On(Phase.Update, Updates.Update);
        app.On(Phase.Late, Updates.LateUpdate);
        app.On(Phase.Destroy, CallOnDestroy);
    }

    public List<SceneObject> Roots { get; } = [];
    public UpdateLists Updates { get; } = new();
    public List<SceneObject> Destroyed { get; } = [];
    public List<Component> DestroyedComponents { get; } = [];

    public int NextId() => ++lastId;

    public List<SceneObject> RentList() => listPool.TryPop(out var list) ? list : [];

    /// <summary>
    /// The caller must not use the list afterwards, as the next RentList hands it out again.
    /// </summary>
    public void ReturnList(List<SceneObject> list)
    {
        list.Clear();
        listPool.Push(list);
    }

    // OnDestroy may destroy more objects, so the lists can grow during the loops.
    public void CallOnDestroy()
    {
        for (var i = 0; i < DestroyedComponents.Count; i++)
            LifeCycle.CallOnDestroy(DestroyedComponents[i]);
        DestroyedComponents.Clear();
        // Components queued from here on wait for the next call.
        for (var i = 0; i < Destroyed.Count; i++)
            LifeCycle.CallOnDestroy(Destroyed[i]);
        Destroyed.Clear();
    }
}
