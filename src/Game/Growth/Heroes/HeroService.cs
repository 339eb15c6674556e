using System.Globalization;
using Ads;
using BattlePass;
using Cheat;
using Effect;
using Player.Message;
using Skill;
using Tracking;
using UI.Message;

namespace Player;

/// <summary>The player's heroes: who is owned and who fights, their levels, and the bonuses for owning them.</summary>
public sealed class HeroService : PlayerServiceBase<PlayerHeroCollection>
{
    private List<EffectData> ownedEffects = [];

    public HeroService()
        : base(Saved.HeroCollection)
    {
        UpdateDerivedValues();
        Ads = new AdOffer(() => Collection.Ads, () => HeroConfigData.Common.MaxNumberWatchAds, SavePlayerCollection);
        ResetDaily(static heroes => heroes.TimeRefresh, static heroes => heroes.Ads.Reset());
    }

    public HeroConfigData HeroConfigData { get; } = Singleton.Of<LoadResourceService>().LoadCsv<HeroConfigData>();

    /// <summary>The gems that the player gets instead of a hero that is owned already.</summary>
    public static ResourceItem DuplicateHeroGems => new(
        ResourceType.money, (int)MoneyType.gem, Singleton.Of<LoadResourceService>().LoadCsv<BattlePassConfigData>().GemsForOwnedHero);

    /// <summary>
    /// A text for offers with a hero that the player owns already: it says how many gems there are instead.
    /// </summary>
    public static string GetDuplicateHeroText() =>
        Text(LocalizeConstant.HERO_IS_HERE_X, DuplicateHeroGems.ResourceBigNumber.GetValueInInteger());

    /// <summary>The ads that give experience shards.</summary>
    public AdOffer Ads { get; }

    private static MoneyService Money => PlayerService.MoneyService;

    /// <summary>The id of the hero who fights. If the tables no longer have the saved one, the first hero.</summary>
    public int GetHeroUsing() => IsHeroOwned(Collection.HeroUsing) ? Collection.HeroUsing : HeroConstant.HERO_DEFAULT;

    public PlayerHero GetPlayerHeroUsing() => GetPlayerHero(GetHeroUsing());

    /// <summary>A copy of a saved hero, or a hero at level 1 if the player doesn't own that one.</summary>
    public PlayerHero GetPlayerHero(int heroId) => Collection.HeroOwned.TryGetValue(heroId, out var hero)
        ? hero with { }
        : new PlayerHero { HeroType = heroId };

    /// <summary>The ids of the player's heroes, in the order in which the player got them.</summary>
    public List<int> GetAllHeroesOwned() => [.. Collection.HeroOwned.Keys.Where(IsHeroOwned)];

    public int GetHeroOwnedCount() => Collection.HeroOwned.Keys.Count(IsHeroOwned);

    public int GetMaxHeroCount() => HeroConfigData.GetAllHeroesDetails().Count;

    public int GetTotalHeroLevel() => Collection.GetTotalHeroLevel();

    /// <summary>The mastery points for all levels of heroes up to 100, one for each.</summary>
    public int GetTotalMasteryPoint() =>
        Collection.HeroOwned.Values.Sum(static hero => Math.Min(hero.Level, HeroConstant.LEVEL_ASCENSION_POINT));

    /// <summary>The ascension points for all levels of heroes above 100, one for each.</summary>
    public int GetTotalAscensionPoint() =>
        Collection.HeroOwned.Values.Sum(static hero => Math.Max(hero.Level - HeroConstant.LEVEL_ASCENSION_POINT, 0));

    public int GetHeroLevel(int heroId) => Collection.HeroOwned.GetValueOrDefault(heroId)?.Level ?? 1;

    /// <summary>Whether the player owns a hero. One whom the tables no longer have doesn't count.</summary>
    public bool IsHeroOwned(int heroId) =>
        Collection.HeroOwned.ContainsKey(heroId) && HeroConfigData.TryGetHeroDetailConfigCsv(heroId, out _);

