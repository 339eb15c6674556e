using Gameplay.Mode;

namespace Character;

/// <summary>Takes the hits that are dealt to a fighter, or refuses them.</summary>
public class CharacterDamageBridge : CharacterPart
{
    private BigNumber coming;
    private int hitsComing;

    /// <summary>Raised when a hit has landed.</summary>
    public event Action<DamageTransfer>? OnTakenDamageAction;

    /// <summary>Whether hits land without an effect.</summary>
    public bool IsImmortal { get; set; }

    public virtual void InitData()
    {
        IsImmortal = false;
        coming = BigNumber.Zero;
        hitsComing = 0;
    }

    /// <summary>Lets a hit land. False if it cannot, as when the two are friends: it then flies on.</summary>
    public bool TakeDamage(DamageTransfer hit)
    {
        if (ManagerModeBase.Instance is { IsSpawningBoss: true } || !CheckCanDealDamage(hit) ||
            CharacterBridge.CharacterStatsBridge.IsDead())
        {
            return false;
        }

        if (IsImmortal)
        {
            return true;
        }

        hit = CalculateDamageTransfer(hit);
        ProcessTakeDamage(hit);
        OnTakenDamageAction?.Invoke(hit);
        hit.OnDealDamageAction?.Invoke(hit);
        return true;
    }

    /// <summary>Counts a hit that is on its way, so that nobody wastes another one on who will fall by it.</summary>
    public virtual void OnDamageComingPredict(DamageTransfer hit)
    {
        coming += hit.DamageStat;
        hitsComing++;
    }

    /// <summary>The hit has come, or never will.</summary>
    public void OnDamageCame(DamageTransfer hit) =>
        coming = --hitsComing > 0 ? coming - hit.DamageStat : BigNumber.Zero;

    /// <summary>Whether it will have fallen once all that is on its way has landed.</summary>
    public bool IsPredictDead() => CharacterBridge.CharacterStatsBridge.CurrentHealth <= coming;

    /// <summary>What a hit really does to this one: so much is taken, and so much do all hear who listen.</summary>
    protected virtual DamageTransfer CalculateDamageTransfer(DamageTransfer hit) => hit;

    /// <summary>Flashes and takes the damage of a hit, unless there is a reason not to.</summary>
    protected virtual void ProcessTakeDamage(DamageTransfer hit)
    {
        if (!CharacterBridge.IsBigBoss)
        {
            CharacterBridge.GetHurtColor(hit.IsBlow);
        }

        if (hit.DamageStat.IsGreaterThanZero())
        {
            LoseHealth(hit);
        }
    }

    /// <summary>Takes the damage from its health, and shows how much.</summary>
    protected virtual void LoseHealth(DamageTransfer hit) =>
        CharacterBridge.CharacterStatsBridge.ChangeHealth(isAdd: false, hit.DamageStat, hit.IsCritical, hit.IsBlow);

    private bool CheckCanDealDamage(DamageTransfer hit) => hit.SpecificTarget is null
        ? hit.SourceDamage.CharacterType == CharacterType.Enemy != (CharacterBridge.CharacterType == CharacterType.Enemy)
        : hit.IsFor(CharacterBridge);
}
