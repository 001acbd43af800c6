using Engine;

namespace Game.Battle;

/// <summary>
/// The party on the field: one unit for each filled place, and those that a skill has called. It follows
/// <see cref="ZirerParty"/> and the stage's events, and travels with the castle.
/// </summary>
public sealed class ZirerManager : Singleton<ZirerManager>
{
    private const float SummonIntervalSeconds = 0.1f;

    private readonly Zirer?[] party = new Zirer?[ZirerParty.PlaceCount];
    private readonly List<Zirer> units = [];
    private readonly List<(Zirer Unit, Zirer Caller, double End)> called = [];

    [Wired]
    private SceneObject[] place = null!,
        emptyPlace = null!,
        calledPlace = null!;

    [Wired]
    private ZirerEffects[] element = null!;

    [Wired]
    private Template rangeUnit = null!,
        meleeUnit = null!;

    private double nextSummonStep;
    private float lastX;

    /// <summary>By place; null where it is empty.</summary>
    public ReadOnlySpan<Zirer?> Party => party;

    /// <summary>The party and the called ones.</summary>
    public IReadOnlyList<Zirer> Units => units;
    public List<ZirerArrow> Arrows { get; } = [];
    public ZirerAreas Areas { get; } = new();
    public ZirerSkillTurns Turns { get; } = new();
    public bool IsSummoned { get; private set; }

    /// <summary>The castle has moved in the last frame, by its own wheels or in a transition.</summary>
    public bool IsTravelling { get; private set; }

    public override void OnWake()
    {
        base.OnWake();
        for (var index = 0; index < party.Length; index++)
            Fill(index);
        ZirerParty.Instance.PlaceChanged.Add(OnPlaceChanged, this);
        ZirerParty.Instance.WeaponChanged.Add(OnWeaponChanged, this);
        GlobalEventModule.AddEvent(StageEvent.Cleared, EndStage, this);
        GlobalEventModule.AddEvent(StageEvent.CastleFell, StopAndIdleAllZirer, this);
        GlobalEventModule.AddEvent(StageEvent.Restarted, Restart, this);
        GlobalEventModule.AddEvent(StageEvent.Resumed, SummonZirer, this);
    }

    public SceneObject Place(int index) => place[index];

    /// <summary>The mark on the ground where a companion is missing. Its button shows and places it.</summary>
    public SceneObject EmptyPlace(int index) => emptyPlace[index];

    /// <summary>Melee companions enter one after another; ranged ones never left.</summary>
    public void SummonZirer()
    {
        if (IsSummoned)
            return;
        IsSummoned = true;
        foreach (var unit in units)
        {
            unit.Object.Position = unit.Home.Position;
            unit.Restart();
        }
    }

    /// <summary>Sends the party off before a fade.</summary>
    public void UnSummonZirer()
    {
        IsSummoned = false;
        SendOffCalled();
        StopAndIdleAllZirer();
    }

    /// <summary>Stops the party until the next fight.</summary>
    public void StopAndIdleAllZirer()
    {
        foreach (var unit in units)
            unit.Stop();
    }

    /// <summary>Calls further companions for a while. Nobody comes while the caller's last ones are here.</summary>
    public void Call(Zirer caller, ReadOnlySpan<int> numbers, float seconds)
    {
        if (IndexOfCalledBy(caller) >= 0)
            return;
        for (var i = 0; i < Math.Min(numbers.Length, calledPlace.Length); i++)
            called.Add((Create(numbers[i], calledPlace[i]), caller, Time.Now + seconds));
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        IsTravelling = Object.Position.X != lastX;
        lastX = Object.Position.X;
        for (var i = called.Count - 1; i >= 0; i--)
        {
            if (Time.Now >= called[i].End)
                Remove(called[i].Unit);
        }
        if (Time.Now >= nextSummonStep)
            ShowOrHideNextMelee();
        Areas.Update();
        UpdatePassives();
    }

