namespace Game;

/// <summary>The badges of one feature. Every derived class is found by itself.</summary>
public abstract class BadgeSet
{
    /// <summary>Numbered badges, which have no rows in the table.</summary>
    public virtual IEnumerable<BadgeLink> Links => [];

    public abstract void Register(RedDotManager badges);
}
