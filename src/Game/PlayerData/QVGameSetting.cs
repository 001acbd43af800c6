using System.Globalization;
using System.Reflection;
using System.Text.Json.Nodes;
using Engine;

namespace Game;

/// <summary>
/// The settings that the server can tune. Each is declared once, in <c>Settings/</c>, with its default. Its name is the
/// key under which the server sends it and this device stores it.
/// </summary>
public sealed partial class QVGameSetting
{
    private const float LeastMemoryCleanUpTime = 30;

    private static readonly FieldInfo[] Settings = typeof(QVGameSetting).GetFields(
        BindingFlags.Public | BindingFlags.Instance
    );

    public static QVGameSetting Ins => App.Current.Shared<QVGameSetting>();

    /// <summary>Stores the settings that the server sent, including those unknown to this version.</summary>
    public void SaveGameSettingAtClient(JsonObject settings)
    {
        foreach (var (key, value) in settings)
        {
            var text = value?.ToString() ?? "";
            var isNumber = double.TryParse(text, CultureInfo.InvariantCulture, out var number);
            switch (key.Split('_')[0])
            {
                case "s":
                    SaveFile.Values.Set(key, text);
                    break;
                case "i" or "l" when isNumber:
                    SaveFile.Values.Set(key, (long)number);
                    break;
                case "f" or "dc" when isNumber:
                    SaveFile.Values.Set(key, number);
                    break;
                case "i" or "l" or "f" or "dc":
                    Log.Warn("QVGameSetting", $"{key} is not a number: {text}");
                    break;
            }
        }
    }

    /// <summary>Loads every setting from the device, or else its default.</summary>
    public void InitGameSettingAtClient()
    {
        var defaults = new QVGameSetting();
        foreach (var setting in Settings)
        {
            var keys = setting.GetCustomAttribute<KeysAttribute>();
            var other = setting.GetCustomAttribute<DefaultAttribute>()?.Value ?? setting.GetValue(defaults)!;
            if (setting.GetValue(this) is Array all)
            {
                for (var i = 0; i < all.Length; i++)
                    all.SetValue(Remembered(keys!.Of(i), ((Array)other).GetValue(i)!), i);
            }
            else
            {
                setting.SetValue(this, Remembered(keys?.Of(0) ?? setting.Name, other));
            }
        }
        if (!(f_gc_cooltime > LeastMemoryCleanUpTime)) // also catches NaN
            f_gc_cooltime = LeastMemoryCleanUpTime;
        ParseChatForceLogUserNoList(s_chat_force_log);
    }

    /// <summary>Tells the game that the settings have changed.</summary>
    public void InitGameSettingForVisible() => GlobalEventModule.EmitEvent(DataChanged.OnGameSettingChanged);

    private static object Remembered(string key, object other) =>
        other switch
        {
            int number => SaveFile.Values.Get(key, number),
            float number => SaveFile.Values.Get(key, number),
            _ => SaveFile.Values.Get(key, (string)other),
        };
}
