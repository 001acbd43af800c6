using System.Numerics;

namespace Engine;

/// <content>The transform. Y is up; angles are degrees counter-clockwise.</content>
public sealed partial class SceneObject
{
    private Vector2 localPosition;
    private Vector2 localScale = Vector2.One;
    private float localAngle;
    private Matrix3x2 matrix;
    private bool isMatrixDirty = true;

    /// <summary>The position relative to the parent.</summary>
    public Vector2 LocalPosition
    {
        get => Placing?.Local ?? localPosition;
        set
        {
            if (Placing != null)
                Placing.Local = value;
            else
                localPosition = value;
            InvalidateMatrix();
        }
    }

    public Vector2 LocalScale
    {
        get => localScale;
        set
        {
            localScale = value;
            InvalidateMatrix();
        }
    }

    public float LocalAngle
    {
        get => localAngle;
        set
        {
            localAngle = value;
            InvalidateMatrix();
        }
    }

    /// <summary>The position in its world or canvas.</summary>
    public Vector2 Position
    {
        get => Matrix.Translation;
        set => LocalPosition = Parent == null || OwnSpace != null ? value : Parent.ToLocal(value);
    }

    public float Angle
    {
        get => Parent == null || OwnSpace != null ? localAngle : Parent.Angle + localAngle * RotationSign;
        set => LocalAngle = Parent == null || OwnSpace != null ? value : (value - Parent.Angle) * RotationSign;
    }

    /// <summary>The transform from local coordinates to those of its world or canvas.</summary>
    public ref readonly Matrix3x2 Matrix
    {
        get
        {
            var position = LocalPosition; // updates a stale layout, which may dirty the matrix
            if (!isMatrixDirty)
                return ref matrix;
            isMatrixDirty = false;
            if (OwnSpace != null)
            {
                matrix = Matrix3x2.Identity;
                return ref matrix;
            }
            matrix = LocalMatrix(position);
            if (Parent != null)
                matrix *= Parent.Matrix;
            return ref matrix;
        }
    }

    internal IPlacing? Placing { get; set; }

    // A mirrored parent reverses the direction of rotation.
    private float RotationSign => Parent!.Matrix.GetDeterminant() < 0 ? -1 : 1;

    public Vector2 ToWorld(Vector2 local) => Vector2.Transform(local, Matrix);

    public Vector2 ToLocal(Vector2 world) =>
        Matrix3x2.Invert(Matrix, out var back) ? Vector2.Transform(world, back) : Vector2.Zero;

    /// <summary>
    /// Marks the cached matrices of this subtree dirty. If this one already is, so are all beneath it.
    /// </summary>
    internal void InvalidateMatrix()
    {
        if (isMatrixDirty)
            return;
        isMatrixDirty = true;
        foreach (var child in children)
            child.InvalidateMatrix();
    }

    /// <summary>The local scale and rotation, translated to a position.</summary>
    internal Matrix3x2 LocalMatrix(Vector2 position)
    {
        if (localAngle == 0)
            return new Matrix3x2(localScale.X, 0, 0, localScale.Y, position.X, position.Y);
        var (sin, cos) = MathF.SinCos(localAngle * MathF.PI / 180);
        return new Matrix3x2(
            cos * localScale.X,
            sin * localScale.X,
            -sin * localScale.Y,
            cos * localScale.Y,
            position.X,
            position.Y
        );
    }
}
