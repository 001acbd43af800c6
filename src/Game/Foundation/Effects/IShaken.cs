namespace Game;

/// <summary>A unit that jerks when it is struck.</summary>
public interface IShaken
{
    void ShakeSkeleton(float amount, float duration);
}
