namespace Game;

/// <summary>What the player does that missions and events count.</summary>
public enum Deed
{
    SummonWeapon,
    SummonCore,
    SummonSkill,
    SummonZirer,
    MergeWeapon,
    MergeCore,
    EvolveZirer,
    TrainAttack,
    TrainHp,
    TrainDefense,

    /// <summary>A level of any other gold training.</summary>
    TrainOther,
    ActivateFever,
    WatchAd,

    /// <summary>Counted in unlit diamonds spent at the refinery.</summary>
    Refine,
    ClearDungeon,

    /// <summary>Reported in addition to <see cref="ClearDungeon"/>.</summary>
    ClearBounty,
    EnterConquest,
    OpenLastDailyBox,
    KillMonster,
    ClearNewStage,
    LevelUp,
    SpendDiamonds,
    Attendance,
    ShopVisit,
}
