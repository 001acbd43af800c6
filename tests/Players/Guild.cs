namespace Game.Tests;

// Membership is the server's to say. What stays with a player is here.
internal sealed class GuildShare : PlayerShare
{
    public override void Midway(DB_PlayerGameData data)
    {
        data.guildCoin.Value = 650;
        data.guildSkillLevel[0].Value = 3;
        data.guildSkillLevel[2].Value = 2;
    }

    public override void Veteran(DB_PlayerGameData data)
    {
        data.guildCoin.Value = 12_400;
        foreach (var (i, level) in data.guildSkillLevel.Index())
            level.Value = Math.Max(1, 10 - i);
    }
}
