using Character;
using Cheat;
using Effect;
using Gear.Message;
using Player.Message;
using Tracking;

namespace Player;

/// <summary>The hero's stats in battle: its base stats with the trained levels and all lasting bonuses.</summary>
public sealed class PlayerStatsService : PlayerServiceBase<PlayerStatsCollection>, IUpdateRealTime
{
    private static readonly StatType[] DisplayOrder =
    [
        StatType.attack, StatType.health, StatType.health_regen, StatType.attack_speed,
        StatType.critical_chance, StatType.critical_damage, StatType.double_shot, StatType.triple_shot,
    ];

    private readonly HeroConfigData heroConfigData = Singleton.Of<LoadResourceService>().LoadCsv<HeroConfigData>();
    private readonly Stats gainsPerLevel = new();
    private BigNumber unreportedGold;
    private float secondsSinceReport;

    public PlayerStatsService()
        : base(Saved.StatCollection)
    {
        CurrentPlayerStats = CalculateStats();
        WorldMessenger.Sub<ChangeHeroMessage>(() => CurrentPlayerStats = CalculateStats(), SubscriberPriority.NewData);
        WorldMessenger.Sub<EarnNewGear>(OnUpdateStats);
        WorldMessenger.Sub<GearWeaponEquipped>(OnUpdateStats);
        WorldMessenger.Sub<GearArmorEquipped>(OnUpdateStats);
        WorldMessenger.Sub<GearWeaponEnhance>(OnUpdateStats);
        WorldMessenger.Sub<GearArmorEnhance>(OnUpdateStats);
        WorldMessenger.Sub<GearWeaponFuse>(OnUpdateStats);
        WorldMessenger.Sub<GearArmorFuse>(OnUpdateStats);
        foreach (var id in new[]
        {
            MessageId.pet_new_owned, MessageId.pet_enhanced, MessageId.pet_fused,
            MessageId.skill_new_owned, MessageId.skill_enhanced, MessageId.skill_fused,
        })
        {
            MessengerExtension.Sub(id, _ => OnUpdateStats());
        }

        MessengerExtension.Sub(MessageId.effect_passive_changed, _ => OnUpdateStats(), SubscriberPriority.NewData);
        SingleBehaviour.Of<TimeUpdateService>().RegisterUpdateRealTime(this);
    }

    /// <summary>Whether the hero kills every enemy with one hit, for developers.</summary>
    public bool IsCheatMaxDamage { get; set; }

    /// <summary>The hero's stats as they are now.</summary>
    public Stats CurrentPlayerStats { get; private set; }

    public BigNumber GetPlayerStat(StatType type) => CurrentPlayerStats.GetStat(type);

    /// <summary>All stats as one number, for players to compare.</summary>
    public BigNumber GetPower()
    {
        var stats = CurrentPlayerStats;
        var criticalBonus = stats.GetStat(StatType.critical_damage).GetValueInDouble() * stats.GetCriticalChance();
        return BigNumber.GetBigNumberPower(
            (stats.GetStat(StatType.attack).GetValueInDouble() * stats.GetAttackSpeed() * (criticalBonus + 1) *
                (stats.GetDoubleShot() + 1) * (stats.GetTripleShot() + 1)) +
            stats.GetStat(StatType.health).GetValueInDouble());
    }

    public int GetStatLevel(StatType type) => Collection.GetStatLevel(type);

    /// <summary>The training level of every stat.</summary>
    public IReadOnlyDictionary<StatType, int> GetStatLevel() => DisplayOrder.ToDictionary(static type => type, GetStatLevel);

    public bool IsMaxLevel(StatType type) => GetStatLevel(type) >= GetMaxLevel(type);

    /// <summary>
    /// Whether a stat can be trained. Double shot needs the highest level of attack speed, and triple shot needs that
    /// of double shot.
    /// </summary>
    public bool IsUnlockStat(StatType type) => FindStatToTrain(type) == type;

