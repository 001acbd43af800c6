/*
 * Tests a placed shape against the colliders listed by the physics system, one by one and without
 * the sweep. The public methods only choose the shape, and Of also excludes the asking collider;
 * Find does the rest. Positions are read during the call, so movement since the last physics step
 * counts.
 */
using System.Numerics;

namespace Engine;

/// <summary>
/// Overlap queries on current positions. Each clears the list, fills it oldest collider first, and returns the count.
/// </summary>
public static class Overlap
{
    public static int Circle(
        ISpace? space,
        Vector2 at,
        float radius,
        uint kinds,
        List<Collider> into,
        int max = int.MaxValue
    ) => Find(space, Place(Shape.Circle(radius), at), null, kinds, into, max);

    public static int Capsule(
        ISpace? space,
        Vector2 at,
        Vector2 size,
        uint kinds,
        List<Collider> into,
        int max = int.MaxValue
    ) => Find(space, Place(Shape.Capsule(size.X, size.Y), at), null, kinds, into, max);

    /// <summary>
    /// The default shape has neither half size nor radius, which leaves a point.
    /// </summary>
    public static int Point(ISpace? space, Vector2 at, uint kinds, List<Collider> into, int max = int.MaxValue) =>
        Find(space, Place(default, at), null, kinds, into, max);

    /// <summary>Finds what overlaps a collider at its current position, even if that collider is disabled.</summary>
    public static int Of(Collider self, uint kinds, List<Collider> into, int max = int.MaxValue) =>
        Find(self.Object.Space, self.Footprint, self, kinds, into, max);

    /// <summary>
    /// The matrix only translates, so sizes are in world units.
    /// </summary>
    private static WorldShape Place(Shape shape, Vector2 at) =>
        WorldShape.Of(shape, Vector2.Zero, Matrix3x2.CreateTranslation(at));

    private static int Find(
        ISpace? space,
        in WorldShape place,
        Collider? self,
        uint kinds,
        List<Collider> into,
        int max
    )
    {
        into.Clear();
        var all = App.Current.Shared<PhysicsSystem>().Colliders;
        // The limit is tested before each collider, so a max of zero gives an empty list.
        for (var i = 0; i < all.Count && into.Count < max; i++)
        {
            var one = all[i];
            // The list may still hold disabled colliders, hence IsLive. The overlap test comes
            // last because it has to compute a footprint.
            if (
                (one.Kind & kinds) != 0
                && one.IsLive
                && one != self
                && one.Object.Space == space
                && place.Overlaps(one.Footprint)
            )
                into.Add(one);
        }
        return into.Count;
    }
}
