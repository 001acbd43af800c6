using System.Numerics;

namespace Engine;

/// <summary>Something to be hit. It turns and scales with its object.</summary>
public sealed class Collider : Component
{
    private readonly List<Touch> touches = [];

    private record struct Touch(Collider Other, int Turn, long Seen);

    public Shape Shape { get; set; } = Shape.Circle(0.5f);
    public Vector2 Offset { get; set; }

    /// <summary>One bit: what it is.</summary>
    public uint Kind { get; set; } = 1;

    /// <summary>The kinds that it wants to hear of.</summary>
    public uint Seeks { get; set; }

    /// <summary>Where it stands at this very moment.</summary>
    internal Footprint Footprint => Footprint.Of(Shape, Offset, Object.Matrix);

    internal ISpace? Space;

    /// <summary>Where contacts were last looked for; none since it was switched on.</summary>
    internal Vector2? Last;

    /// <summary>The way that code moved it since then.</summary>
    internal Vector2 Way;
    internal bool IsListed;

    public override void OnEnable() => App.Current.Shared<Contacts>().Add(this);

    /// <summary>Forgets all pairs without a word: on again, it reports what is inside as new.</summary>
    public override void OnDisable()
    {
        touches.Clear();
        Last = null;
    }

    /// <summary>Notes an overlap, and reports it when it is new.</summary>
    internal void Meet(Collider other, long slice)
    {
        for (var i = 0; i < touches.Count; i++)
        {
            if (touches[i].Other != other || touches[i].Turn != other.Turn)
                continue;
            touches[i] = touches[i] with { Seen = slice };
            return;
        }
        touches.Add(new Touch(other, other.Turn, slice));
        Tell(other, static (contact, with) => contact.OnContact(with));
    }

    /// <summary>Ends the pairs that this slice did not see.</summary>
    internal void Part(long slice)
    {
        for (var i = touches.Count - 1; i >= 0 && i < touches.Count; i--)
        {
            var (other, turn, seen) = touches[i];
            if (seen == slice)
                continue;
            touches.RemoveAt(i);
            if (other.IsLive && other.Turn == turn)
                Tell(other, static (contact, with) => contact.OnContactEnd(with));
        }
    }

    private void Tell(Collider other, Action<IContact, Collider> what)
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

/// <summary>Hears of the pairs that a collider of its object seeks.</summary>
public interface IContact
{
    void OnContact(Collider other) { }
    void OnContactEnd(Collider other) { }
}
