using Engine;

namespace Game.Screens;

/// <summary>Edits the introduction or the notice. It stays open until the server has the text.</summary>
public sealed class GuildEditPanel : Component
{
    [Wired(".")]
    private ModalPanel modal = null!;

    [Wired]
    private SceneObject title = null!;

    [Wired]
    private Label length = null!;

    [Wired]
    private Field input = null!;

    private Action<string, Action>? save;

    public override void OnWake()
    {
        base.OnWake();
        input.Changed.Add(_ => ShowLength(), this);
    }

    /// <param name="send">Gets the new text, and what to call once it is stored.</param>
    public void Open(string titleTerm, string text, int maxLength, Action<string, Action> send)
    {
        save = send;
        modal.Open();
        title.InChildren<Label>()!.Term = titleTerm;
        input.Limit = maxLength;
        input.SetQuietly(text);
        input.Activate();
        input.CaretToEnd();
        ShowLength();
    }

    public void Confirm() => save?.Invoke(input.Text, modal.CloseAfterAnswer());

    private void ShowLength() => length.Text = $"{input.Text.Length} / {input.Limit}";
}
