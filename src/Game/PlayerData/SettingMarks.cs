using System.Globalization;

namespace Game;

/// <summary>The keys of an array's settings, {0} being their number, or the key of a setting that is named otherwise here.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class KeysAttribute(string format) : Attribute
{
    /// <summary>The number of the first one.</summary>
    public int First { get; set; }

    public string Of(int place) => string.Format(CultureInfo.InvariantCulture, format, First + place);
}

/// <summary>The default of a setting that holds something else until the settings are loaded for the first time.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class DefaultAttribute : Attribute
{
    public DefaultAttribute(int value) => Value = value;

    public DefaultAttribute(float value) => Value = value;

    public object Value { get; }
}
