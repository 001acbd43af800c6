using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>Gives each fight its landscape and music, and reads the pictures of the next chapter ahead.</summary>
public sealed class Scenery : Component
{
    private const float WideViewLift = 1;

    /// <summary>Named as the endings of their sprites. They repeat and follow the camera by themselves.</summary>
    private readonly List<Backdrop> layers = [];
    private int preloadedChapter = -1;

    public override void OnWake()
    {
        base.OnWake();
        Object.InChildren(layers);
        GlobalEventModule.AddEvent(StageEvent.Restarted, Show, this);
    }

    private void Show()
    {
        var stage = StageManager.Instance;
        SetView(isWide: stage.IsInRaid);
        if (Assets.Get<StageThemeData>().Of(Stages.Now, stage.stageType, stage.sp_Stage_Type) is not { } theme)
            return;
        ShownPages.LetGo(Object); // else the last landscape stays in memory while the result of a raid is loaded
        var light = (stage.Special as RaidBattle)?.Monster.Light ?? theme.Light;
        foreach (var layer in layers)
        {
            layer.Sprite = SpriteOf(theme.Landscape, layer);
            layer.Color = light;
        }
        SoundManager.Instance.Play(theme.Music, Define.Sound.BGM);

        var chapter = Stages.ChapterOf(Stages.Now + 1);
        if (chapter == preloadedChapter)
            return;
        preloadedChapter = chapter;
        Run(ct => Preload(chapter, ct));
    }

    /// <summary>A raid's camera sees more, so the landscape grows with it.</summary>
    private void SetView(bool isWide)
    {
        var halfHeight = isWide ? CameraController.RaidOrthoSize : CameraController.DefaultOrthoSize;
        CameraController.Instance.MainCamera.HalfHeight = halfHeight;
        Object.LocalScale = new Vector2(halfHeight / CameraController.DefaultOrthoSize);
        Object.LocalPosition = new Vector2(0, isWide ? WideViewLift : 0);
    }

    private static Sprite? SpriteOf(string landscape, Backdrop layer) =>
        Sprites.Get($"{landscape}_{layer.Object.Name}");

    // One picture a frame, so that no frame is long.
    private async Task Preload(int chapter, CancellationToken ct)
    {
        await Frames.Delay(Clock.Game, 1, ct);
        // A game that nobody draws reads no pictures at all.
        if (layers[0].Sprite is not { Page.IsReady: true })
            return;
        foreach (var layer in layers)
        {
            SpriteOf(Assets.Get<StageThemeData>().OfChapter(chapter).Landscape, layer)?.Page.Prepare();
            await Frames.Next(ct);
        }
        var roster = Assets.Get<ChapterMonsterCompositionSO>().GetChapter(chapter);
        foreach (var entry in roster.Monsters.Append(roster.StageBoss).Append(roster.ChapterBoss))
        {
            Skeletons.Get(entry.Figure)?.Prepare();
            await Frames.Next(ct);
        }
    }
}
