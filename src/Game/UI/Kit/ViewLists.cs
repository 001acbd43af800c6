using Engine;

namespace Game;

public static class ViewLists
{
    /// <summary>Shows one view for each value. Missing views are made from the template, and spare ones hidden.</summary>
    public static void ShowEach<TValue, TView>(
        this Template template,
        IReadOnlyList<TValue> values,
        List<TView> views,
        SceneObject parent,
        Action<TView, TValue> show
    )
        where TView : Component
    {
        while (views.Count < values.Count)
            views.Add(template.Create<TView>(parent));
        views.ShowEach(values, show);
    }

    /// <summary>Shows a value in each view, and hides the spare ones.</summary>
    public static void ShowEach<TValue, TView>(
        this IReadOnlyList<TView> views,
        IReadOnlyList<TValue> values,
        Action<TView, TValue> show
    )
        where TView : Component
    {
        for (var i = 0; i < views.Count; i++)
        {
            views[i].Object.SetActive(i < values.Count);
            if (i < values.Count)
                show(views[i], values[i]);
        }
    }
}
