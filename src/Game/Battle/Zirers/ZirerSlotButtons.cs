/*
 * Each late update moves one value per place between 0 (hidden) and 1 (full size), then switches,
 * places and scales a button and its mark from it. The place gives the button's position by way of
 * the screen, and the button gives the mark's, so that order must stay.
 */
using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>A button on each open, empty place of the party, while no fight forbids a change.</summary>
public sealed class ZirerSlotButtons : Component
{
    private const float GrowSeconds = 0.25f;

    /// <summary>Clear of the fever's gauge and its flames, which reach up to the lowest places.</summary>
    private const float LowestHeight = 150;

    /// <summary>
    /// Indexed in step with slot, which therefore must not have more than PlaceCount entries.
    /// </summary>
    private readonly float[] shown = new float[ZirerParty.PlaceCount];

    [Wired]
    private SceneObject[] slot = null!;

    public override void OnLateUpdate()
    {
        base.OnLateUpdate();
        var manager = ZirerManager.Instance;
        var isAllowed =
            Unlocks.IsOpen(Feature.Companions)
            && manager.IsSummoned
            && !RunningFight.IsSpecial
            && (StageManager.Instance.stageType == Stage_type.Idle || StageManager.IsAutoChallengeMode);
        for (var i = 0; i < slot.Length; i++)
        {
            var isWanted = isAllowed && manager.Party[i] == null && ZirerParty.IsOpen(i);
            // At 0.25 seconds for the whole way, a frame of 0.05 seconds moves it by 0.2. The
            // clamp ends on exactly 0, which the test below needs.
            shown[i] = Math.Clamp(shown[i] + (isWanted ? 1 : -1) * Time.RealDelta / GrowSeconds, 0, 1);
            var mark = manager.EmptyPlace(i);
            slot[i].SetActive(shown[i] > 0);
            mark.SetActive(shown[i] > 0);
            if (shown[i] == 0)
                continue;
            var place = manager.Place(i);
            var position = Object.Space!.FromScreen(place.Space!.ToScreen(place.Position));
            slot[i].Position = position with { Y = Math.Max(position.Y, LowestHeight) };
            mark.Position = mark.Space!.FromScreen(Object.Space.ToScreen(slot[i].Position));
            mark.LocalScale = new Vector2(Ease.OutBack.At(shown[i]));
        }
    }
}
