namespace Game;

/// <summary>The badges of one feature: their conditions, and those that the table does not name. Every derived class is found by itself.</summary>
public abstract class BadgeSet
{
    public virtual IEnumerable<BadgeLink> Links => [];

    public abstract void Register(RedDotManager badges);
}
