namespace Game;

public static class GearPotentials
{
    /// <summary>For items of grade S and above; the others have no lines.</summary>
    public static Reroll RerollOf(Gear gear)
    {
        var lines = gear.PotentialLines;
        var owner = gear.Series.FirstPotential + (gear.Rarity - (int)Rank.S);
        var reroll = new Reroll(lines, lines.Count, owner) { IsOwned = gear.IsOwned };
        reroll.Rolled.Add(() => GearChanges.MarkBadges(gear.Series));
        return reroll;
    }
}