    /// <summary>Returns the stat itself, or the one that has to be trained first to unlock it.</summary>
    public StatType FindStatToTrain(StatType type) => type switch
    {
        StatType.double_shot when !IsMaxLevel(StatType.attack_speed) => StatType.attack_speed,
        StatType.triple_shot when !IsMaxLevel(StatType.double_shot) => FindStatToTrain(StatType.double_shot),
        _ => type,
    };

    /// <summary>The price of a stat's next training level, in gold.</summary>
    public BigNumber GetCostEnhance(StatType type) => heroConfigData.GetCost(type, GetStatLevel(type));

    /// <summary>Whether the player has enough gold for this number of levels.</summary>
    public bool CanPay(StatType type, int levels = 1) =>
        PlayerService.MoneyService.IsHaveEnoughMoney(MoneyType.gold, GetCostEnhance(type, levels));

    /// <summary>
    /// The price of this number of training levels, in gold. For a number below 1, the price of one level.
    /// </summary>
    public BigNumber GetCostEnhance(StatType type, int levelAdd)
    {
        var level = GetStatLevel(type);
        var cost = heroConfigData.GetCost(type, level);
        for (var i = 1; i < levelAdd; i++)
        {
            cost += heroConfigData.GetCost(type, level + i);
        }

        return cost;
    }

    /// <summary>
    /// Trains a stat by this number of levels, or as many as the player can pay. False if that is none.
    /// </summary>
    public bool OnStatEnhance(StatType type, int levelAdd)
    {
        var money = PlayerService.MoneyService;
        var level = GetStatLevel(type);
        var maxTargetLevel = IsUnlockStat(type) ? Math.Min((long)level + levelAdd, GetMaxLevel(type)) : level;
        var (targetLevel, totalCost) = (level, BigNumber.Zero);
        for (; targetLevel < maxTargetLevel; targetLevel++)
        {
            var cost = totalCost + heroConfigData.GetCost(type, targetLevel);
            if (!money.IsHaveEnoughMoney(MoneyType.gold, cost))
            {
                break;
            }

            totalCost = cost;
        }

        if (targetLevel == level)
        {
            return false;
        }

        money.SubMoney(MoneyType.gold, totalCost, SpendSource.none, type.ToString());
        unreportedGold += totalCost;
        SetStatLevel(type, targetLevel);
        if (type == StatType.health)
        {
            PublishStat(StatType.health_regen);
        }

        return true;
    }

    /// <summary>The stats in the order in which players see them: those at their highest level come last.</summary>
    public List<StatType> GetSortedStatTypes() => [.. DisplayOrder.OrderBy(IsMaxLevel)];

    public string GetValueText(StatType type) => GetValueText(GetPlayerStat(type), type);

    public static string GetValueText(BigNumber value, StatType type) =>
        StatConstant.StatTypeViewByPercent.Contains(type)
            ? value.GetValueTextInPercent()
            : value.GetValueTextInNormal(includeNormalType: type == StatType.attack_speed);

    /// <summary>What one more level adds to a stat, with three significant digits if it is small.</summary>
    public string GetGainText(StatType type)
    {
        var gain = gainsPerLevel.GetStat(type);
        var (factor, unit) = StatConstant.StatTypeViewByPercent.Contains(type) ? (100, "%") : (1, "");
        var number = gain.GetValueInDouble() * factor;
        return "+" + (number is > 0 and < 1000
            ? $"{Math.Round(number, Math.Max(0, 2 - (int)Math.Floor(Math.Log10(number)))):0.######}{unit}"
            : GetValueText(gain, type));
    }

    /// <summary>Sets the level of a stat, for the developers' panel.</summary>
    public void CheatStatLevel(StatType type, int level)
    {
        CheatException.ThrowIfOutside(level, 1, GetMaxLevel(type), "The level");
        SetStatLevel(type, level);
    }

