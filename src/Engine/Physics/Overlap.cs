using System.Numerics;

namespace Engine;

/// <summary>Asks who stands somewhere at this very moment. Answers replace what the list holds, older colliders first.</summary>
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

    public static int Point(ISpace? space, Vector2 at, uint kinds, List<Collider> into, int max = int.MaxValue) =>
        Find(space, Place(default, at), null, kinds, into, max);

    /// <summary>Who overlaps a collider, wherever it stands now and whether it is on or not.</summary>
    public static int Of(Collider self, uint kinds, List<Collider> into, int max = int.MaxValue) =>
        Find(self.Object.Space, self.Footprint, self, kinds, into, max);

    private static Footprint Place(Shape shape, Vector2 at) =>
        Footprint.Of(shape, Vector2.Zero, Matrix3x2.CreateTranslation(at));

    private static int Find(ISpace? space, in Footprint place, Collider? self, uint kinds, List<Collider> into, int max)
    {
        into.Clear();
        var all = App.Current.Shared<Contacts>().Colliders;
        for (var i = 0; i < all.Count && into.Count < max; i++)
        {
            var one = all[i];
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
