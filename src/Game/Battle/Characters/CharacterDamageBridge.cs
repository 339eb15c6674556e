using Gameplay.Mode;

namespace Character;

/// <summary>Receives the hits on a fighter, and decides whether they deal damage.</summary>
/// <remarks>
/// The damage of a hit is calculated in these steps:
/// 1. The attack stat of the attacker, with all bonuses. For heroes and pets, it is multiplied by critical_damage with
/// the probability of critical_chance (<see cref="CharacterStatsBridge.GetAttackCalculated"/>).
/// 2. A skill multiplies this by its damage factor (<see cref="Skill.SkillCasting"/>).
/// 3. The hit reaches the target, directly or with a projectile or explosion. <see cref="TakeDamage"/> decides whether
/// it lands.
/// 4. If the hero hits a boss, bonuses on damage against bosses are applied (<see cref="Enemy.EnemyDamageBridge"/>).
/// 5. If the hero is hit, it may dodge, and takes no damage then (<see cref="PlayerDamageBridge"/>).
/// 6. The damage is subtracted from the health. No stat reduces it.
/// </remarks>
public class CharacterDamageBridge : CharacterPart
{
    private BigNumber incomingDamage;
    private int incomingHitCount;

    /// <summary>Raised when a hit has landed, unless the fighter is immortal.</summary>
    public event Action<DamageTransfer>? OnTakenDamageAction;

    /// <summary>Whether the fighter takes no damage. Hits still land.</summary>
    public bool IsImmortal { get; set; }

    public virtual void InitData()
    {
        IsImmortal = false;
        incomingDamage = BigNumber.Zero;
        incomingHitCount = 0;
    }

    /// <summary>
    /// Lands a hit. Returns false if it can't hit this fighter, for example because both are on the same side. A
    /// projectile then flies on.
    /// </summary>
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

    /// <summary>Counts a hit that is on its way. Attackers choose a new target if this fighter will die of it.</summary>
    public virtual void OnDamageComingPredict(DamageTransfer hit)
    {
        incomingDamage += hit.DamageStat;
        incomingHitCount++;
    }

    /// <summary>Called when a hit that was on its way has landed, or is lost.</summary>
    public void OnDamageLanded(DamageTransfer hit) =>
        incomingDamage = --incomingHitCount > 0 ? incomingDamage - hit.DamageStat : BigNumber.Zero;

    /// <summary>Whether the fighter will be dead once all hits on their way have landed.</summary>
    public bool IsPredictDead() => CharacterBridge.CharacterStatsBridge.CurrentHealth <= incomingDamage;

    /// <summary>Returns the hit with the damage that it deals to this fighter. Subscribers get this hit, too.</summary>
    protected virtual DamageTransfer CalculateDamageTransfer(DamageTransfer hit) => hit;

    /// <summary>
    /// Lets the fighter lose health, and flinch and flash unless it is a big boss. Overridden to avoid the damage.
    /// </summary>
    protected virtual void ProcessTakeDamage(DamageTransfer hit)
    {
        if (!CharacterBridge.IsBigBoss)
        {
            CharacterBridge.GetHurtColor(hit.IsHeroAttack);
        }

        if (hit.DamageStat.IsGreaterThanZero())
        {
            LoseHealth(hit);
        }
    }

    /// <summary>Subtracts the damage from the health, and shows its number.</summary>
    protected virtual void LoseHealth(DamageTransfer hit) =>
        CharacterBridge.CharacterStatsBridge.ChangeHealth(isAdd: false, hit.DamageStat, hit.IsCritical, hit.IsHeroAttack);

    private bool CheckCanDealDamage(DamageTransfer hit) => hit.SpecificTarget is null
        ? hit.SourceDamage.CharacterType == CharacterType.Enemy != (CharacterBridge.CharacterType == CharacterType.Enemy)
        : hit.IsAimedAt(CharacterBridge);
}
