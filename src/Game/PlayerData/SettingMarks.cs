using System.Globalization;

namespace Game;

/// <summary>
/// The key format of an array's settings, with {0} for the number, or the key of a setting whose field has another
/// name.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class KeysAttribute(string format) : Attribute
{
    /// <summary>The number of the first element.</summary>
    public int First { get; set; }

    public string Of(int place) => string.Format(CultureInfo.InvariantCulture, format, First + place);
}

/// <summary>The default of a setting whose field has a different value until the settings are first loaded.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class DefaultAttribute : Attribute
{
    public DefaultAttribute(int value) => Value = value;

    public DefaultAttribute(float value) => Value = value;

    public object Value { get; }
}
