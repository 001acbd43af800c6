using Engine;

namespace Game.Screens;

/// <summary>Keeps one pooled view for each piece of a game's list, for as long as the piece is in it.</summary>
/// <param name="show">Runs every frame.</param>
/// <param name="appear">Runs when a piece gets its view, before that is switched on.</param>
public sealed class PieceViews<TPiece, TView>(
    Template template,
    SceneObject parent,
    Action<TView, TPiece> show,
    Action<TView, TPiece>? appear = null
)
    where TPiece : class
    where TView : Component
{
    private readonly Dictionary<TPiece, TView> views = new(ReferenceEqualityComparer.Instance);
    private readonly HashSet<TPiece> present = new(ReferenceEqualityComparer.Instance);
    private readonly Stack<TView> idle = [];

    public TView? ViewOf(TPiece piece) => views.GetValueOrDefault(piece);

    public void Show(IReadOnlyList<TPiece> pieces)
    {
        present.Clear();
        for (var i = 0; i < pieces.Count; i++)
            present.Add(pieces[i]);
        foreach (var (piece, view) in views)
        {
            if (!present.Contains(piece))
                Release(piece, view);
        }
        for (var i = 0; i < pieces.Count; i++)
        {
            var view = ViewOf(pieces[i]) ?? Take(pieces[i]);
            show(view, pieces[i]);
            view.Object.SetActive(true);
        }
    }

    private TView Take(TPiece piece)
    {
        var view = views[piece] = idle.TryPop(out var used) ? used : template.Create<TView>(parent, active: false);
        appear?.Invoke(view, piece);
        return view;
    }

    private void Release(TPiece piece, TView view)
    {
        views.Remove(piece);
        view.Object.SetActive(false);
        idle.Push(view);
    }
}
