using Engine;
using Game.Boot;
using Xunit;

namespace Game.Tests.Boot;

public sealed class PresetRefundTests
{
    [Fact]
    public void Bought_slots_are_refunded_once_and_free_ones_never()
    {
        using var game = new TestGame();
        var data = DB_PlayerGameData.Ins;
        data.playerAbilityPresetLock.Value = 1;
        (data.skillPresetLock.Value, data.skillPreset.Value) = (1, 2);
        (data.zirerPresetLock.Value, data.zirerPreset.Value) = (2, 3);
        PresetRefund.PayOnce();
        Assert.Equal((200_000, 2, 1), (data.diamond.Value, data.skillPreset.Value, data.zirerPreset.Value));

        data.zirerPresetLock.Value = 2; // opened by a job
        PresetRefund.PayOnce();
        Assert.Equal(200_000, data.diamond.Value);
    }
}
