using Engine;

namespace Game.Screens;

/// <summary>The rays over the whole field, and the word above it, while a fever lasts.</summary>
public sealed class FeverLight : Component
{
    [Wired]
    private SceneObject words = null!;

    public void Show(bool isActive)
    {
        if (Object.ActiveSelf == isActive)
            return;
        Object.SetActive(isActive);
        if (!isActive)
            return;
        words.Pop(2.2f, 0.5f);
        SoundManager.PlayInterface("SFX/ZirerEvolution");
    }
}
