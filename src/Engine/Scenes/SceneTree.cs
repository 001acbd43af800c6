namespace Engine;

/// <summary>The running game's objects.</summary>
internal sealed class SceneTree
{
    private readonly Stack<List<SceneObject>> spare = new();
    private int lastId;

    public SceneTree()
    {
        var app = App.Current;
        app.On(Phase.Update, Updates.Update);
        app.On(Phase.Late, Updates.LateUpdate);
        app.On(Phase.Destroy, Bury);
    }

    public List<SceneObject> Roots { get; } = [];
    public UpdateLists Updates { get; } = new();
    public List<SceneObject> Destroyed { get; } = [];
    public List<Component> DestroyedComponents { get; } = [];

    public int NextId() => ++lastId;

    public List<SceneObject> RentList() => spare.TryPop(out var list) ? list : [];

    public void ReturnList(List<SceneObject> list)
    {
        list.Clear();
        spare.Push(list);
    }

    // Last hooks may destroy more, which is then told too.
    public void Bury()
    {
        for (var i = 0; i < DestroyedComponents.Count; i++)
            LifeCycle.Bury(DestroyedComponents[i]);
        DestroyedComponents.Clear();
        for (var i = 0; i < Destroyed.Count; i++)
            LifeCycle.Bury(Destroyed[i]);
        Destroyed.Clear();
    }
}
