using Engine;

namespace Game.Screens;

/// <summary>The building on a node, in the enemy's colours or under the player's banner.</summary>
public sealed class ConquestMarker : Component
{
    [Wired]
    private SpriteView ground = null!,
        building = null!;

    [Wired]
    private SceneObject banner = null!;

    public void Show(ConquestSite site, bool isCleared)
    {
        var ending = isCleared ? "_won" : "";
        ground.Sprite = Sprites.Get($"node_base{ending}");
        building.Sprite = Sprites.Get($"node_{site.ToString().ToLowerInvariant()}{ending}");
        banner.SetActive(isCleared);
    }
}
