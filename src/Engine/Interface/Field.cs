using System.Numerics;

namespace Engine;

/// <summary>
/// A text input. The child <c>label</c> shows the text, the child <c>placeholder</c> shows while it is empty.
/// A single line that is too long moves with the caret, so its label belongs into a <see cref="Clip"/>.
/// </summary>
public sealed class Field : Component, IPress, IDrag, IKeyboardControl
{
    private readonly TextEdit edit = new();
    private readonly List<Vector2> caretPositions = [];

    [Wired]
    private Label label = null!;

    [Wired]
    private SceneObject? placeholder;
    private string composing = "";
    private Caret? caret;

    /// <summary>How far the line has moved to the left.</summary>
    private float scrolled;

    public string Text
    {
        get => edit.Text;
        set
        {
            if (edit.Text == value)
                return;
            SetQuietly(value);
            Changed.Raise(value);
        }
    }

    /// <summary>The maximum length in UTF-16 units; 0 for no limit.</summary>
    public int Limit { get; set; }
    public bool SingleLine { get; set; } = true;

    /// <summary>For passwords: shows dots, and cannot be copied.</summary>
    public bool IsSecret { get; set; }
    public bool Interactable { get; set; } = true;

    /// <summary>A filter that decides whether a character may be added to the text.</summary>
    public Func<string, char, bool>? Accepts { get; set; }
    public Signal<string> Changed { get; } = new();
    public Signal<string> Submitted { get; } = new();

    /// <summary>Raised with true when editing begins and with false when it ends.</summary>
    public Signal<bool> Selected { get; } = new();

    public void SetQuietly(string text)
    {
        edit.Set(text);
        Show();
    }

    public void Activate()
    {
        if (Object.Active && Interface.IsInteractable(Object, Interactable))
            Interface.Selected = this;
    }

    public void Deactivate()
    {
        // Interface.Selected leaves out a destroyed field, but the device still takes text for it.
        if (App.Current.Shared<InterfaceState>().Selected == this)
            Interface.Selected = null;
    }

    public void CaretToEnd() => Go(edit.Text.Length);

    public override void OnWake()
    {
        base.OnWake();
        label.Rich = false;
        Input.Typed.Add(text => Type(text), this);
        Input.Composing.Add(Compose, this);
        Show();
    }

    public override void OnDisable()
    {
        base.OnDisable();
        Deactivate();
    }

    void IPress.OnDown(Pointer p)
    {
        Activate();
        if (Interface.Selected == this)
            Go(IndexAt(p.Position));
    }

    void IDrag.OnDrag(Pointer p)
    {
        if (Interface.Selected == this)
            Go(IndexAt(p.Position), select: true);
    }

    bool IKeyboardControl.IsReady => Interface.IsInteractable(Object, Interactable);

    // Only starts editing. While editing, the field receives every key first, through the other OnKey.
    bool IKeyboardControl.OnKey(Key key)
    {
        if (key != Key.Enter)
            return false;
        Activate();
        return true;
    }

    internal void Begin()
    {
        caret ??= new Caret(label);
        var from = label.Box.Rect.Min;
        var to = label.Box.Rect.Max;
        if (Object.Space is { } space)
            App.Current.Device.EnterText(
                Rect.Between(space.ToScreen(label.Object.ToWorld(from)), space.ToScreen(label.Object.ToWorld(to)))
            );
        Show();
        Selected.Raise(true);
    }

    internal void End()
    {
        if (composing != "") // what the player sees is kept, such as the last syllable before a click on a button
            Insert(composing);
        caret?.Hide();
        App.Current.Device.EnterText(null);
        ScrollTo(0);
        Show();
        Selected.Raise(false);
    }