    private void UpdatePassives()
    {
        foreach (var unit in party)
            unit?.Passive.Update();
        ZirerPassiveStat.Refresh(StatManager.Instance.Stats);
    }

    private void ShowOrHideNextMelee()
    {
        foreach (var unit in units)
        {
            if (unit is not MeleeZirer || unit.Object.ActiveSelf == IsSummoned)
                continue;
            unit.Object.SetActive(IsSummoned);
            unit.Effects.PlayGround(unit.Object.Position);
            nextSummonStep = Time.Now + SummonIntervalSeconds;
            return;
        }
    }

    private void OnPlaceChanged(int index)
    {
        Fill(index);
        if (party[index] is RangeZirer unit)
            unit.Effects.PlayGround(unit.Object.Position);
        StageManager.NotifyFormationChanged();
    }

    private void OnWeaponChanged(int number)
    {
        foreach (var unit in party)
        {
            if (unit?.zirerNum != number)
                continue;
            DropBelongings(unit);
            unit.Arm();
        }
        Turns.Rebuild(party);
    }

    private void Fill(int index)
    {
        if (party[index] is { } old)
        {
            BuffManager.Instance.ForceRemoveBuffEtc(old.zirerNum, Buff_Type.Zirer);
            Remove(old);
        }
        var number = ZirerParty.Slots[index].Value;
        party[index] = number == ZirerParty.Empty ? null : Create(number, place[index]);
        party[index]?.Place = index;
        Turns.Rebuild(party);
        UpdateEquippedZirerPassives();
    }

    /// <summary>Of one species only the highest rank's passive is live; of equals, the first one's.</summary>
    private void UpdateEquippedZirerPassives()
    {
        foreach (var unit in party)
        {
            if (unit == null)
                continue;
            var highest = ZirerParty.CheckNumZirerPassive(unit.Species);
            unit.IsActivePassive = unit == Array.Find(party, other => other?.zirerNum == highest);
        }
    }

    // A ranged unit rides on its place. A melee one walks through the world, and is shown when its turn comes.
    private Zirer Create(int number, SceneObject home)
    {
        var isMelee = ZirerDatabase.IsMeleeZirer(number);
        var unit = isMelee
            ? meleeUnit.Create<Zirer>(Object.InParents<World>()!.Object, home.Position, active: false)
            : rangeUnit.Create<Zirer>(home, home.Position);
        units.Add(unit);
        unit.InitZirer(number, home, element[(int)ZirerDatabase.GetZirerType(number)]);
        return unit;
    }

    private void Remove(Zirer unit)
    {
        DropBelongings(unit);
        units.Remove(unit);
        for (var i = called.Count - 1; i >= 0; i--)
        {
            if (called[i].Unit == unit)
                called.RemoveAt(i);
        }
        if (unit.Object.ActiveSelf)
            unit.Effects.PlayGround(unit.Object.Position);
        unit.Remove();
    }

    /// <summary>Ends a unit's shots, areas and protection, and sends off those that it has called.</summary>
    private void DropBelongings(Zirer unit)
    {
        Battlefield.Instance.castle.Entity.EndProtectionBy(unit);
        for (var i = Arrows.Count - 1; i >= 0; i--)
        {
            if (Arrows[i].Owner == unit)
                Arrows[i].End();
        }
        Areas.End(unit);
        while (IndexOfCalledBy(unit) is >= 0 and var index)
            Remove(called[index].Unit);
    }

    private void SendOffCalled()
    {
        while (called is [.., var last])
            Remove(last.Unit);
    }

    private int IndexOfCalledBy(Zirer caller)
    {
        var index = called.Count - 1;
        while (index >= 0 && called[index].Caller != caller)
            index--;
        return index;
    }

    private void ResetZirerArrow()
    {
        while (Arrows is [.., var arrow])
            arrow.End();
        Areas.End();
    }

    private void EndStage()
    {
        SendOffCalled();
        ResetZirerArrow();
    }

    private void Restart()
    {
        EndStage();
        Turns.Reset();
        foreach (var unit in units)
            unit.Restart();
    }
}
