using Character.Message;
using Effect;
using Gameplay;

namespace Character;

/// <summary>The stats of a fighter, and the health that it has left.</summary>
public abstract class CharacterStatsBridge : CharacterPart
{
    private const float LowestAttackSpeed = 0.25f;
    private readonly List<EffectData> statEffects = [];

    /// <summary>The stats without timed effects.</summary>
    public Stats ConstantStats { get; private set; } = new();

    /// <summary>The stats with timed effects.</summary>
    public Stats CurrentStats { get; private set; } = new();

    public BigNumber CurrentHealth { get; private set; } = BigNumber.One;

    /// <summary>Resets the stats for a new spawn, with full health.</summary>
    public virtual void InitStats()
    {
        statEffects.Clear();
        SetStats(LoadStats());
        SetHealth(CurrentStats.GetStat(StatType.health));
        CheckToTriggerRegenHealthEffect();
    }

    public bool IsDead() => !CurrentHealth.IsGreaterThanZero();

    public BigNumber GetCurrentAttack() => CurrentStats.GetStat(StatType.attack);

    /// <summary>
    /// Returns the attack speed: for enemies and pets the maximum attacks per second, for heroes the playback speed of
    /// their attacks. There is a minimum, so that no fighter stops attacking.
    /// </summary>
    public float GetCurrentAttackSpeed() => MathF.Max(LowestAttackSpeed, CurrentStats.GetAttackSpeed());

    /// <summary>Returns the damage of one hit, and rolls whether it is critical.</summary>
    public BigNumber GetAttackCalculated(out bool isCritical)
    {
        isCritical = RollSucceeds(CurrentStats.GetCriticalChance());
        return isCritical ? GetCurrentAttack() * CurrentStats.GetStat(StatType.critical_damage) : GetCurrentAttack();
    }

    /// <summary>Rolls how often one attack hits: once, twice or three times.</summary>
    public int GetMultiShoot() =>
        RollSucceeds(CurrentStats.GetTripleShot()) ? 3 : RollSucceeds(CurrentStats.GetDoubleShot()) ? 2 : 1;

    /// <summary>Returns the remaining share of the health, from 0 to 1.</summary>
    public float GetHealthShare() => CurrentHealth / CurrentStats.GetStat(StatType.health);

    /// <summary>Returns the remaining share of the health for display: rounded to 0.01, above 0 while alive.</summary>
    public float GetCurrentHealthPercent() => IsDead() ? 0 : Math.Max(MathF.Round(GetHealthShare(), 2), 0.01f);

    /// <summary>
    /// Heals the fighter, or subtracts damage from its health and shows the damage number. Ignored for dead fighters.
    /// </summary>
    public void ChangeHealth(bool isAdd, BigNumber healthChange, bool isCritical = false, bool isHeroAttack = false)
    {
        if (IsDead())
        {
            return;
        }

        if (isAdd)
        {
            SetHealth(CurrentHealth + healthChange);
            return;
        }

        SetHealth(CurrentHealth - healthChange);
        GamePlayHelper.ShowHpTextInGame(CharacterBridge, healthChange, isCritical, isHeroAttack);
        if (IsDead())
        {
            NotifyCharacterDie();
        }
    }

    public void RegenHealthByPercent(float regenPercent) =>
        ChangeHealth(isAdd: true, CurrentStats.GetStat(StatType.health) * regenPercent);

    /// <summary>Sets the health to a share of the full health, unless the fighter is dead.</summary>
    public void ChangeHealthByPercent(float percent)
    {
        if (!IsDead())
        {
            SetHealth(CurrentStats.GetStat(StatType.health) * percent);
        }
    }

    /// <summary>Called when a timed effect on a stat begins or ends.</summary>
    public void OnStatEffect(EffectData effect, bool isActive)
    {
        if (!isActive)
        {
            statEffects.Remove(effect);
        }
        else if (IsEnabled)
        {
            statEffects.Add(effect);
        }

        SetStatsKeepingHealthShare(ConstantStats);
    }

    /// <summary>Returns the stats with lasting bonuses, but without timed effects.</summary>
    protected abstract Stats LoadStats();

    /// <summary>Recalculates the stats during a battle. Does nothing if the fighter isn't spawned.</summary>
    protected void ReloadStats()
    {
        if (IsEnabled)
        {
            SetStatsKeepingHealthShare(LoadStats());
        }
    }

    protected virtual void NotifyCharacterDie()
    {
        CharacterBridge.CharacterEffectBridge.RemoveAllEffect();
        WorldMessenger.Pub(new CharacterDieMessage(CharacterBridge.InstanceId));
    }

    protected override void Created() =>
        MessengerExtension.Sub(this, MessageId.effect_passive_changed, _ => CheckToTriggerRegenHealthEffect());

    private static bool RollSucceeds(float chance) => Game.Random.NextSingle() < chance;

    // Replaces the stats. Timed effects stay active, and the remaining share of the health stays the same.
    private void SetStatsKeepingHealthShare(Stats stats)
    {
        if (!IsEnabled)
        {
            return;
        }

        var (fullHealth, share) = (CurrentStats.GetStat(StatType.health), GetHealthShare());
        SetStats(stats);
        if (fullHealth.CompareTo(CurrentStats.GetStat(StatType.health)) != 0)
        {
            ChangeHealthByPercent(share);
        }
    }

    private void SetStats(Stats stats)
    {
        ConstantStats = stats;
        CurrentStats = EffectHelper.GetStatChangeFromEffects(statEffects, stats);
    }

    private void SetHealth(BigNumber health)
    {
        var fullHealth = CurrentStats.GetStat(StatType.health);
        CurrentHealth = health > fullHealth ? fullHealth : health;
        WorldMessenger.Pub(
            new HealthBarChangeMessage(CharacterBridge.InstanceId, GetCurrentHealthPercent(), CurrentHealth));
    }

    private void CheckToTriggerRegenHealthEffect()
    {
        if (!IsEnabled || IsDead() || CharacterBridge.CharacterType == CharacterType.Pet)
        {
            return;
        }

        var target = CharacterBridge.CharacterType == CharacterType.Enemy ? EffectTarget.enemy : EffectTarget.hero;
        var healings = PlayerService.EffectService.GetEffectData(target, EffectType.regen_health);
        healings.RemoveAll(static effect => effect.EffectDuration == 0 || effect.EffectInterval == 0);
        CharacterBridge.CharacterEffectBridge.SetLastingHealing(healings);
    }
}
