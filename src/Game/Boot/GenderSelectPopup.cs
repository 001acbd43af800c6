/*
 * Lets a new player pick a gender and try on looks. A press changes the gender or the look
 * remembered for it, then Show redraws all figures and buttons from these two. Create hands only
 * the gender to FirstRun, so the look is not stored, and then calls the callback that Open
 * received. Once a gender is stored, CanOpen refuses.
 */
using Engine;

namespace Game.Boot;

public sealed record GenderSelectPopupArgs(Action OnComplete) : PopupArgs(GameScenePopupIndex.GenderSelectPopup);

/// <summary>A new player chooses the archer's gender. The looks and their companions are only a preview.</summary>
public sealed class GenderSelectPopup : PopupWithArgs<GenderSelectPopupArgs>
{
    private const string BowSkin = "shortbow_13";
    /// <summary>
    /// An index into Looks, not a costume number: entry 3 has costume 6 and pet "z05".
    /// </summary>
    private const int LookOfFixedPet = 3;

    private static readonly (int Costume, string Pet)[] Looks =
    [
        (0, "z00"),
        (2, "z02"),
        (3, "z18"),
        (6, "z05"),
        (8, "z11"),
    ];

    [Wired]
    private Skeleton archer = null!,
        portrait = null!,
        pet = null!;

    [Wired]
    private PushButton female = null!,
        male = null!;

    [Wired]
    private SceneObject looks = null!;

    [Wired]
    private ItemCell[] look = null!;

    [Wired]
    private Particles[] confetti = null!;

    [Wired]
    private Group controls = null!;

    /// <summary>
    /// Kept per gender, so that switching back brings the earlier look again. A gender without an
    /// entry has look 0.
    /// </summary>
    private readonly Dictionary<Gender, int> lookOf = [];
    private Gender gender = Gender.Female;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.GenderSelectPopup;
    public override bool UseBackgroundDim => false;

    /// <summary>The title stays in sight until it has opened: the battle beneath has not begun.</summary>
    public static void Open(Action onComplete)
    {
        Display.KeepsPicture = true;
        PopupManager.Instance.ShowPopup(new GenderSelectPopupArgs(onComplete), autoDirection: false);
    }

    public override bool CanOpen() => FirstRun.NeedsGender;

    public override void OnShow()
    {
        looks.SetActive(FirstRun.OffersLooks);
        Show();
    }

    /// <summary>It is never needed again.</summary>
    public override void PopupDestroyed() => App.Current.Post(Object.Destroy);

    public void ChooseGender(Gender chosen)
    {
        // Pressing the chosen gender again would only restart the motions, so it is ignored.
        if (chosen == gender)
            return;
        gender = chosen;
        Show();
    }

    public void ChooseLook(int index)
    {
        if (index == lookOf.GetValueOrDefault(gender))
            return;
        lookOf[gender] = index;
        Show();
    }

    public void Create()
    {
        // Locked first, so that a second press cannot store the choice and complete twice.
        controls.Interactable = false;
        foreach (var burst in confetti)
            burst.Play();
        SoundManager.PlayInterface("SFX/Reward");
        // Stored before the callback, so that NeedsGender is already false for whatever that
        // starts.
        FirstRun.Create(gender);
        Args.OnComplete();
    }

    private void Show()
    {
        var name = gender == Gender.Male ? "male" : "female";
        var chosen = lookOf.GetValueOrDefault(gender);
        female.Kind = gender == Gender.Female ? ButtonKind.Teal : ButtonKind.Slate;
        male.Kind = gender == Gender.Male ? ButtonKind.Teal : ButtonKind.Slate;
        // The wired cells share their index with Looks, so there must not be more cells than
        // entries.
        for (var i = 0; i < look.Length; i++)
        {
            look[i].Picture = ArcherLook.Portrait(Looks[i].Costume, gender == Gender.Male);
            look[i].IsSelected = i == chosen;
        }
        foreach (var figure in (Skeleton[])[archer, portrait])
        {
            figure.Data = Skeletons.Get($"archer_{name}");
            figure.SetSkin($"skin_{Looks[chosen].Costume}", BowSkin);
        }
        // Where looks are offered, the pet belongs to the chosen one. Otherwise it is the fixed
        // one, though the archer wears look 0.
        pet.Data = Skeletons.Get(Looks[FirstRun.OffersLooks ? chosen : LookOfFixedPet].Pet);
        // All three restart together, even if only one has new data, so that they begin from the
        // same moment.
        foreach (var changed in (Skeleton[])[archer, portrait, pet])
            changed.Object.Get<Motion>()!.Restart();
    }
}
