using System.Numerics;

namespace Engine;

/// <summary>Lines around letters. White ones are for dark letters.</summary>
public enum Outline
{
    None,
    Thin,
    Full,
    ThinWhite,
    White,
}

/// <summary>What of a name or number gives way when it is too long even in small letters.</summary>
public enum Shorten
{
    Nothing,
    End,
    Middle,
}

/// <summary>Text on a canvas or in a world, laid out when it changes.</summary>
public sealed partial class Label : BoxVisual
{
    private readonly TextBlock block = new();
    private char[] chars = new char[16];
    private int length,
        changes;
    private string? text = "";
    private Vector2? laidOutFor;
    private float pixel = 1;

    public string Text
    {
        get => text ??= new string(chars, 0, length);
        set
        {
            if (Write(value))
                text = value;
        }
    }

    public float FontSize
    {
        get;
        set => Change(ref field, value);
    } = 16;

    /// <summary>From one line to the next, as a part of the font size.</summary>
    public float LineHeight
    {
        get;
        set => Change(ref field, value);
    } = 1.3f;
    public Align Align
    {
        get;
        set => Change(ref field, value);
    } = Align.Center;

    /// <summary>Breaks lines where the box ends.</summary>
    public bool Wrap
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Text that is too long for its box gets smaller by up to 15 %, then a second line if there is room for one.</summary>
    public bool Shrink
    {
        get;
        set => Change(ref field, value);
    } = true;

    /// <summary>For players' names and ids, which never take a second line.</summary>
    public Shorten Shorten
    {
        get;
        set => Change(ref field, value);
    }
    public bool Bold
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Whether tags are read. Off for what players write.</summary>
    public bool Rich
    {
        get;
        set => Change(ref field, value);
    } = true;

    /// <summary>Free room within the box: left, top, right, bottom.</summary>
    public Vector4 Margin
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>The family of pictures that numbered sprite tags take: "digits" makes the third one digits_3.</summary>
    public string Icons
    {
        get;
        set => Change(ref field, value);
    } = "";

    public Outline Outline { get; set; }

    /// <summary>Another colour for the outline.</summary>
    public Color? OutlineColor { get; set; }

    /// <summary>The box with whatever text stands out of it.</summary>
    public override Rect Bounds
    {
        get
        {
            LayOut();
            var (box, words) = (Box.Rect, block.Bounds);
            return Rect.Between(
                Vector2.Min(box.Min, Corner + words.Min * pixel),
                Vector2.Max(box.Max, Corner + words.Max * pixel)
            );
        }
    }

    internal override int? Version => HashCode.Combine(changes, Outline, OutlineColor);

    // The upper left corner of the room for text.
    private Vector2 Corner => new(Box.Rect.Left + Margin.X, Box.Rect.Top - Margin.Y);

    /// <summary>Makes players' words show as written inside a rich text.</summary>
    public static string Plain(string words) =>
        words.Replace("<", "<" + TextTags.Quiet).Replace("[", "[" + TextTags.Quiet);

    public void Set(ReadOnlySpan<char> text) => Write(text);

    /// <summary>
    /// Shows numbers without leaving garbage: {0} in short, {0:1} with one decimal, {0:00} with two digits, {0:,} in thousands.
    /// </summary>
    public void Number(string format, double a, double b = 0)
    {
        Span<char> room = stackalloc char[64];
        var length = TextNumber.Write(format, a, b, room);
        while (length < 0)
        {
            room = new char[-length];
            length = TextNumber.Write(format, a, b, room);
        }
        Write(room[..length]);
    }

    protected internal override void Draw(Painter painter)
    {
        if (length == 0)
            return;
        LayOut();
        var width = Outline switch
        {
            Outline.None => 0,
            Outline.Thin or Outline.ThinWhite => 0.12f,
            _ => 0.22f,
        };
        var ink =
            OutlineColor
            ?? (Outline is Outline.White or Outline.ThinWhite ? Color.White : new Color(0.08f, 0.1f, 0.15f));
        var own = Matrix3x2.CreateScale(pixel) * Matrix3x2.CreateTranslation(Corner) * Object.Matrix;
        painter.Text(block, own, Color, width * FontSize / pixel, ink);
    }

    private bool Write(ReadOnlySpan<char> value)
    {
        if (value.SequenceEqual(chars.AsSpan(0, length)))
            return false;
        if (value.Length > chars.Length)
            chars = new char[Math.Max(value.Length, chars.Length * 2)];
        value.CopyTo(chars);
        (length, text) = (value.Length, null);
        Changed();
        return true;
    }

    private void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Changed();
    }

    private void Changed()
    {
        changes++;
        laidOutFor = null;
        if (Object != null)
            Box.ForgetNeed();
    }
}
