/*
 * Fills the controls of the options popup from the stored options and writes each change straight
 * back. OnWake and OnStart set a control to its stored value first and only then add its listener,
 * so that the filling is not taken for a choice of the player. The switch for reward notices goes
 * another way: it shows what QVAlarm answers, asked on enabling, when QVAlarm signals a change and
 * after the player has flipped it. The preferences are saved when the component is disabled.
 */
using Engine;

namespace Game.Screens;

/// <summary>The switches of the options popup. The row of an <see cref="Option"/> has its name.</summary>
public sealed class DeviceOptions : Component
{
    private static readonly Color VolumeOnColor = Color.Parse("#31af7f");
    private static readonly Color VolumeOffColor = Color.Parse("#71747b");

    [Wired]
    private SceneObject music = null!,
        sounds = null!;

    [Wired]
    private Toggle vibration = null!,
        frameCounter = null!,
        rewardNotices = null!,
        nightNotices = null!;

    [Wired]
    private UITabGroup graphics = null!;

    private static Options Options => Options.Ins;
    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    public override void OnWake()
    {
        base.OnWake();
        Bind(music, Options.Music);
        Bind(sounds, Options.Effects);
        Bind(vibration, Options.Vibration, on => Options.Vibration = on);
        vibration.Object.SetActive(App.Current.Device.CanVibrate);
        Bind(frameCounter, Options.ShowsFrameRate, FrameCounter.Show);
        rewardNotices.Changed.Add(ChooseNotices, this);
        QVAlarm.Ins.Changed.Add(ShowNotices, this);
        Bind(nightNotices, Data.onAlarmN.Value == 1, on => Data.onAlarmN.Value = on ? 1 : 0);
        // IsPow2 keeps the options that are a single bit and drops zero and combinations: 4
        // passes, 0 and 6 do not. Each one kept needs a child object of exactly its name with a
        // Toggle on it, or waking fails here.
        foreach (var option in Enum.GetValues<Option>().Where(option => int.IsPow2((int)option)))
            Bind(Object.Find($"{option}")!.Get<Toggle>()!, Options.IsChosen(option), on => Options.Choose(option, on));
    }

    public override void OnStart()
    {
        base.OnStart();
        graphics.Init();
        // Tabs are counted from 0, so the level is taken relative to Low: Low itself selects tab
        // 0, the value after it tab 1.
        graphics.Select(Options.Graphics - GraphicsLevel.Low);
        graphics.OnSelected.Add(ChooseGraphics, this);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        ShowNotices();
        nightNotices.IsOn = Data.onAlarmN.Value == 1;
    }

    public override void OnDisable()
    {
        Prefs.Save();
        base.OnDisable();
    }

    public void SavePower() => EnergySaveController.Instance.StartEnergySaving();

    private static void ChooseGraphics(UITab tab)
    {
        // The object of a tab must be named like a member of GraphicsLevel, since Enum.Parse
        // throws on a name it does not know.
        Options.Graphics = Enum.Parse<GraphicsLevel>(tab.Object.Name);
        GraphicsQuality.Instance.SetBaseSpec();
    }

    private void ChooseNotices(bool on)
    {
        QVAlarm.Ins.Choose(on);
        App.Current.Post(ShowNotices); // not within the switch's own signal
    }

    /// <summary>
    /// The switch takes the result of the sync and not the player's wish, so one that was just
    /// turned on can go back to off.
    /// </summary>
    private void ShowNotices() => rewardNotices.IsOn = QVAlarm.Ins.SyncOnAlarmWithOSPermission();

    private void Bind(Toggle toggle, bool isOn, Action<bool> choose)
    {
        toggle.IsOn = isOn;
        toggle.Changed.Add(choose, this);
    }

    private void Bind(SceneObject row, SoundOption sound)
    {
        var slider = row.Find("slider")!.Get<Slider>()!;
        var fill = row.Find("fill")!.Get<Panel>()!;
        slider.Value = sound.Volume;
        slider.Changed.Add(volume => sound.Volume = volume, this);
        Bind(row.Find("switch")!.Get<Toggle>()!, sound.IsOn, on => sound.IsOn = on);
        // The tint listens to the sound option and not to the switch, so it also follows a change
        // made elsewhere. The signal tells only of later changes, hence the direct call for the
        // first colour.
        sound.Changed.Add(_ => Tint(), this);
        Tint();

        void Tint() => fill.Color = sound.IsOn ? VolumeOnColor : VolumeOffColor;
    }
}
