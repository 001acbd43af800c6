using Engine;
using Game.Battle;

namespace Game.Screens;

/// <summary>The whole figure of a portrait key: an archer in a costume, or a companion.</summary>
public sealed class ProfileFigure : Component
{
    [Wired]
    private Image archer = null!;

    [Wired]
    private ZirerIllustLoader companion = null!;

    public void Show(int key, Gender gender)
    {
        archer.Show(Profiles.GetIllustration(key, gender));
        if (Profiles.ZirerOf(key) is { } number)
            companion.Load(number);
        else
            companion.Release();
    }
}
