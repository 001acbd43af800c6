namespace Game.Tests;

internal sealed class StageShare : PlayerShare
{
    public override void Midway(DB_PlayerGameData data) => Reach(data, 126);

    public override void Veteran(DB_PlayerGameData data) => Reach(data, 1276);

    private static void Reach(DB_PlayerGameData data, int stage)
    {
        data.isReturnPresetBuy.Value = 1;
        data.nowStage.Value = stage;
        data.clearStage.Value = stage - 1;
        data.clearChapterBoss.Value = Stages.ChapterOf(stage) - 1;
    }
}
