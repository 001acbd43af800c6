using System.Numerics;
using SkiaSharp;

namespace Engine;

internal static class Matrices
{
    public static SKMatrix ToSkia(this in Matrix3x2 m) => new(m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, 0, 0, 1);

    /// <summary>Converts the matrix for local coordinates whose y points down.</summary>
    public static SKMatrix ToSkiaDown(this in Matrix3x2 m) => new(m.M11, -m.M21, m.M31, m.M12, -m.M22, m.M32, 0, 0, 1);
}
