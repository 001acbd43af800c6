namespace Game;

/// <summary>What sets a type of monster apart.</summary>
/// <param name="atk_scale">Added to the attack's multiplier.</param>
/// <param name="hp_scale">Added to the health's multiplier.</param>
/// <param name="attack_range">A factor on the attack range.</param>
/// <param name="move_scale">A factor on the walking speed.</param>
public sealed record Info_Monster_type(
    double atk_scale,
    double hp_scale,
    float attack_range,
    float move_scale,
    float atkspeedNum,
    float defenceNum,
    float defenceMultiNum
);

public static class MonsterTypes
{
    // csharpier-ignore
    private static readonly Info_Monster_type[] Rows =
    [
        //  attack  health range move  speed defence and its factor
        new(0,      0,     1,    1,    100,  200, 1),    // Normal
        new(-0.5,   1,     0.8f, 1.1f, 50,   100, 0.8f), // Tanker
        new(0,      -0.3,  1.2f, 1.3f, 110,  250, 1.1f), // Thief
        new(0.4,    -0.3,  3,    0.9f, 30,   400, 1.5f), // Mage
        new(0.1,    -0.2,  3.5f, 0.8f, 40,   300, 1.2f), // Archer
        new(3,      9,     1,    0.8f, 100,  100, 0.8f), // MeleeBoss
        new(4,      7,     3.5f, 0.8f, 100,  200, 0.8f), // RangeBoss
        new(0,      0,     0,    0,    0,    100, 0.9f), // Null
    ];

    public static Info_Monster_type Of(Monster_type type) => Rows[(int)type];
}