    /// <summary>Handles editing keys. Returns false for all others, which go to the game.</summary>
    internal bool OnKey(Key key)
    {
        if (composing != "") // the key was meant for the input method
            return true;
        var shift = Input.IsDown(Key.Shift);
        var control = Input.IsDown(Key.Control) || Input.IsDown(Key.Super);
        switch (key)
        {
            case Key.Escape:
                Deactivate();
                break;
            case Key.Enter when SingleLine || control:
                Submitted.Raise(Text);
                Deactivate();
                break;
            case Key.Enter:
                Type("\n");
                break;
            case Key.Backspace or Key.Delete:
                Change(() => edit.Delete(forward: key == Key.Delete));
                break;
            case Key.Left:
                Go(control ? edit.PreviousWord(edit.Caret) : edit.Previous(edit.Caret), shift);
                break;
            case Key.Right:
                Go(control ? edit.NextWord(edit.Caret) : edit.Next(edit.Caret), shift);
                break;
            case Key.Up or Key.Down when !SingleLine:
                Go(LineAway(key == Key.Up ? 1 : -1), shift);
                break;
            case Key.Home:
                Go(0, shift);
                break;
            case Key.End:
                Go(edit.Text.Length, shift);
                break;
            case Key.A when control:
                edit.SelectAll();
                Show();
                break;
            case Key.C or Key.X when control:
                if (edit.Selected != "" && !IsSecret)
                    App.Current.Device.Clipboard = edit.Selected;
                if (key == Key.X)
                    Change(() => edit.Insert("", 0));
                break;
            case Key.V when control:
                Type(App.Current.Device.Clipboard);
                break;
            default:
                return false;
        }
        return true;
    }

    private void Type(string text)
    {
        if (Interface.Selected == this)
            Insert(text);
    }

    private void Insert(string text)
    {
        composing = "";
        text = text.Replace("\r", "");
        if (SingleLine)
            text = text.Replace('\n', ' ');
        if (Accepts is { } accepts)
            text = string.Concat(text.Where(character => accepts(edit.Text, character)));
        Change(() => edit.Insert(text, Limit));
    }

    private void Compose(string text)
    {
        if (Interface.Selected != this)
            return;
        composing = text;
        Show();
    }

    private void Change(Action change)
    {
        var before = edit.Text;
        change();
        Show();
        if (edit.Text != before)
            Changed.Raise(edit.Text);
    }

    private void Go(int to, bool select = false)
    {
        edit.MoveCaret(to, select);
        Show();
    }

    private void Show()
    {
        if (label == null)
            return;
        var text = composing == "" ? edit.Text : edit.Text.Insert(edit.Caret, composing);
        label.Text = IsSecret ? new string('•', CountCharacters(text)) : text;
        placeholder?.SetActive(label.Text == "");
        if (Interface.Selected != this)
            return;
        var at = CharacterIndex(edit.Caret) + CountCharacters(composing);
        if (SingleLine)
            KeepInView(at);
        UpdateCaretPositions();
        caret?.Show(caretPositions, CharacterIndex(edit.Selection.Start), CharacterIndex(edit.Selection.End), at);
    }

    private void KeepInView(int character)
    {
        UpdateCaretPositions();
        var (view, x) = (label.Box.Rect, caretPositions[character].X);
        var toCaret = Math.Max(0, x - view.Right) + Math.Min(0, x - view.Left);
        var toEnd = caretPositions[^1].X - view.Right;
        ScrollTo(Math.Max(0, scrolled + Math.Min(toCaret, toEnd)));
    }

    private void ScrollTo(float distance)
    {
        label.Margin += new Vector4(scrolled - distance, 0, 0, 0);
        scrolled = distance;
    }

    // Invisible characters have no caret position, so the list is padded.
    private void UpdateCaretPositions()
    {
        label.GetCaretPositions(caretPositions);
        while (caretPositions.Count <= CountCharacters(label.Text))
            caretPositions.Add(caretPositions[^1]);
    }

    // Caret positions count characters, while the text counts UTF-16 units.
    private int CharacterIndex(int at) => CountCharacters(edit.Text.AsSpan(0, at));

    private static int CountCharacters(ReadOnlySpan<char> text)
    {
        var count = 0;
        foreach (var _ in text.EnumerateRunes())
            count++;
        return count;
    }

    private int Index(int character)
    {
        var at = 0;
        for (; character > 0; character--)
            at = edit.Next(at);
        return at;
    }

    private int IndexAt(Vector2 screen) => Nearest(label.Box.FromScreen(screen));

    private int LineAway(int up)
    {
        UpdateCaretPositions();
        var from = caretPositions[CharacterIndex(edit.Caret)];
        return Nearest(from + new Vector2(0, up * label.LineHeight * label.FontSize));
    }

    private int Nearest(Vector2 at)
    {
        UpdateCaretPositions();
        var best = 0;
        // Prefers the same line.
        float Distance(Vector2 stop) => Math.Abs(stop.X - at.X) + Math.Abs(stop.Y - at.Y) * 100;
        for (var i = 1; i < caretPositions.Count; i++)
        {
            if (Distance(caretPositions[i]) < Distance(caretPositions[best]))
                best = i;
        }
        return Index(best);
    }
}
