/*
 * Collects the banner, name, description and join terms of a new guild. While the form is open,
 * the draft carries only the banner choice; the texts and terms stay in their fields until Check
 * reads them. Check then hands a completed copy to the found panel, which asks once more and
 * requests the guild.
 */
using Engine;
using Protocol;

namespace Game.Screens;

/// <summary>The form for a new guild.</summary>
public sealed class GuildCreatePanel : Component
{
    [Wired(".")]
    private ModalPanel modal = null!;

    [Wired]
    private GuildBanner preview = null!;

    [Wired]
    private GuildMarkCell[] emblem = null!,
        pattern = null!;

    [Wired]
    private Field nameField = null!,
        descriptionField = null!;

    [Wired]
    private JoinTerms terms = null!;

    [Wired]
    private Price price = null!;

    [Wired]
    private GuildFoundPanel foundPanel = null!;

    private GuildInfo draft = new();

    public override void OnWake()
    {
        base.OnWake();
        nameField.Limit = GuildRules.MaxNameLength;
        descriptionField.Limit = GuildRules.MaxDescriptionLength;
    }

    public void Open()
    {
        modal.Open();
        nameField.SetQuietly("");
        descriptionField.SetQuietly("");
        terms.Show(new GuildInfo());
        price.Show(GuildManager.FoundingCost);
        Show(new GuildInfo());
        nameField.Activate();
    }

    public void Check()
    {
        var (name, description) = (nameField.Text.Trim(), descriptionField.Text.Trim());
        // The first problem found is the one shown: a blank name, then a name the rules reject,
        // then a shortage of the founding cost.
        var problem =
            name == "" ? Texts.Get("GuildCreateName")
            : !GuildRules.AllowsName(name) ? Texts.Get("GuildNameLetters")
            : GuildManager.FoundingCost.Shortage;
        if (problem != null)
        {
            Refusal.Show(problem);
            return;
        }
        foundPanel.Open(
            terms.AppliedTo(draft) with
            {
                Name = name,
                Description = description == "" ? Texts.Get("PlzIntroductionWrite") : description,
            }
        );
    }

    private void Show(GuildInfo chosen)
    {
        draft = chosen;
        preview.Show(draft);
        // The click reads the draft at that moment, so picking emblem 2 keeps the pattern chosen
        // earlier. Show then redraws both rows to move the selection marks.
        foreach (var (i, cell) in emblem.Index())
            cell.Show(GuildBanner.Emblem(i), i == draft.Mark, () => Show(draft with { Mark = i }));
        foreach (var (i, cell) in pattern.Index())
            cell.Show(GuildBanner.Pattern(i), i == draft.Pattern, () => Show(draft with { Pattern = i }));
    }
}

public sealed class GuildMarkCell : Component
{
    [Wired(".")]
    private Button button = null!;

    [Wired]
    private Image picture = null!;

    [Wired]
    private SceneObject selection = null!;

    private Action? choose;

    public override void OnWake()
    {
        base.OnWake();
        // Registered once per cell; Show only swaps the action behind it, so redraws do not pile
        // up listeners.
        button.Clicked.Add(() => choose?.Invoke(), this);
    }

    public void Show(Sprite sprite, bool isSelected, Action chosen)
    {
        picture.Sprite = sprite;
        selection.SetActive(isSelected);
        choose = chosen;
    }
}
