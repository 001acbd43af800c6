namespace Game;

/// <summary>What the product is called, in one place.</summary>
public static class Product
{
    public const string Name = "Tarnwickello";
}
