/*
 * Lists the archer's identity and the final value of each stat in two columns. OnWake builds the
 * rows once from the table of stats and subscribes to recalculated stats and gained levels. Both
 * events only invalidate the page, and Redraw then fills the header and refreshes the rows that
 * exist.
 */
using Engine;
using static Game.Define.StatString;

namespace Game.Screens;

/// <summary>Who the archer is, and every stat as it counts in the fight.</summary>
public sealed class CharacterInfoPopup : CharacterPage
{
    // csharpier-ignore
    private static readonly StatString[][] StatsByColumn =
    [
        [
            AttackPower, MaxHp, Defense, AttackSpeed, CriticalP, CriticalD, Dexterity, DPenetration, DamageReduce,
            Cooltime, SkillD, SCriticalP, SCriticalD, SideArrowD, BuffT, AddEffectP, GoldAmount, ExpAmount, ItemP,
            DungeonReward,
        ],
        [
            NormalMonsterD, BossMonsterD, BarrierDmgR, NormalTypeD, TankerTypeD, ArcherTypeD, ThiefTypeD, MageTypeD,
            BadEffectT, FeverAmount, FeverT, FeverCoolR, EDamage, ECriticalP, ECriticalD, FireZirerD, WaterZirerD,
            EarthZirerD, WindZirerD, LightZirerD, DarkZirerD,
        ],
    ];

    [Wired]
    private Image portrait = null!,
        tierIcon = null!;

    [Wired]
    private Label nickname = null!,
        jobAndLevel = null!,
        rank = null!;

    /// <summary>
    /// Parents of the rows, in the order of StatsByColumn.
    /// </summary>
    [Wired]
    private SceneObject[] column = null!;

    [Wired("row")]
    private Template rowTemplate = null!;

    /// <summary>
    /// The rows of both columns in one flat list, as refreshing needs no columns.
    /// </summary>
    private readonly List<BaseInfoStat> rows = [];

    public override void OnWake()
    {
        base.OnWake();
        // Zip stops at the shorter side, so a group of stats without a wired column would get no
        // rows, and no error would tell.
        foreach (var (stats, parent) in StatsByColumn.Zip(column))
        {
            foreach (var stat in stats)
            {
                // Rows appear in the order of the table, and each is bound before it enters the
                // list, because refreshing reads the bound stat.
                var row = rowTemplate.Create<BaseInfoStat>(parent);
                row.Bind(stat);
                rows.Add(row);
            }
        }
        GlobalEventModule.AddEvent(StatEvent.Recalculated, Invalidate, this);
        GlobalEventModule.AddEvent(LevelEvent.LevelGained, Invalidate, this);
    }

    protected override void Redraw()
    {
        // A rank of 0 stands for no place and is shown as a dash.
        var place = Profiles.OwnStageRank;
        portrait.Sprite = ArcherLook.Portrait(ArcherLook.Clothes);
        tierIcon.Sprite = Jobs.IconOf(Jobs.Tier);
        nickname.Text = DB_PlayerGameData.Ins.nickname.Value;
        jobAndLevel.Text = $"{JobTexts.NameOf(Jobs.Tier)}  {LevelText.Of(PlayerLevel.Level)}";
        rank.Text = Phrases.Labelled(Texts.Get("StageRanking"), place == 0 ? "-" : Texts.Format("RankCount", place));
        rows.ForEach(row => row.RefreshInfo());
    }
}
