/*
 * Sends item icons flying from a place on screen to a fly target, which jumps when particles
 * arrive. The shorter overloads end in the long Play, which chooses the canvas, target, trail and
 * sound and then starts an emitter. Emitters are pooled: Play takes one from the idle stack or
 * creates one, and it goes back once all its particles have ended. Bursts that overlap in time
 * therefore each have their own emitter and target.
 */
using System.Numerics;
using Engine;
using static Game.Define.MoneyVisualType;

namespace Game;

/// <summary>Bursts of an item's icon that fly from where it was gained to its <see cref="FlyTarget"/>.</summary>
public sealed class UIVfxManager : Singleton<UIVfxManager>, ISingletonPrefab
{
    private const int MostParticles = 10;
    private const int Waves = 4;
    private const int PopupCanvasOrder = 100;
    private const float WaveSeconds = 0.08f;

    private readonly Stack<Emitter> idle = [];

    [Wired]
    private Canvas beneathPopups = null!,
        abovePopups = null!;

    [Wired]
    private Template icons = null!;

    /// <summary>With ten icons at most.</summary>
    public void PlayParticles(MoneyVisualType type, int count, SceneObject from, bool isAboveAll = false) =>
        Play(type, Math.Min(count, MostParticles), from.Space!, from.Position, isAboveAll: isAboveAll);

    /// <summary>From an object of a world or a canvas. Nothing flies while no target of the item is shown.</summary>
    public void Play(MoneyVisualType type, int count, SceneObject from, bool playSound = true) =>
        Play(type, count, from.Space!, from.Position, playSound);

    /// <param name="target">Another target than the item's own.</param>
    /// <param name="isAboveAll">Also out of the battle screen, whose icons otherwise fly beneath popups and talks.</param>
    public void Play(
        MoneyVisualType type,
        int count,
        ISpace space,
        Vector2 place,
        bool playSound = true,
        FlyTarget? target = null,
        bool isAboveAll = false
    )
    {
        // A space that is not a canvas counts as battle; a canvas is judged by its order.
        var inBattle = space is not Canvas start || IsInBattle(start);
        target ??= FlyTarget.Of(type, inBattle);
        // Must come before an emitter is taken: one popped but not played would not get back to
        // the stack.
        if (target == null || count <= 0)
            return;
        var canvas = inBattle && !isAboveAll ? beneathPopups : abovePopups;
        var emitter = idle.TryPop(out var used) ? used : CreateEmitter();
        emitter.Target = target;
        var particles = emitter.Particles;
        // A reused emitter may still hang under the other canvas, and the position below is
        // computed for this one.
        particles.Object.SetParent(canvas.Object);
        particles.Object.Position = canvas.FromScreen(space.ToScreen(place));
        particles.Sprite = ItemSpriteSo.GetItemSprite(type);
        particles.Target = target.Point;
        var trail = TrailColor(type);
        particles.Trails = trail != null;
        particles.TrailColor = trail ?? Color.White;
        particles.Bursts.Clear();
        // Splits the count over up to four waves, 0.08 seconds apart, with the remainder in the
        // earliest: 10 gives 3, 3, 2, 2, and 2 gives 1, 1.
        for (var wave = 0; wave < Math.Min(Waves, count); wave++)
            particles.Bursts.Add(new Burst((count + Waves - 1 - wave) / Waves, wave * WaveSeconds));
        particles.Object.SetActive(true);
        particles.Play();
        if (playSound && SoundOf(type) is { } sound)
            SoundManager.Instance.Play(sound, inBattle ? Define.Sound.BattleEffect : Define.Sound.Effect);
    }

    /// <summary>
    /// A canvas without an order counts as 0 and so as battle; 99 is still battle, 100 is not.
    /// </summary>
    internal static bool IsInBattle(Canvas canvas) => (canvas.Order ?? 0) < PopupCanvasOrder;

    private static Color? TrailColor(MoneyVisualType type) =>
        type switch
        {
            Diamond => Color.Parse("#00F5FF"),
            WeaponSummonTicket => Color.Parse("#FF0006"),
            CoreSummonTicket => Color.Parse("#0048FF"),
            ZirerSummonTicket => Color.Parse("#FF5100"),
            PartSummonTicket => Color.Parse("#00A209"),
            SkillNormalSummonTicket => Color.White,
            _ => null,
        };

    private static SoundClip? SoundOf(MoneyVisualType type)
    {
        var sounds = Assets.Get<EffectSoundData>();
        // The ticket case is a range, so it depends on the order of the enum's values: one
        // inserted between its ends gets the ticket sound too.
        return type switch
        {
            Gold => sounds.GoldSound,
            Exp => sounds.ExpSound,
            EnchantStone => sounds.EnchantStoneSound,
            Diamond => sounds.DiaSound,
            Part => sounds.PartsSound,
            SpiritStone => sounds.SpiritStoneSound,
            BountyEnter => sounds.DungeonEnterSound,
            >= WeaponSummonTicket and <= SkillNormalSummonTicket => sounds.SummonTicketSound,
            _ => null,
        };
    }

    private Emitter CreateEmitter()
    {
        var emitter = new Emitter(icons.Create<Particles>(beneathPopups.Object, active: false));
        // Added once per emitter, so it reads the target on arrival; each Play sets a new one.
        emitter.Particles.ParticleArrived.Add(() => emitter.Target?.Jump());
        emitter.Particles.AllEnded.Add(() =>
        {
            emitter.Particles.Object.SetActive(false);
            idle.Push(emitter);
        });
        return emitter;
    }

    private sealed record Emitter(Particles Particles)
    {
        public FlyTarget? Target { get; set; }
    }
}
