using Engine;

namespace Game.Screens;

/// <summary>The illustration of a costume at full size.</summary>
public sealed class CostumeZoom : Component
{
    [Wired(".")]
    private ModalPanel modal = null!;

    [Wired]
    private Image illustration = null!;

    public void Open(int costume)
    {
        modal.Open();
        illustration.Sprite = ArcherLook.Illustration(costume);
    }
}
