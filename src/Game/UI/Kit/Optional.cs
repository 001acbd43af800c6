using Engine;

namespace Game;

/// <summary>Hides a template's part when it was given no sprite or text.</summary>
public sealed class Optional : Component
{
    public override void OnWake()
    {
        base.OnWake();
        if (Object.Get<Image>() is { Sprite: null } || Object.Get<Label>() is { Text: "" })
            Object.SetActive(false);
    }
}

public static class OptionalParts
{
    /// <summary>Shows a sprite, or hides the image for null.</summary>
    public static void Show(this Image image, Sprite? sprite)
    {
        image.Sprite = sprite;
        image.Object.SetActive(sprite != null);
    }

    /// <summary>Shows a text, or hides the label for an empty one.</summary>
    public static void Show(this Label label, string words)
    {
        label.Text = words;
        label.Object.SetActive(words != "");
    }
}
