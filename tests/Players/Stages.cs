namespace Game.Tests;

// Both have gone back to about the latest stage that their castle survives, so that no defeat interrupts a test.
internal sealed class StageShare : PlayerShare
{
    public override void Midway(DB_PlayerGameData data) => Reach(data, cleared: 110, farming: 81);

    public override void Veteran(DB_PlayerGameData data) => Reach(data, cleared: 1249, farming: 576);

    private static void Reach(DB_PlayerGameData data, int cleared, int farming)
    {
        data.isReturnPresetBuy.Value = 1;
        data.nowStage.Value = farming;
        data.clearStage.Value = cleared;
        data.clearChapterBoss.Value = Stages.ChapterOf(cleared) - 1;
    }
}