    public bool IsHeroEquipped(int heroId) => GetHeroUsing() == heroId;

    public HeroRarityType GetHeroRarity(int heroId) =>
        HeroConfigData.TryGetHeroDetailConfigCsv(heroId, out var hero) ? hero.HeroRarity : HeroRarityType.A;

    /// <summary>Whether a hero has the experience for the next level, but must ascend to reach it.</summary>
    public bool IsHeroInAscensionStatus(int heroId)
    {
        var hero = GetPlayerHero(heroId);
        return hero.Level < HeroConstant.HERO_LEVEL_MAX &&
            HeroConfigData.GetHeroAscensionConfig(hero.Level) is not null &&
            hero.HeroExpOwned >= HeroConfigData.GetHeroExpRequireOfLevel(hero.Level + 1);
    }

    /// <summary>The bonuses for owning heroes.</summary>
    public IReadOnlyList<EffectData> GetAllActiveHeroOwnedEffects() => ownedEffects;

    public bool IsHeroSkillUnlocked(int heroId) => IsHeroOwned(heroId) &&
        HeroConfigData.TryGetHeroSkillConfig(heroId, out var skill) && GetHeroLevel(heroId) >= skill.LevelUnlock;

    /// <summary>The values of a hero's own skill at its present level; all 0 if it has none.</summary>
    public SkillEffectDataMessage GetHeroSkillData(int heroId) =>
        HeroConfigData.TryGetHeroSkillConfig(heroId, out var skill)
            ? new SkillEffectDataMessage(skill, GetHeroLevel(heroId))
            : default;

    public string GetHeroSkillName(int heroId) => HeroConfigData.TryGetHeroSkillConfig(heroId, out _)
        ? TextOf(LocalizeConstant.HERO_SKILL_NAME_X, heroId)
        : "";

    public string GetHeroSkillDescription(int heroId, int heroLevel) =>
        HeroConfigData.TryGetHeroSkillConfig(heroId, out var skill)
            ? TextOf(LocalizeConstant.HERO_SKILL_DES_X, heroId, skill.GetParam(heroLevel))
            : "";

    /// <summary>Equips a hero, who then fights.</summary>
    public ResultCode OnEquipHero(int heroId)
    {
        if (!IsHeroOwned(heroId))
        {
            return MakeResult(LogicCode.HERO_NOT_OWNED);
        }

        if (IsHeroEquipped(heroId))
        {
            return MakeResult(LogicCode.HERO_IS_EQUIPPED);
        }

        Collection.HeroUsing = heroId;
        SavePlayerCollection();
        WorldMessenger.Pub(new ChangeHeroMessage(heroId));
        return MakeResult(LogicCode.SUCCESS);
    }

    /// <summary>Spends an experience shard on a hero, which may raise its level.</summary>
    public ResultCode OnEnhanceHero(int heroId)
    {
        var hero = Collection.HeroOwned.GetValueOrDefault(heroId);
        if (hero is null or { Level: >= HeroConstant.HERO_LEVEL_MAX })
        {
            return MakeResult(hero is null ? LogicCode.HERO_NOT_OWNED : LogicCode.HERO_ALREADY_MAX_LEVEL);
        }

        if (!Money.IsHaveEnoughMoney(MoneyType.exp_shard, HeroConstant.EXP_SHARD_NEED_PER_ENHANCE))
        {
            return MakeResult(LogicCode.NOT_ENOUGH_RESOURCES);
        }

        if (IsHeroInAscensionStatus(heroId))
        {
            return MakeResult(LogicCode.HERO_IS_IN_ASCENSION_STATUS);
        }

        Pay(MoneyType.exp_shard, HeroConstant.EXP_SHARD_NEED_PER_ENHANCE, SpendSource.hero_enhance, heroId);
        hero.HeroExpOwned += CalculateHeroExpPerEnhance();
        var gainedLevels = 0;
        for (var level = hero.Level; CanLevelUp(level, hero.HeroExpOwned); level++)
        {
            hero.HeroExpOwned -= HeroConfigData.GetHeroExpRequireOfLevel(level + 1);
            gainedLevels++;
        }

        if (gainedLevels > 0)
        {
            LevelUp(hero, gainedLevels, isAscension: hero.Level >= HeroConstant.LEVEL_ASCENSION_POINT);
        }
        else
        {
            SavePlayerCollection();
        }

        MessengerExtension.Pub(MessageId.hero_enhance_level_success, heroId);
        return MakeResult(LogicCode.SUCCESS);
    }

