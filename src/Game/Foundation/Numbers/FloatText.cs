using System.Globalization;

namespace Game;

/// <summary>Writes floats for the player. Seven digits keep 28.6 from showing as 28.599998.</summary>
public static class FloatText
{
    public static string Of(float value) => value.ToString("G7", CultureInfo.InvariantCulture);

    public static string Percent(float value) => Of(value) + "%";
}
