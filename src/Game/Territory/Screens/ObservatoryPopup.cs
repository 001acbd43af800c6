using Engine;
using static Game.Define.Tutorial;

namespace Game.Screens;

/// <summary>The observatory's building. Its second tab is the <see cref="StatStarPopup"/>.</summary>
public sealed class ObservatoryPopup : BuildingPopup
{
    [Wired]
    private UITab starTab = null!;

    protected override GuideRow[] Guidance => [new([UpgradeGuardianStar], Done: false, () => Guide.Ping(NextStep))];

    private GuideTarget NextStep =>
        !Building.IsBuilt ? GuideTarget.BuildObservatory
        : Tabs.Current == starTab ? GuideTarget.RaiseStar
        : GuideTarget.StarTab;
}
