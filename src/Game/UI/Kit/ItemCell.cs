/*
 * Draws one item slot from a single immutable Look. Each setter copies Look with one field changed
 * and passes it to Set, which stores it and, while the cell is live, has Show push the whole state
 * into the wired parts. A cell that is not live only remembers the change until OnEnable draws it.
 * A new visible trait therefore needs a field in Look, a property that goes through Set and a line
 * in Show.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>An item's picture in the frame of its grade, with stars, amount and marks in the corners.</summary>
public sealed class ItemCell : Component
{
    /// <summary>The side length that the template is designed for; its parts scale with the cell.</summary>
    private const float DesignedSize = 80;

    private const float NumberSize = 15;
    private const float MinNumberSize = 13;

    [Wired(".")]
    private Box box = null!;

    [Wired(".")]
    private Button button = null!;

    [Wired]
    private Box scaled = null!;

    [Wired("face")]
    private Image frame = null!;

    [Wired("picture")]
    private Image image = null!;

    [Wired("letters")]
    private Label letters = null!;

    [Wired("stars")]
    private Label row = null!;

    [Wired("amount")]
    private Label number = null!;

    [Wired("mark")]
    private Image sign = null!;

    [Wired]
    private SceneObject equippedMark = null!;

    [Wired("lock")]
    private SceneObject cover = null!;

    [Wired]
    private SceneObject padlock = null!,
        comingSoon = null!;

    [Wired("selection")]
    private SceneObject ring = null!;

    [Wired("badge")]
    private SceneObject dot = null!;
    /// <summary>
    /// Written out because a default Look would hold null texts, while Show tests Grade and Amount
    /// against empty ones.
    /// </summary>
    private Look look = new(Grade: "", Amount: "", ShowsGrade: true);

    private readonly record struct Look(
        string Grade,
        string Amount,
        bool ShowsGrade,
        Sprite? Picture = null,
        int Stars = 0,
        Sprite? Mark = null,
        bool Equipped = false,
        bool Locked = false,
        bool Developing = false,
        bool Selected = false,
        bool New = false
    );

    public Sprite? Picture
    {
        get => look.Picture;
        set => Set(look with { Picture = value });
    }

    /// <summary>D, C, B, A, S, SS, SSS or UR; empty for items without a grade.</summary>
    public string Grade
    {
        get => look.Grade;
        set => Set(look with { Grade = value });
    }

    /// <summary>Whether the grade's letters are shown too.</summary>
    public bool ShowsGrade
    {
        get => look.ShowsGrade;
        set => Set(look with { ShowsGrade = value });
    }
    public int Stars
    {
        get => look.Stars;
        set => Set(look with { Stars = value });
    }
    public string Amount
    {
        get => look.Amount;
        set => Set(look with { Amount = value });
    }

    /// <summary>A small icon at the lower left, such as an engraving.</summary>
    public Sprite? Mark
    {
        get => look.Mark;
        set => Set(look with { Mark = value });
    }

    public bool IsEquipped
    {
        get => look.Equipped;
        set => Set(look with { Equipped = value });
    }

    [Wired("locked")]
    public bool IsLocked
    {
        get => look.Locked;
        set => Set(look with { Locked = value });
    }

    /// <summary>Nobody can get it yet, which stands in place of the padlock.</summary>
    public bool IsDeveloping
    {
        get => look.Developing;
        set => Set(look with { Developing = value });
    }

    [Wired("selected")]
    public bool IsSelected
    {
        get => look.Selected;
        set => Set(look with { Selected = value });
    }

    [Wired("new")]
    public bool IsNew
    {
        get => look.New;
        set => Set(look with { New = value });
    }

    public Signal Clicked => button.Clicked;

    public override void OnEnable()
    {
        base.OnEnable();
        Show();
    }

    private void Set(Look value)
    {
        // Record equality compares all the fields, so assigning a value the cell already has costs
        // no redraw.
        if (look == value)
            return;
        look = value;
        if (IsLive)
            Show();
    }

    private void Show()
    {
        // The shorter side decides, so the square design fits into an oblong cell: 120 by 40 gives
        // a scale of 0.5.
        var scale = Math.Min(box.Size.X, box.Size.Y) / DesignedSize;
        scaled.Object.LocalScale = new Vector2(scale);
        // The label shrinks with its parent, so dividing by the scale keeps the amount at an
        // effective size of at least 13. At scale 0.5 the font becomes 26 and appears as 13; at
        // scale 1 it stays 15.
        number.FontSize = Math.Max(NumberSize, MinNumberSize / scale);
        frame.Sprite = Sprites.Get(look.Grade == "" ? "slot_empty" : "slot_" + look.Grade);
        image.Show(look.Picture);
        letters.Show(look.ShowsGrade ? look.Grade : "");
        // Needs the namespace, since plain Stars means the int property here. Zero stars give an
        // empty text, which hides the label.
        row.Show(Game.Stars.Row(look.Stars));
        number.Show(look.Developing ? "" : look.Amount);
        sign.Show(look.Mark);
        equippedMark.SetActive(look.Equipped);
        cover.SetActive(look.Locked);
        // Developing only swaps the padlock for the other sign and hides the amount; the cover
        // itself follows Locked alone.
        padlock.SetActive(!look.Developing);
        comingSoon.SetActive(look.Developing);
        ring.SetActive(look.Selected);
        dot.SetActive(look.New);
    }
}
