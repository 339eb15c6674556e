using Character.Message;
using Effect;
using Gameplay;

namespace Character;

/// <summary>The numbers that decide a fight: the stats of a fighter and what is left of its health.</summary>
public abstract class CharacterStatsBridge : CharacterPart
{
    private const float LowestAttackSpeed = 0.25f;
    private readonly List<EffectData> buffs = [];

    /// <summary>The stats of this life, without what works on them for a while.</summary>
    public Stats ConstantStats { get; private set; } = new();

    /// <summary>The stats as they are now.</summary>
    public Stats CurrentStats { get; private set; } = new();

    public BigNumber CurrentHealth { get; private set; } = BigNumber.One;

    /// <summary>Begins a life with full health.</summary>
    public virtual void InitStats()
    {
        buffs.Clear();
        TakeStats(LoadStats());
        SetHealth(CurrentStats.GetStat(StatType.health));
        CheckToTriggerRegenHealthEffect();
    }

    public bool IsDead() => !CurrentHealth.IsGreaterThanZero();

    public BigNumber GetCurrentAttack() => CurrentStats.GetStat(StatType.attack);

    /// <summary>How fast it strikes: also the slowest do so now and then.</summary>
    public float GetCurrentAttackSpeed() => MathF.Max(LowestAttackSpeed, CurrentStats.GetAttackSpeed());

    /// <summary>What one blow deals.</summary>
    public BigNumber GetAttackCalculated(out bool isCritical)
    {
        isCritical = IsLucky(CurrentStats.GetCriticalChance());
        return isCritical ? GetCurrentAttack() * CurrentStats.GetStat(StatType.critical_damage) : GetCurrentAttack();
    }

    /// <summary>How often one attack lands: once, twice or three times.</summary>
    public int GetMultiShoot() =>
        IsLucky(CurrentStats.GetTripleShot()) ? 3 : IsLucky(CurrentStats.GetDoubleShot()) ? 2 : 1;

    /// <summary>The share of its health that is left.</summary>
    public float GetHealthShare() => CurrentHealth / CurrentStats.GetStat(StatType.health);

    /// <summary>
    /// The share of its health as players see it: in hundredths, and as long as it lives at least one of them.
    /// </summary>
    public float GetCurrentHealthPercent() => IsDead() ? 0 : Math.Max(MathF.Round(GetHealthShare(), 2), 0.01f);

    /// <summary>Heals it, or takes from its health and shows how much. The dead stay as they are.</summary>
    public void ChangeHealth(bool isAdd, BigNumber healthChange, bool isCritical = false, bool isBlow = false)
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
        GamePlayHelper.ShowHpTextInGame(CharacterBridge, healthChange, isCritical, isBlow);
        if (IsDead())
        {
            NotifyCharacterDie();
        }
    }

    public void RegenHealthByPercent(float regenPercent) =>
        ChangeHealth(isAdd: true, CurrentStats.GetStat(StatType.health) * regenPercent);

    /// <summary>Leaves it a share of its full health, if it lives.</summary>
    public void ChangeHealthByPercent(float percent)
    {
        if (!IsDead())
        {
            SetHealth(CurrentStats.GetStat(StatType.health) * percent);
        }
    }

    /// <summary>An effect on one of its stats begins, or ends.</summary>
    public void OnStatEffect(EffectData effect, bool isActive)
    {
        if (!isActive)
        {
            buffs.Remove(effect);
        }
        else if (IsEnabled)
        {
            buffs.Add(effect);
        }

        ChangeStats(ConstantStats);
    }

    /// <summary>What it begins a life with.</summary>
    protected abstract Stats LoadStats();

    /// <summary>Goes on with the stats as they are now, if it is on the field.</summary>
    protected void ReloadStats()
    {
        if (IsEnabled)
        {
            ChangeStats(LoadStats());
        }
    }

    protected virtual void NotifyCharacterDie()
    {
        CharacterBridge.CharacterEffectBridge.RemoveAllEffect();
        WorldMessenger.Pub(new CharacterDieMessage(CharacterBridge.InstanceId));
    }

    protected override void Created() =>
        MessengerExtension.Sub(this, MessageId.effect_passive_changed, _ => CheckToTriggerRegenHealthEffect());

    private static bool IsLucky(float chance) => Game.Random.NextSingle() < chance;

    // What works on them for a while goes on too, and the share of health stays.
    private void ChangeStats(Stats stats)
    {
        if (!IsEnabled)
        {
            return;
        }

        var (full, share) = (CurrentStats.GetStat(StatType.health), GetHealthShare());
        TakeStats(stats);
        if (full.CompareTo(CurrentStats.GetStat(StatType.health)) != 0)
        {
            ChangeHealthByPercent(share);
        }
    }

    private void TakeStats(Stats stats)
    {
        ConstantStats = stats;
        CurrentStats = EffectHelper.GetStatChangeFromEffects(buffs, stats);
    }

    private void SetHealth(BigNumber health)
    {
        var full = CurrentStats.GetStat(StatType.health);
        CurrentHealth = health > full ? full : health;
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
