/*
 * Marks the current set and padlocks the closed ones, while a press only travels out through
 * Chosen and leaves the display as it is until Show is called.
 */
using Engine;

namespace Game.Battle;

/// <summary>Sets of skills, one of which is chosen.</summary>
public sealed class Presets : Component
{
    [Wired]
    private Image[] ground = null!;

    [Wired]
    private SceneObject[] padlock = null!;

    [Wired]
    private Sprite chosen = null!,
        other = null!;

    public Signal<int> Chosen { get; } = new();

    public void Choose(int number) => Chosen.Raise(number);

    public void Show(int current, Func<int, bool> isOpen)
    {
        for (var i = 0; i < ground.Length; i++)
        {
            ground[i].Sprite = i == current ? chosen : other;
            // Shares ground's index, so padlock needs at least as many entries.
            padlock[i].SetActive(!isOpen(i));
        }
    }
}
