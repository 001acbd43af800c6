using System.Text.Json.Nodes;
using Xunit;

namespace Game.Tests.PlayerData;

public class SettingTests
{
    [Fact]
    public void What_the_server_sends_holds_until_it_sends_something_else()
    {
        using var device = new OneDevice();
        using (device.Start())
        {
            var settings = QVGameSetting.Ins;
            Assert.Equal(16, settings.i_nickname_max);
            settings.SaveGameSettingAtClient(
                JsonNode
                    .Parse(
                        """
                        {"i_pref_save_interval_count": 20, "i_chat_ban": "1", "f_gc_cooltime": 10,
                         "i_e_hp_c1_50": 7, "i_mg_01_shop_max_01": 4, "i_max_stage": "many",
                         "s_chat_force_log": "12 7;x 0", "s_zirer_pickup4_time": "2027-01-01 00:00:00",
                         "i_from_the_future": 3, "other": 1}
                        """
                    )!
                    .AsObject()
            );
        }
        using (device.Start())
        {
            var settings = QVGameSetting.Ins;

            settings.InitGameSettingAtClient();

            Assert.Equal(
                (20, 1, 30f),
                (settings.i_pref_save_interval_count, settings.i_chat_banned, settings.f_gc_cooltime)
            );
            Assert.Equal(
                (7, 0, 4, 10),
                (
                    settings.i_e_hp_c1[49],
                    settings.i_e_hp_c1[0],
                    settings.i_mg_01_shop_max[0],
                    settings.i_mg_01_shop_max[1]
                )
            );
            Assert.Equal(
                (8, 1999, 0.85f),
                (settings.i_nickname_max, settings.i_max_stage, settings.f_spec_dip_scaling_low)
            );
            Assert.Equal(
                ("2027-01-01 00:00:00", "2025-07-14 23:10:00"),
                (settings.GetSummonZirerTime(5, 3), settings.GetSummonZirerTime(0, 10))
            );
            Assert.True(settings.IsChatForceLogUser(99) && !settings.IsChatForceLogUser(0));
            Assert.Equal(3, SaveFile.Values.Get("i_from_the_future", 0));
        }
    }
}
