/*
 * Insets its box from the screen edges by the safe area that SafeAreaRule works out from the
 * device and the settings. ApplySafeArea runs on enabling, on device changes and on setting
 * changes; it does nothing until the component is live, and OnEnable catches up.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Keeps a panel clear of display cut-outs and rounded corners, with a margin.</summary>
public sealed class SafeAreaFitter : Component
{
    [Wired(".")]
    private Box box = null!;

    private static QVGameSetting Settings => QVGameSetting.Ins;

    /// <summary>The usable part of the screen, in pixels.</summary>
    public static Rect GetEffectiveSafeArea()
    {
        var device = App.Current.Device;
        return new SafeAreaRule(
            Settings.i_safearea_side_mode == 1,
            Settings.i_safearea_bottom_mode == 1,
            Settings.i_safearea_tight_cutout == 1
        ).Apply(device.Size, device.SafeArea, device.Cutouts.FirstOrDefault());
    }

    public override void OnWake()
    {
        base.OnWake();
        App.Current.Device.Changed.Add(ApplySafeArea, this);
        GlobalEventModule.AddEvent(DataChanged.OnGameSettingChanged, ApplySafeArea, this);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        ApplySafeArea();
    }

    public void ApplySafeArea()
    {
        if (!IsLive)
            return;
        var canvas = box.Root;
        var safe = GetEffectiveSafeArea();
        // The safe area is in screen pixels, whereas insets are in canvas units, so both corners
        // are converted before they are compared with the canvas size.
        var min = canvas.FromScreen(safe.Min);
        var max = canvas.FromScreen(safe.Max);
        var size = canvas.Object.Get<Box>()!.Size;
        var extra = Settings.f_safearea_extra_notch;
        box.Fill(new Vector4(Inset(min.X), Inset(size.Y - max.Y), Inset(size.X - max.X), Inset(min.Y)));

        // Lengths up to 0.5 count as no inset and get no margin either; with an extra of 10, a
        // length of 30 gives 40.
        float Inset(float length) => length > 0.5f ? length + extra : 0;
    }
}
