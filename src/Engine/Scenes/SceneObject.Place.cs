using System.Numerics;

namespace Engine;

/// <content>Where an object stands: y is up, angles are degrees counter-clockwise.</content>
public sealed partial class SceneObject
{
    private Vector2 localPosition;
    private Vector2 localScale = Vector2.One;
    private float localAngle;
    private Matrix3x2 matrix;
    private bool moved = true;

    /// <summary>Relative to the parent.</summary>
    public Vector2 LocalPosition
    {
        get => Placing?.Local ?? localPosition;
        set
        {
            if (Placing != null)
                Placing.Local = value;
            else
                localPosition = value;
            Moved();
        }
    }

    public Vector2 LocalScale
    {
        get => localScale;
        set
        {
            localScale = value;
            Moved();
        }
    }

    public float LocalAngle
    {
        get => localAngle;
        set
        {
            localAngle = value;
            Moved();
        }
    }

    /// <summary>In its world or canvas.</summary>
    public Vector2 Position
    {
        get => Matrix.Translation;
        set => LocalPosition = Parent == null || OwnSpace != null ? value : Parent.ToLocal(value);
    }

    public float Angle
    {
        get => Parent == null || OwnSpace != null ? localAngle : Parent.Angle + localAngle * Turn;
        set => LocalAngle = Parent == null || OwnSpace != null ? value : (value - Parent.Angle) * Turn;
    }

    /// <summary>From its own places to those of its world or canvas.</summary>
    public ref readonly Matrix3x2 Matrix
    {
        get
        {
            var position = LocalPosition; // settles a layout that is out of date
            if (!moved)
                return ref matrix;
            moved = false;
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

    // A mirrored parent turns its children the other way round.
    private float Turn => Parent!.Matrix.GetDeterminant() < 0 ? -1 : 1;

    public Vector2 ToWorld(Vector2 local) => Vector2.Transform(local, Matrix);

    public Vector2 ToLocal(Vector2 world) =>
        Matrix3x2.Invert(Matrix, out var back) ? Vector2.Transform(world, back) : Vector2.Zero;

    /// <summary>What hangs on its place is out of date. Beneath something moved everything already is.</summary>
    internal void Moved()
    {
        if (moved)
            return;
        moved = true;
        foreach (var child in children)
            child.Moved();
    }

    /// <summary>Its own turn and scale, standing at a place.</summary>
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
