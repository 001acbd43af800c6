namespace Game.Tests;

// Both farm about the latest stage that does their castle no harm, so that no defeat interrupts a test.
internal sealed class StageShare : PlayerShare
{
    public override void Midway(DB_PlayerGameData data) => Reach(data, cleared: 110, farming: 101);

    public override void Veteran(DB_PlayerGameData data) => Reach(data, cleared: 1129, farming: 931);

    private static void Reach(DB_PlayerGameData data, int cleared, int farming)
    {
        data.isReturnPresetBuy.Value = 1;
        data.nowStage.Value = farming;
        data.clearStage.Value = cleared;
        data.clearChapterBoss.Value = Stages.ChapterOf(cleared) - 1;
    }
}
