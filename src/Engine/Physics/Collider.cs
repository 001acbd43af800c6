using System.Numerics;

namespace Engine;

/// <summary>A collision shape. It rotates and scales with its object.</summary>
public sealed class Collider : Component
{
    private readonly List<Contact> contacts = [];

    private record struct Contact(Collider Other, int EnableVersion, long LastSlice);

    public Shape Shape { get; set; } = Shape.Circle(0.5f);
    public Vector2 Offset { get; set; }

    /// <summary>The single bit that says what it is.</summary>
    public uint Kind { get; set; } = 1;

    /// <summary>The mask of kinds whose contacts it reports.</summary>
    public uint Seeks { get; set; }

    /// <summary>The shape at its current world position.</summary>
    internal WorldShape Footprint => WorldShape.Of(Shape, Offset, Object.Matrix);

    internal ISpace? Space;

    /// <summary>The centre at the last contact check; null when not checked since it was enabled.</summary>
    internal Vector2? LastCenter;

    /// <summary>How far code has moved it since the last check.</summary>
    internal Vector2 Displacement;
    internal bool IsListed;

    public override void OnEnable() => App.Current.Shared<PhysicsSystem>().Add(this);

    /// <summary>Drops all contacts silently, so that re-enabling reports current overlaps as new.</summary>
    public override void OnDisable()
    {
        contacts.Clear();
        LastCenter = null;
    }

    /// <summary>Records an overlap and reports it if it is new.</summary>
    internal void RecordOverlap(Collider other, long slice)
    {
        for (var i = 0; i < contacts.Count; i++)
        {
            if (contacts[i].Other != other || contacts[i].EnableVersion != other.EnableVersion)
                continue;
            contacts[i] = contacts[i] with { LastSlice = slice };
            return;
        }
        contacts.Add(new Contact(other, other.EnableVersion, slice));
        Notify(other, static (contact, with) => contact.OnContact(with));
    }

    /// <summary>Ends the contacts that were not found in this slice.</summary>
    internal void EndStaleContacts(long slice)
    {
        for (var i = contacts.Count - 1; i >= 0 && i < contacts.Count; i--)
        {
            var (other, version, seen) = contacts[i];
            if (seen == slice)
                continue;
            contacts.RemoveAt(i);
            if (other.IsLive && other.EnableVersion == version)
                Notify(other, static (contact, with) => contact.OnContactEnd(with));
        }
    }

    private void Notify(Collider other, Action<IContact, Collider> what)
    {
        var components = Object.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is not IContact contact || !components[i].IsLive)
                continue;
            try
            {
                what(contact, other);
            }
            catch (Exception failure)
            {
                Log.Failure(failure, contact);
            }
        }
    }
}

/// <summary>Receives the contacts of the colliders on its object.</summary>
public interface IContact
{
    void OnContact(Collider other) { }
    void OnContactEnd(Collider other) { }
}
