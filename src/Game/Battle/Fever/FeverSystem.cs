using Engine;

namespace Game.Battle;

/// <summary>
/// The power surge of idle farming. A full gauge starts it, filling the gauge again in time raises it to the next
/// phase, and a cooldown follows its end.
/// </summary>
public sealed class FeverSystem : Singleton<FeverSystem>
{
    private const float FullGauge = 100;
    private const float ChargePerSecond = 5;
    private const float ChargePerKill = 2;
    private const float RangedHitPenalty = 2;
    private const int KillsBeforeCharging = 10;
    private const float CooldownSeconds = 40;
    private const int ForcedPhase = 2;

    [Wired]
    private FeverBar feverBar = null!;

    private State state;
    private float secondsLeft;
    private float phaseSeconds;

    private enum State
    {
        Off,
        WaitingForKills,
        Charging,
        Running,
        Cooling,
    }

    /// <summary>From 1 to 3; 0 outside a fever.</summary>
    public int feverPhase { get; private set; }

    /// <summary>The gauge toward the next phase, from 0 to 100.</summary>
    public float feverNum { get; private set; }

    public bool IsFever => feverPhase > 0;
    public FeverPhase? Phase => IsFever ? Assets.Table<FeverPhase>()[feverPhase - 1] : null;

    /// <summary>The phase's bonus with the player's fever stat, as it was when the phase began.</summary>
    public float DropBonus { get; private set; }

    private static PlayerStats Stats => StatManager.Instance.Stats;
    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;
    private static bool IsFarming => StageManager.Instance.stageType == Stage_type.Idle;

    public override void OnWake()
    {
        base.OnWake();
        GlobalEventModule.AddEvent(StageEvent.Restarted, FeverInit, this);
    }

    public void CountKill()
    {
        if (state is State.Charging or State.Running)
            AddFeverNum(Phase?.GaugePerKill ?? ChargePerKill);
    }

    /// <summary>While the gauge charges, a shot on the castle costs a little of it and a blow all of it.</summary>
    public void CountCastleHit(Monster_type attacker)
    {
        if (state == State.Charging)
            AddFeverNum(attacker is Monster_type.Archer or Monster_type.Mage ? -RangedHitPenalty : -FullGauge);
    }

    /// <summary>The guide's demonstration: the second phase, one kill short of the third.</summary>
    public void ForceFeverStart()
    {
        StartPhase(ForcedPhase);
        feverNum = FullGauge - 1;
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (Battlefield.Instance.castle.Entity.IsDeath)
            return;
        if (state == State.WaitingForKills && StageManager.Instance.now_monster_kill >= KillsBeforeCharging)
            state = State.Charging;
        if (state == State.Charging)
            AddFeverNum(ChargePerSecond * Time.Delta);
        secondsLeft -= Time.Delta;
        if (state == State.Running && secondsLeft <= 0)
            StartCooldown();
        else if (state == State.Cooling && secondsLeft <= 0)
            state = IsFarming ? State.WaitingForKills : State.Off;
        else if (feverNum >= FullGauge)
            Escalate();
        ShowBar();
    }

    private void AddFeverNum(float amount) => feverNum = Math.Clamp(feverNum + amount, 0, FullGauge);

    private void FeverInit() => Enter(IsFarming && Jobs.Tier > 0 ? State.WaitingForKills : State.Off);

    private void Enter(State next, int phase = 0)
    {
        state = next;
        feverPhase = phase;
        feverNum = 0;
        Battlefield.Instance.MonsterSpeedFactor = Phase?.MonsterSpeed ?? 1;
    }

    private void Escalate()
    {
        if (!IsFever)
            Data.allFeverNum.Value++;
        StartPhase(feverPhase + 1);
        QuestManager.Instance.ProgressQuest("ActiveFever", 1);
        Missions.Report(Deed.ActivateFever);
    }

    private void StartPhase(int number)
    {
        Enter(State.Running, number);
        secondsLeft = phaseSeconds = (Stats.Final(StatString.FeverT) + 1) * Phase!.Seconds;
        DropBonus = Stats.Final(StatString.FeverAmount) + Phase.DropBonus;
        SoundManager.Instance.Play("SFX/FeverStart", Define.Sound.BattleEffect);
        GlobalEventModule.EmitEvent(PlayerStat.OnTempStatChanged);
    }

    private void StartCooldown()
    {
        Enter(State.Cooling);
        GlobalEventModule.EmitEvent(PlayerStat.OnTempStatChanged);
        secondsLeft = Math.Max(1, MathF.Ceiling((1 - Stats.Final(StatString.FeverCoolR)) * CooldownSeconds));
    }

    private void ShowBar()
    {
        feverBar.Object.SetActive(state != State.Off);
        if (state == State.Running)
            feverBar.ShowRunning(feverPhase, feverNum / FullGauge, secondsLeft, phaseSeconds);
        else if (state == State.Cooling)
            feverBar.ShowCooling(secondsLeft);
        else if (state != State.Off)
            feverBar.ShowCharging(feverNum / FullGauge);
    }
}
