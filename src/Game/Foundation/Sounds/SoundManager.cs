using Engine;
using Sound = Engine.Sound;

namespace Game;

/// <summary>
/// Plays all music and effects at the volumes in <see cref="Options"/>. Effects beyond the limits are dropped.
/// </summary>
public sealed class SoundManager : Singleton<SoundManager>
{
    private const string TitleMusic = "BGM/Title";
    private const string GenderSelectMusic = "BGM/Evening";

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
    private MusicTrack battleMusic = null!;
    private MusicTrack popupMusic = null!;
    private Source effect = null!;
    private Source battleEffect = null!;
    private Source miniGameEffect = null!;
    private Source priorityEffect = null!;
    private bool isPopupMusicOn;
    private bool isMiniGameEffectOn;
    private bool isMutedByAd;

    /// <summary>The effect channel for screens that also appear inside mini-games.</summary>
    public Define.Sound CommonUiEffectChannel => isMiniGameEffectOn ? Define.Sound.MiniGameEffect : Define.Sound.Effect;

    /// <summary>The volume of the battle's effects, which are silent behind popups.</summary>
    public float BattleVolume => Options.Ins.IsBattleCovered ? 0 : battleEffect.Volume;

    protected override bool SurvivesScenes => true;

    public override void OnWake()
    {
        base.OnWake();
        battleMusic = new MusicTrack(AddSource(0));
        popupMusic = new MusicTrack(AddSource(0));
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

    /// <summary>
    /// Plays a popup's music in place of the battle's, or returns to the battle's with null. Each goes on where it was
    /// when it is heard again, so that looking into a popup does not make its first bars wear out.
    /// </summary>
    public static void PlayPopupMusic(string? path)
    {
        if (!HasInstance)
            return;
        Instance.isPopupMusicOn = path != null;
        if (path != null)
            Instance.popupMusic.Play(Sound.Get(path));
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
            battleMusic.Play(clip);
            return;
        }
        var isBattle = type == Define.Sound.BattleEffect;
        var source =
            isBattle ? battleEffect
            : type == Define.Sound.MiniGameEffect ? miniGameEffect
            : effect;
        if ((isBattle ? BattleVolume : source.Volume) <= 0)
            return;
        if (throttle.Admits(clip, isBattle))
            source.PlayOnce(clip);
    }

    /// <summary>Plays an effect regardless of limits and open popups.</summary>
    public void PlayPriority(SoundClip? clip)
    {
        if (clip != null && priorityEffect.Volume > 0 && throttle.AdmitsImportant(clip))
            priorityEffect.PlayOnce(clip);
    }

    /// <summary>Starts the title music without a fade.</summary>
    public void PlayTitleBGM()
    {
        PlayPopupMusic(null);
        battleMusic.Start(Sound.Get(TitleMusic));
    }

    public void PlayGenderSelectBgm() => Play(GenderSelectMusic, Define.Sound.BGM);

    /// <summary>Turns the mini-game channel on, also while the other effects are silenced, or off.</summary>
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
        battleMusic.Fade(isHeard: !isPopupMusicOn && popupMusic.IsSilent, Time.RealDelta);
        popupMusic.Fade(isHeard: isPopupMusicOn && battleMusic.IsSilent, Time.RealDelta);
    }

    private Source AddSource(int priority)
    {
        var source = Object.Add<Source>();
        source.Priority = priority;
        return source;
    }

    private void SetMutedByAd(bool muted)
    {
        isMutedByAd = muted;
        SetVolumes();
    }

    private void SetVolumes()
    {
        var options = Options.Ins;
        battleMusic.Volume = popupMusic.Volume = isMutedByAd ? 0 : options.Music.Level;
        effect.Volume = battleEffect.Volume = priorityEffect.Volume = isMutedByAd ? 0 : options.Effects.Level;
        miniGameEffect.Volume = isMiniGameEffectOn && !isMutedByAd ? options.Effects.ChosenLevel : 0;
    }
}
