using Engine;

namespace Game.Screens;

/// <summary>
/// The usual view of a piece. Its object is placed and scaled in the field's units; the child "picture" or "figure"
/// carries the drawing's own scale and offset.
/// </summary>
public sealed class FieldPiece : Component
{
    [Wired]
    private SpriteView? picture;

    [Wired]
    private Skeleton? figure;

    public SpriteView Picture => picture!;
    public Skeleton Figure => figure!;
}
