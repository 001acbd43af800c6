using Engine;

namespace Game;

/// <summary>
/// Plays all music and effects at the volumes in <see cref="Options"/>. Music fades out before the next track; effects
/// beyond the limits are dropped.
/// </summary>
public sealed class SoundManager : Singleton<SoundManager>
{
    private const string TitleMusic = "BGM/Title";
    private const string GenderSelectMusic = "BGM/Evening";

    /// <summary>The volume that fading music loses per second of game time.</summary>
    private const float FadeSpeed = 1;

    /// <summary>Effects that bypass the limits, so that they are heard in any battle.</summary>
    private static readonly HashSet<string> Important =
    [
        "SFX/QuestClearSFX",
        "SFX/BoxOpenSFX",
        "SFX/BoxShakeSFX",
        "SFX/UnlockSFX",
        "SFX/ItemGetPopup",
        "SFX/ZirerEvolution",
        "SFX/ZirerHatching",
        "SFX/BuildingSound",
    ];

    private readonly EffectThrottle throttle = new();
    private readonly EffectClips clips = new();
    private Source bgm = null!;
    private Source effect = null!;
    private Source battleEffect = null!;
    private Source miniGameEffect = null!;
    private Source priorityEffect = null!;
    private SoundClip? nextMusic;
    private bool isMiniGameEffectOn;
    private bool isMutedByAd;

    /// <summary>The effect channel for screens that also appear inside mini-games.</summary>
    public Define.Sound CommonUiEffectChannel => isMiniGameEffectOn ? Define.Sound.MiniGameEffect : Define.Sound.Effect;

    protected override bool SurvivesScenes => true;

    public override void OnWake()
    {
        base.OnWake();
        bgm = AddSource(0);
        bgm.Loop = true;
        effect = AddSource(128);
        battleEffect = AddSource(192);
        miniGameEffect = AddSource(128);
        priorityEffect = AddSource(0);
        Options.Ins.Music.Changed.Add(_ => SetVolumes(), this);
        Options.Ins.Effects.Changed.Add(_ => SetVolumes(), this);
        App.Current.Paused.Add(paused => Sound.Paused = paused, this);
        App.Current.Quitting.Add(() => Sound.Paused = true, this);
        SetVolumes();
        PlayTitleBGM();
    }

    /// <summary>
    /// Plays an interface effect such as "SFX/WindowOpen". Does nothing when there is no sound manager.
    /// </summary>
    public static void PlayInterface(string sound)
    {
        if (HasInstance)
            Instance.Play(sound, Instance.CommonUiEffectChannel);
    }

    /// <summary>Plays a sound by its path, such as "SFX/LevelUp". Important effects bypass the limits.</summary>
    public void Play(string path, Define.Sound type)
    {
        if (type == Define.Sound.BGM)
            Play(Sound.Get(path), type);
        else if (type != Define.Sound.MiniGameEffect && Important.Contains(path))
            PlayPriority(clips.Get(path));
        else
            Play(clips.Get(path), type);
    }

    public void Play(SoundClip? clip, Define.Sound type)
    {
        if (clip == null)
            return;
        if (type == Define.Sound.BGM)
        {
            SwitchMusic(clip);
            return;
        }
        var isBattle = type == Define.Sound.BattleEffect;
        var source =
            isBattle ? battleEffect
            : type == Define.Sound.MiniGameEffect ? miniGameEffect
            : effect;
        if (source.Volume <= 0 || (isBattle && PopupManager.IsAnyOpen))
            return; // the battle is silent behind popups
        if (throttle.Admits(clip, isBattle))
            source.PlayOnce(clip);
    }

    /// <summary>Plays an effect regardless of limits and open popups.</summary>
    public void PlayPriority(SoundClip? clip, float volumeScale = 1)
    {
        if (clip != null && priorityEffect.Volume > 0 && throttle.AdmitsImportant(clip))
            priorityEffect.PlayOnce(clip, volumeScale);
    }

    /// <summary>Starts the title music without a fade.</summary>
    public void PlayTitleBGM() => StartMusic(Sound.Get(TitleMusic));

    public void PlayGenderSelectBgm() => Play(GenderSelectMusic, Define.Sound.BGM);

    /// <summary>Turns the mini-game channel on, at full volume, or off.</summary>
    public void SetActiveMiniGameEffect(bool on)
    {
        isMiniGameEffectOn = on;
        SetVolumes();
    }

    public void MuteForAd() => SetMutedByAd(true);

    public void RestoreFromAd() => SetMutedByAd(false);

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (nextMusic == null)
            return;
        bgm.Volume = Math.Max(0, bgm.Volume - FadeSpeed * Time.Delta);
        if (bgm.Volume == 0)
            StartMusic(nextMusic);
    }

    private Source AddSource(int priority)
    {
        var source = Object.Add<Source>();
        source.Priority = priority;
        return source;
    }

    private void SwitchMusic(SoundClip clip)
    {
        nextMusic = clip == bgm.Clip ? null : clip;
        if (nextMusic == null)
            SetVolumes(); // undoes a fade that had begun for another track
    }

    private void StartMusic(SoundClip? clip)
    {
        nextMusic = null;
        bgm.Clip = clip;
        SetVolumes();
        bgm.Play();
    }

    private void SetMutedByAd(bool muted)
    {
        isMutedByAd = muted;
        SetVolumes();
    }

    private void SetVolumes()
    {
        var music = isMutedByAd ? 0 : Options.Ins.Music.Level;
        bgm.Volume = nextMusic == null ? music : Math.Min(bgm.Volume, music); // does not interrupt a fade
        effect.Volume = battleEffect.Volume = priorityEffect.Volume = isMutedByAd ? 0 : Options.Ins.Effects.Level;
        miniGameEffect.Volume = isMiniGameEffectOn && !isMutedByAd ? 1 : 0;
    }
}
