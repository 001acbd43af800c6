using Engine;

namespace Game;

/// <summary>What the player can switch off to see less or to save power.</summary>
[Flags]
public enum Option
{
    AutoEnergyMode = 1,
    ZirerSkillIllust = 2,
    DamageText = 4,
    StatusEffect = 8,
    MonsterAtkEffect = 16,
    MonsterDeadEffect = 32,
    DropItemEffect = 64,
    PlayerAtkEffect = 128,
    ZirerMuzzleEffect = 256,
    ZirerArrowEffect = 512,
    ZirerHitEffect = 1024,

    /// <summary>The options that are suspended while a popup is open.</summary>
    BehindPopups = ZirerSkillIllust | DamageText | StatusEffect | MonsterAtkEffect | MonsterDeadEffect | DropItemEffect,
}

public enum GraphicsLevel
{
    Low = 1,
    Normal = 2,
    High = 3,
}

/// <summary>The options of this device. They are not part of the cloud save, and a logout clears them.</summary>
public sealed class Options
{
    private const string VibrationKey = "onVibration";
    private const string GraphicsKey = "graphicSettings";
    private const Option EveryOption = (Option)~0;

    private static readonly IReadOnlyDictionary<Option, string> Keys = new Dictionary<Option, string>
    {
        [Option.AutoEnergyMode] = "autoEnergyMode",
        [Option.ZirerSkillIllust] = "onZirerSkillIllust",
        [Option.DamageText] = "onDamageText",
        [Option.PlayerAtkEffect] = "onPlayerAtkEffect",
        [Option.ZirerMuzzleEffect] = "onZirerMuzzleEffect",
        [Option.ZirerArrowEffect] = "onZirerArrowEffect",
        [Option.ZirerHitEffect] = "onZirerHitEffect",
        [Option.StatusEffect] = "onStatusEffect",
        [Option.MonsterAtkEffect] = "onMonsterAtkEffect",
        [Option.MonsterDeadEffect] = "monsterDeadEffect",
        [Option.DropItemEffect] = "dropItemEffect",
    };

    private Option shown;

    public Options()
    {
        OnEveryEffect();
        App.Current.Device.VibrationOn = Vibration;
    }

    public static Options Ins => App.Current.Shared<Options>();

    public SoundOption Music { get; } = new("playBGM");
    public SoundOption Effects { get; } = new("playSFX");

    public bool Vibration
    {
        get => IsSet(VibrationKey);
        set
        {
            Set(VibrationKey, value);
            App.Current.Device.VibrationOn = value;
        }
    }

    /// <summary>High until the player chooses.</summary>
    public GraphicsLevel Graphics
    {
        get => Prefs.Get(GraphicsKey, 0) is > 0 and var level ? (GraphicsLevel)level : GraphicsLevel.High;
        set => Prefs.Set(GraphicsKey, (int)value);
    }

    /// <summary>The frame-rate counter is off at every start.</summary>
    public bool ShowsFrameRate { get; set; }

    /// <summary>Whether popups hide the battle, whose sounds are then silent.</summary>
    public bool IsBattleCovered { get; private set; }

    /// <summary>Whether the option is in effect now. Called for every shot and hit.</summary>
    public bool IsOn(Option option) => (shown & option) == option;

    /// <summary>The player's choice, regardless of whether the option is suspended.</summary>
    public bool IsChosen(Option option) => IsSet(Keys[option]);

    public void Choose(Option option, bool on)
    {
        Set(Keys[option], on);
        shown = on ? shown | option : shown & ~option;
    }

    /// <summary>Suspends the effects that a popup would cover, and the battle's sounds.</summary>
    public void OffEffect()
    {
        IsBattleCovered = true;
        shown &= ~Option.BehindPopups;
    }

    public void OnEffect()
    {
        IsBattleCovered = false;
        Show(Option.BehindPopups);
    }

    /// <summary>Suspends all effects and sound, for power saving or a mini-game.</summary>
    public void OffEveryEffect()
    {
        shown = 0;
        Music.IsSilenced = Effects.IsSilenced = true;
    }

    public void OnEveryEffect()
    {
        Show(EveryOption);
        Music.IsSilenced = Effects.IsSilenced = false;
    }

    /// <summary>Turns everything on, for a new player.</summary>
    public void InitEffect()
    {
        foreach (var option in Keys.Keys)
            Choose(option, true);
        Vibration = true;
        ShowsFrameRate = false;
        Music.Reset();
        Effects.Reset();
    }

    private void Show(Option options) =>
        shown = Keys
            .Keys.Where(option => options.HasFlag(option))
            .Aggregate(shown & ~options, (all, option) => IsChosen(option) ? all | option : all);

    internal static bool IsSet(string key) => Prefs.Get(key, 1) == 1;

    internal static void Set(string key, bool on) => Prefs.Set(key, on ? 1 : 0);
}