    /// <summary>Lets a hero ascend, which raises it by one level.</summary>
    public ResultCode OnAscensionHero(int heroId)
    {
        var hero = Collection.HeroOwned.GetValueOrDefault(heroId);
        if (hero is null or { Level: >= HeroConstant.HERO_LEVEL_MAX })
        {
            return MakeResult(hero is null ? LogicCode.HERO_NOT_OWNED : LogicCode.HERO_ALREADY_MAX_LEVEL);
        }

        if (!IsHeroInAscensionStatus(heroId))
        {
            return MakeResult(LogicCode.HERO_NOT_IN_ASCENSION_STATUS);
        }

        var stones = HeroConfigData.GetHeroAscensionConfig(hero.Level)!.StoneNeed;
        if (!Money.IsHaveEnoughMoney(MoneyType.elder_stone, stones))
        {
            return MakeResult(LogicCode.NOT_ENOUGH_RESOURCES);
        }

        Pay(MoneyType.elder_stone, stones, SpendSource.hero_ascension, heroId);
        hero.HeroExpOwned -= HeroConfigData.GetHeroExpRequireOfLevel(hero.Level + 1);
        LevelUp(hero, 1, isAscension: true);
        MessengerExtension.Pub(MessageId.hero_enhance_level_success, heroId);
        return MakeResult(LogicCode.SUCCESS);
    }

    /// <summary>Whether the player can buy a hero, and if not, why.</summary>
    public ResultCode CanBuyHero(int heroId) => MakeResult(
        !HeroConfigData.TryGetHeroDetailConfigCsv(heroId, out var hero) ? LogicCode.HERO_UNLOCK_CONDITION_NOT_HAVE_DATA
        : !hero.CanBuy || IsHeroOwned(heroId) ? LogicCode.HERO_CAN_NOT_BUY
        : !Money.IsHaveEnoughMoney(hero.SpentMoneyType, hero.SpentQuantity) ? LogicCode.NOT_ENOUGH_RESOURCES
        : LogicCode.SUCCESS);

    public ResultCode BuyHero(int heroId)
    {
        var result = CanBuyHero(heroId);
        if (result.LogicCode == LogicCode.SUCCESS &&
            HeroConfigData.TryGetHeroDetailConfigCsv(heroId, out var hero))
        {
            Pay(hero.SpentMoneyType, hero.SpentQuantity, SpendSource.buy_hero, heroId);
            OnEarnNewHero(heroId);
        }

        return result;
    }

    /// <summary>Gives the player a hero. Does nothing if that hero is owned already.</summary>
    public void OnEarnNewHero(int heroId)
    {
        if (!HeroConfigData.TryGetHeroDetailConfigCsv(heroId, out _) || IsHeroOwned(heroId))
        {
            return;
        }

        PlayerService.MasteryService.OnEarnNewMasteryPoint(1);
        Collection.OnEarnNewHero(heroId);
        SavePlayerCollection();
        WorldMessenger.Pub(default(EarnHeroMessage));
        ReloadOwnedEffects();
    }

    public int GetExpShardReward() => HeroConfigData.Common.ExpShardAdRewards;

