namespace Game;

/// <summary>A unit that shakes when it is hit.</summary>
public interface IShaken
{
    void ShakeSkeleton(float amount, float duration);
}
