namespace Game;

/// <summary>The guide's staged effects: gifts, eggs, hints.</summary>
public enum GuideMark
{
    SkillGift = 0,
    FirstEgg = 4,
    SecondEgg = 5,
    CastleGift = 8,
    JobLetter = 9,
    SkillBook = 11,
    SkillLearnt = 12,
    EggFound = 13,
    Evolved1 = 14,
    TapHint = 15,
    Nest = 17,
    ThirdEgg = 18,
    Evolved2 = 20,
    Evolved3 = 21,
    NestEgg = 22,
    Unlock,
    Review,
}
