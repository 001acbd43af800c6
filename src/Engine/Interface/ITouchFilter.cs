using System.Numerics;

namespace Engine;

/// <summary>Decides where the visuals of its object take a press, and where they let it through.</summary>
public interface ITouchFilter
{
    bool Takes(Vector2 screen);
}