    /// <summary>Shows an ad for experience shards. The callback gets whether the player received them.</summary>
    public void HandleOnWatchAd(Action<bool> callback) => Ads.Watch(AdPlacementType.exp_shard, isWatched =>
    {
        if (isWatched)
        {
            Money.AddMoney(MoneyType.exp_shard, GetExpShardReward());
        }

        callback(isWatched);
    });

    /// <summary>Whether the player can pay to enhance any hero now, or to let one ascend.</summary>
    public bool GetNoti()
    {
        var hasShard = Money.IsHaveEnoughMoney(MoneyType.exp_shard, HeroConstant.EXP_SHARD_NEED_PER_ENHANCE);
        return Collection.HeroOwned.Values.Any(hero => IsHeroInAscensionStatus(hero.HeroType)
            ? Money.IsHaveEnoughMoney(MoneyType.elder_stone, HeroConfigData.GetHeroAscensionConfig(hero.Level)!.StoneNeed)
            : hasShard && hero.Level < HeroConstant.HERO_LEVEL_MAX);
    }

    /// <summary>Sets the level of a hero, for the developers' panel.</summary>
    public void CheatLevelHero(int heroId, int level)
    {
        CheatException.ThrowIfOutside(level, 1, int.MaxValue, "A hero's level");
        if (!Collection.HeroOwned.TryGetValue(heroId, out var hero))
        {
            throw new CheatException($"The player doesn't own hero {heroId}");
        }

        hero.Level = Math.Min(level, HeroConstant.HERO_LEVEL_MAX);
        SavePlayerCollection();
        ReloadOwnedEffects();
        MessengerExtension.Pub(MessageId.hero_enhance_level_success, heroId);
    }

    protected override void UpdateDerivedValues() => ownedEffects =
        [.. Collection.HeroOwned.Values.SelectMany(hero => HeroConfigData.GetHeroOwnedEffect(hero.HeroType, hero.Level))];

    private static void Pay(MoneyType type, int price, SpendSource source, int heroId) => Money.SubMoney(
        type, new BigNumber(UnitType.normal, price), source, heroId.ToString(CultureInfo.InvariantCulture));

    /// <summary>The experience that one experience shard gives a hero, with all bonuses.</summary>
    private static int CalculateHeroExpPerEnhance()
    {
        var exp = EffectHelper.CalculateEffectValue(
            HeroConstant.HERO_EXP_PER_ENHANCE, PlayerService.EffectService.GetEffectData(EffectType.hero_exp_acquisition));

        // Removes float errors before it rounds up: 50 with a bonus of 10% is 55, but can be slightly more as a float.
        return (int)Math.Ceiling(Math.Round(exp, 2));
    }

    private bool CanLevelUp(int level, int exp) =>
        level < HeroConstant.HERO_LEVEL_MAX && HeroConfigData.GetHeroAscensionConfig(level) is null &&
        exp >= HeroConfigData.GetHeroExpRequireOfLevel(level + 1);

    private void LevelUp(PlayerHero hero, int levels, bool isAscension)
    {
        if (isAscension)
        {
            PlayerService.MasteryService.OnEarnNewAscensionPoint(levels);
        }
        else
        {
            PlayerService.MasteryService.OnEarnNewMasteryPoint(levels);
        }

        var effectsBefore = HeroConfigData.GetHeroOwnedEffect(hero.HeroType, hero.Level);
        hero.Level += levels;
        SavePlayerCollection();
        FirebaseUpgradePowerTracker.LogUpgradeHero(hero.HeroType, hero.Level);
        if (!effectsBefore.SequenceEqual(HeroConfigData.GetHeroOwnedEffect(hero.HeroType, hero.Level)))
        {
            ReloadOwnedEffects();
        }

        WorldMessenger.Pub(default(UpdateLevelMessage));
    }

    private void ReloadOwnedEffects()
    {
        UpdateDerivedValues();
        WorldMessenger.Pub(default(ReloadEffectMessage));
    }
}
