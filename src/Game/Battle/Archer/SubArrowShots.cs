/*
 * Player calls Shoot at the start of each attack, so a cooldown that ends between attacks waits
 * for the next one. The equipped number picks both the template and the targeting: two shots at
 * the nearest monster, one each at up to three, or a single shot. The time of the last shot and
 * the side to fire from carry over between calls.
 */
using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>Fires the equipped sub-arrow with an attack, from above and below the bow in turn.</summary>
internal sealed class SubArrowShots(Player archer)
{
    private const int Focused = 2;
    private const int Explosive = 3;
    private const int Radiant = 4;
    private const int RadiantTargets = 3;

    private static readonly Vector2 UpperOffset = new(-0.2f, 0.4f);
    /// <summary>
    /// Indexed by the equipped number, so the order must agree with the constants above.
    /// </summary>
    private static readonly string[] Arrows =
    [
        "battle/arrows/NormalSubArrow",
        "battle/arrows/PiercingSubArrow",
        "battle/arrows/FocusedSubArrow",
        "battle/arrows/ExplosiveSubArrow",
        "battle/arrows/RadiantSubArrow",
    ];

    /// <summary>
    /// Starting from the present makes the first shot wait out a cooldown too.
    /// </summary>
    private double lastShot = Time.Now;
    private bool isUp = true;

    public void Shoot()
    {
        var number = SubArrows.Equipped;
        if (number < 0 || Time.Now - lastShot <= SubArrows.Cooldown(number))
            return;
        if (AttackSystem.Instance.GetRangeCloseMonster() is not { } random)
            return;
        // Set only once a target is found, so an attack without one spends no cooldown.
        lastShot = Time.Now;
        var targets = AttackSystem.Instance.monsterCloseList;
        if (number == Focused)
        {
            // It grows with every tier, and starts anew with the sixth.
            var scale = 1.5f * (1 + 0.1f * ((Math.Max(SubArrows.Tier(number), 1) - 1) % 5));
            // Both sides fire at once, so the turn stays as it was.
            Fire(number, targets[0], fromAbove: true, scale);
            Fire(number, targets[0], fromAbove: false, scale);
            return;
        }
        if (number == Radiant)
        {
            for (var i = 0; i < Math.Min(RadiantTargets, targets.Count); i++)
                Fire(number, targets[i], isUp);
        }
        else
            Fire(number, number == Explosive ? targets[0] : random, isUp);
        isUp = !isUp;
    }

    private void Fire(int number, Enemy target, bool fromAbove, float? scale = null)
    {
        // Negating Y alone mirrors the offset: 0.4 above or below, 0.2 back either way.
        var from = archer.View.BowPoint + UpperOffset * new Vector2(1, fromAbove ? 1 : -1);
        AttackSystem.Instance.Fire(Templates.Find(Arrows[number])!, from, target, new Launch { Scale = scale });
    }
}
