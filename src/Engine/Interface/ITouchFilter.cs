using System.Numerics;

namespace Engine;

/// <summary>Decides at which points the visuals of its object receive a press.</summary>
public interface ITouchFilter
{
    bool Takes(Vector2 screen);
}
