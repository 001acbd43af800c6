namespace Game;

/// <summary>The badge conditions of one feature. Every derived class is found by itself.</summary>
public abstract class BadgeSet
{
    public abstract void Register(RedDotManager badges);
}
