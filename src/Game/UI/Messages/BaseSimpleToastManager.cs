using System.Globalization;
using Engine;

namespace Game;

/// <summary>Short messages above the game that stop nothing. A new one pushes the others up; the oldest makes room for the fifth.</summary>
public sealed class BaseSimpleToastManager : Singleton<BaseSimpleToastManager>, ISingletonPrefab
{
    private const float UsualSeconds = 1.8f,
        Spacing = 45,
        StepSeconds = 0.2f;

    /// <summary>In battle they pass over the field; above popups they keep away from what was just pressed. From the middle.</summary>
    private const float BattleHeight = -32,
        PopupHeight = 192;

    [Wired]
    private Box column = null!;

    [Wired]
    private BaseSimpleToast[] toast = null!;
    private List<BaseSimpleToast> oldestFirst = null!;

    public override void OnWake()
    {
        base.OnWake();
        oldestFirst = [.. toast];
    }

    /// <param name="localize">Whether the text is a term.</param>
    public void SetToast(string descText, float time = UsualSeconds, bool localize = true) =>
        Show(null, localize ? Texts.Get(descText) : descText, time);

    /// <summary>A term with numbers in it.</summary>
    public void SetToast(string term, int num1, int? num2 = null, float time = UsualSeconds) =>
        Show(null, Texts.Format(term, num1, num2), time);

    /// <summary>Something was received.</summary>
    public void SetToast(Sprite? icon, decimal count, float time = UsualSeconds) =>
        Show(icon, Texts.Format("ItemGetIt", count.ToString(CultureInfo.InvariantCulture)), time);

    /// <summary>As above, with a large amount in its short form.</summary>
    public void SetToastShortNum(Sprite? icon, decimal count, float time = UsualSeconds) =>
        Show(icon, Texts.Format("ItemGetIt", App.Current.Shared<ChangeUnit>().GetShortString((double)count, 2)), time);

    public void ClearAllToasts() => oldestFirst.ForEach(t => t.Hide());

    private void Show(Sprite? icon, string text, float seconds)
    {
        var next = oldestFirst.Find(t => !t.Object.ActiveSelf) ?? oldestFirst.Find(t => !t.IsDying) ?? oldestFirst[0];
        oldestFirst.Remove(next);
        foreach (var older in oldestFirst)
            if (older.Object.ActiveSelf && !older.IsDying)
                older.StepUp(Spacing, StepSeconds);
        oldestFirst.Add(next);
        column.Place = new(0, PopupManager.IsAnyOpen ? PopupHeight : BattleHeight);
        next.Show(icon, text, seconds);
    }
}
