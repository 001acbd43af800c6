using System.Globalization;
using Engine;

namespace ContentBuilder;

/// <summary>
/// One value over an animation, written as keys and waves: <c>0:5 40:-30/outback 100:5 ~2*3@25</c>. A key is
/// "percent of the time : value / ease that leads to it", a wave "~ height * times @ percent that it comes late".
/// </summary>
internal sealed class Curve
{
    private readonly List<(float At, float Value, Ease Ease)> keys = [];
    private readonly List<(float Height, float Times, float Late)> waves = [];

    /// <summary>Null when a word cannot be parsed; that word is handed out as the culprit.</summary>
    public static Curve? Parse(IEnumerable<string> words, out string culprit)
    {
        var curve = new Curve();
        culprit = "";
        foreach (var word in words)
        {
            if (word.StartsWith('~') ? curve.AddWave(word[1..]) : curve.AddKey(word))
                continue;
            culprit = word;
            return null;
        }
        return curve;
    }

    /// <summary>The value at a share of the time. Cycles run on from their last key to the first one.</summary>
    public float At(float time, float usual, bool isCycle)
    {
        var value = keys.Count == 0 ? usual : Between(time * 100, isCycle);
        foreach (var (height, times, late) in waves)
            value += height * MathF.Sin(MathF.Tau * (time * times - late / 100));
        return value;
    }

    private float Between(float at, bool isCycle)
    {
        var next = keys.FindIndex(k => k.At > at);
        if (next < 0 && !isCycle)
            return keys[^1].Value;
        if (next == 0 && !isCycle)
            return keys[0].Value;
        var (from, to) = (next > 0 ? keys[next - 1] : keys[^1], next < 0 ? keys[0] : keys[next]);
        if (next == 0)
            from.At -= 100;
        if (next < 0)
            to.At += 100;
        return to.At <= from.At
            ? to.Value
            : from.Value + (to.Value - from.Value) * to.Ease.At((at - from.At) / (to.At - from.At));
    }

    private bool AddKey(string word)
    {
        var ease = Ease.InOutSine;
        if (word.Split('/') is [var key, var name])
        {
            if (!Enum.TryParse(name, ignoreCase: true, out ease) || char.IsDigit(name[0]))
                return false;
            word = key;
        }
        var parts = word.Split(':');
        var isLone = parts.Length == 1;
        if (parts.Length > 2 || !Number(parts[^1], out var value))
            return false;
        var at = 0f;
        if (!isLone && (!Number(parts[0], out at) || (keys.Count > 0 && at < keys[^1].At)))
            return false;
        keys.Add((at, value, ease));
        return true;
    }

    private bool AddWave(string word)
    {
        var (times, late) = (1f, 0f);
        if (word.Split('@') is [var first, var end])
        {
            if (!Number(end, out late))
                return false;
            word = first;
        }
        if (word.Split('*') is [var begin, var count])
        {
            if (!Number(count, out times))
                return false;
            word = begin;
        }
        if (!Number(word, out var height))
            return false;
        waves.Add((height, times, late));
        return true;
    }

    private static bool Number(string text, out float value) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out value);
}