    public void UpdateRealTime(float dt)
    {
        secondsSinceReport += dt;
        if (secondsSinceReport <= StatConstant.TRACKING_ENHANCE_COST_TIME)
        {
            return;
        }

        secondsSinceReport = 0;
        if (unreportedGold.IsGreaterThanZero())
        {
            FirebaseResourceTracker.LogSpendResource(
                new ResourceItem(ResourceType.money, (int)MoneyType.gold, unreportedGold), SpendSource.enhance_stat, "");
            unreportedGold = BigNumber.Zero;
        }
    }

    private static int GetMaxLevel(StatType type) => type switch
    {
        StatType.attack_speed => StatConstant.MAX_LEVEL_ATTACK_SPEED,
        StatType.health_regen => StatConstant.MAX_LEVEL_HEALTH_REGEN,
        StatType.critical_chance or StatType.double_shot or StatType.triple_shot => StatConstant.MAX_LEVEL_STAT_PERCENT,
        _ => int.MaxValue,
    };

    /// <summary>Sums the bonuses on each stat. The index is the number of the stat's type.</summary>
    private static EffectSums[] SumByStat(IEnumerable<EffectData> effects, EffectType type)
    {
        var sums = new EffectSums[DisplayOrder.Length + 1];
        foreach (var effect in effects)
        {
            if (effect.EffectType == type && effect.Receiver == EffectTarget.hero && (uint)effect.EffectTargetId < sums.Length)
            {
                sums[effect.EffectTargetId].Add(effect);
            }
        }

        return sums;
    }

    private void OnUpdateStats()
    {
        CurrentPlayerStats = CalculateStats();
        WorldMessenger.Pub(default(PlayerStatChange));
    }

    private void SetStatLevel(StatType type, int level)
    {
        Collection.SetStatLevel(type, level);
        SavePlayerCollection();
        CurrentPlayerStats = CalculateStats();
        PublishStat(type);
        if (IsMaxLevel(type))
        {
            WorldMessenger.Pub(default(StatMaxLevel));
        }
    }

    private void PublishStat(StatType type) => WorldMessenger.Pub(
        new PlayerStatEnhanceMessage(type, GetStatLevel(type), GetPlayerStat(type), GetCostEnhance(type)));

    internal Stats CalculateStats()
    {
        var effectService = PlayerService.EffectService;
        var baseBonuses = SumByStat(effectService.GetEffectData(EffectType.base_stat_change), EffectType.base_stat_change);
        EffectSums[][] groups =
        [
            SumByStat(EffectSources.GetBonuses(EffectGroup.pets), EffectType.stat_change),
            SumByStat(EffectSources.GetBonuses(EffectGroup.gear), EffectType.stat_change),
            SumByStat(EffectSources.GetBonuses(EffectGroup.skills), EffectType.stat_change),
            SumByStat(effectService.GetEffectData(EffectType.stat_change), EffectType.stat_change),
        ];

        var stats = new Stats();
        var baseStats = heroConfigData.GetHeroBaseStats(PlayerService.HeroService.GetHeroUsing()).Stats;
        foreach (var type in DisplayOrder)
        {
            var addPerLevel = heroConfigData.GetStatAddPerLevel(type);
            var value = baseBonuses[(int)type].Apply(baseStats.GetStat(type) + (addPerLevel * (GetStatLevel(type) - 1)));
            var gain = baseBonuses[(int)type].ApplyToPart(addPerLevel);
            var otherBonuses = default(EffectSums);
            foreach (var group in groups)
            {
                // For attack, each group of bonuses is a factor of its own. For other stats, all groups are added up
                // first.
                if (type == StatType.attack)
                {
                    value = group[(int)type].Apply(value);
                    gain = group[(int)type].ApplyToPart(gain);
                }
                else
                {
                    otherBonuses.Add(group[(int)type]);
                }
            }

            stats.ReplaceStat(type, otherBonuses.Apply(value));
            gainsPerLevel.ReplaceStat(type, otherBonuses.ApplyToPart(gain));
        }

        stats.AddStat(
            StatType.health_regen, stats.GetStat(StatType.health) * StatConstant.HEALTH_REGEN_BASE_HEALTH_PERCENT);
        return stats;
    }
}
