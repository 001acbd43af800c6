namespace Game;

internal sealed class GuildListener : ServerListener
{
    public override void LoggedIn(ServerAnswer answer, bool isNewAccount)
    {
        if (answer.Int("hasUnsaved") == 1)
            GuildManager.SettlePayment(isPartOfProgress: answer.Int("isLoadFromServer") == 0);
    }

    public override void Checked(ServerAnswer answer) =>
        GuildManager.Instance.Synchronize(isMember: answer.Int("gdNo") != 0);

    public override bool Explains(string refusal)
    {
        var isOfGuild = refusal.StartsWith("guild_", StringComparison.Ordinal);
        if (isOfGuild)
            GuildTexts.ShowRefusal(refusal);
        return isOfGuild;
    }
}
