using Engine;

namespace Game;

/// <summary>Feeds the sample list from a text field.</summary>
public sealed class Tester : Component
{
    [Wired]
    private SampleDynamicScrollView scrollView = null!;

    [Wired]
    private Field inputField = null!;

    public override void OnStart()
    {
        base.OnStart();
        scrollView.Init([]);
    }

    public void OnClickAddData() =>
        scrollView.AddData(new SampleDynamicScrollViewData(inputField.Text), updateSize: true, forceMove: true);

    public void OnClickRemoveData() => scrollView.ResetData();
}
