using Engine;

namespace Game;

/// <summary>For parts of a template that are there only when they were given a picture or words.</summary>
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
    /// <summary>Shows a picture, or hides its place.</summary>
    public static void Show(this Image image, Sprite? sprite)
    {
        image.Sprite = sprite;
        image.Object.SetActive(sprite != null);
    }

    /// <summary>Shows words, or hides their place.</summary>
    public static void Show(this Label label, string words)
    {
        label.Text = words;
        label.Object.SetActive(words != "");
    }
}
