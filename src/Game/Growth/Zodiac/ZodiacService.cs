using Ads;
using Character;
using Effect;
using Notification;
using Owned;
using Tracking;
using Zodiac.Message;

namespace Zodiac;

/// <summary>The player's zodiac. Tickets give random stars, and a star gives a bonus while it holds an item.</summary>
public sealed class ZodiacService : PlayerServiceBase<PlayerZodiacCollection>
{
    private IReadOnlyList<EffectData> effects = [];
    // The ids of the stars that were found or raised in the present call of RunInBatch, or null outside of it.
    private List<int>? foundStars;

    public ZodiacService()
        : base(Saved.ZodiacCollection)
    {
        Ads = new AdOffer(() => Collection.Ads, static () => ZodiacConstant.ZODIAC_WATCH_AD_TICKET_NUMBER, SavePlayerCollection)
        {
            NoneLeftCode = LogicCode.ZODIAC_MAX_WATCH_AD_NUMBER,
        };
        UpdateDerivedValues();
        ResetDaily(static collection => collection.TimeRefreshNewDay, static collection =>
        {
            collection.Ads.Reset();
            FillUpTickets(collection);
        });
    }

    public ZodiacConfigData Config { get; } = Singleton.Of<LoadResourceService>().LoadCsv<ZodiacConfigData>();

    /// <summary>The ads that give a ticket.</summary>
    public AdOffer Ads { get; }

    private static MoneyService Money => PlayerService.MoneyService;

    /// <summary>The lasting bonuses of stars, of signs and of the zodiac's level.</summary>
    public IReadOnlyList<EffectData> GetZodiacAllEffects() => effects;

    /// <summary>The saved state of a star, or null if the player hasn't found it yet.</summary>
    public PlayerStar? GetPlayerStar(int starId) => Collection.Stars.GetValueOrDefault(starId);

    public bool HaveOwnedAnyStar() => Collection.Stars.Count > 0;

    /// <summary>Whether a star was found only once, or never.</summary>
    public bool IsNewStar(int starId) => GetPlayerStar(starId) is not { Level: > ZodiacConstant.STAR_LEVEL_DEFAULT };

    public bool IsPackBuffBought() => Collection.PackBuffBought;

    public int GetZodiacLevel() => Collection.ZodiacLevel;

    /// <summary>
    /// The zodiac experience now, and what the next level takes. After the last level both are the same.
    /// </summary>
    public (int Current, int Max) GetZodiacCurrentExpByMaxExp() =>
        (Collection.ZodiacExp, Config.GetLevel(Collection.ZodiacLevel + 1)?.ExpRequire ?? Collection.ZodiacExp);

    /// <summary>The rarity of a star; common if the tables don't have the star.</summary>
    public RarityEnum GetStarRarity(int starId) => Config.GetStar(starId)?.StarRarity ?? RarityEnum.common;

    /// <summary>The bonus of a star at its level, or at the first level if it isn't found yet.</summary>
    public EffectData GetStarEffect(ZodiacStarCsv star) =>
        star.Buff.GetEffect(GetPlayerStar(star.Id)?.Level ?? ZodiacConstant.STAR_LEVEL_DEFAULT);

    /// <summary>How many stars of a sign are found.</summary>
    public int GetStarsFound(ZodiacType sign) => Config.GetStars(sign).Count(star => GetPlayerStar(star.Id) is not null);

    /// <summary>Whether all stars of a sign are found, so that it gives its bonus.</summary>
    public bool IsSignComplete(ZodiacType sign) => Config.GetStars(sign).All(star => GetPlayerStar(star.Id) is not null);

    /// <summary>The ids of all items that a star can hold, also of those that the player doesn't own.</summary>
    public IEnumerable<int> GetItemIdStarCanEquip(int starId)
    {
        if (Config.GetStar(starId) is not { } star)
        {
            return [];
        }

        var items = GetItems(star.EquipItemType);
        var ids = items?.Table.Ids ?? [];
        return star.EquipItemType switch
        {
            ZodiacEquipType.pet_type =>
                ids.Where(id => PlayerService.PetService.GetPetType(id).Contains((Pet.PetType)star.EquipItemId)),
            _ when star.EquipItemType.IsOfRarity() => ids.Where(id => items!.GetRarity(id) == (RarityEnum)star.EquipItemId),
            _ => [star.EquipItemId],
        };
    }

    /// <summary>All items of the kind that a star can hold, or null for heroes.</summary>
    private static OwnedItems? GetItems(ZodiacEquipType type) => type switch
    {
        ZodiacEquipType.skill_id or ZodiacEquipType.skill_rarity => PlayerService.SkillService.Skills,
        ZodiacEquipType.pet_id or ZodiacEquipType.pet_type or ZodiacEquipType.pet_rarity => PlayerService.PetService.Pets,
        ZodiacEquipType.weapon_id or ZodiacEquipType.weapon_rarity => PlayerService.GearService.Weapons,
        ZodiacEquipType.armor_id or ZodiacEquipType.armor_rarity => PlayerService.GearService.Armors,
        _ => null,
    };

    /// <summary>The resource type of the items that a star can hold.</summary>
    public static ResourceType GetResourceType(ZodiacEquipType type) => GetItems(type)?.ResourceType ?? ResourceType.hero;

    /// <summary>The level of an item that a star can hold, or 0 if the player doesn't own it.</summary>
    public static int GetItemLevel(ZodiacEquipType type, int itemId)
    {
        if (GetItems(type) is { } items)
        {
            return items.IsOwned(itemId) ? items.GetLevel(itemId) : 0;
        }

        var heroes = PlayerService.HeroService;
        return heroes.IsHeroOwned(itemId) ? heroes.GetHeroLevel(itemId) : 0;
    }

    /// <summary>The picture of an item that a star holds.</summary>
    public static string GetItemEquipSprite(ZodiacEquipType type, int itemId) =>
        LoadSpriteService.LoadIcon(GetResourceType(type), itemId);

    /// <summary>Whether a star can hold an item, and if not, why. Several stars can hold the same one.</summary>
    public ResultCode CanEquipItem(int starId, int itemId) => new ResultCode().WithLogicCode(GetEquipCode(starId, itemId));

    /// <summary>
    /// Puts an item into a star, instead of the one that it holds. The star keeps its bonus even if the player no
    /// longer owns the item.
    /// </summary>
    public ResultCode OnEquipItemToStar(int starId, int itemId)
    {
        var result = CanEquipItem(starId, itemId);
        if (result.LogicCode == LogicCode.SUCCESS)
        {
            SetHeldItem(starId, itemId);
            FirebaseZodiacTracker.LogZodiacChange(ZodiacActionType.equip, starId);
        }

        return result;
    }

    public void OnUnEquipItemFromStar(int starId) => SetHeldItem(starId, ZodiacConstant.STAR_EQUIPPED_ITEM_NONE);

    /// <summary>Spends tickets. Each gives a star or zodiac experience, which the player receives at once.</summary>
    public ResultCodeWithRewards OnRollZodiac(int numberRoll)
    {
        var result = new ResultCodeWithRewards();
        if (!Money.IsHaveEnoughMoney(MoneyType.zodiac_ticket, numberRoll))
        {
            return result.WithLogicCode(LogicCode.NOT_ENOUGH_RESOURCES);
        }

        if (DrawRewards(numberRoll) is not { } drawnRewards)
        {
            return result.WithLogicCode(LogicCode.FAILED);
        }

        Money.SubMoney(MoneyType.zodiac_ticket, new BigNumber(UnitType.normal, numberRoll), SpendSource.gacha_star, "");
        var rewards = ResourceService.GetRewardConverted(drawnRewards);
        RunInBatch(() =>
        {
            ResourceService.AddAll(rewards, EarnSource.gacha_star, null, ResourceFromType.normal);
            OnReceiveZodiacExp(ZodiacConstant.ZODIAC_EXP_PER_ROLL * numberRoll);
        });
        return result.WithLogicCode(LogicCode.SUCCESS, rewards);
    }

    /// <summary>
    /// Chooses this number of random stars of a rarity. Stars at the highest level are left out. If no other is left, the
    /// remaining number becomes experience.
    /// </summary>
    public IEnumerable<ResourceItem> RandomStar(RarityEnum rarity, int number)
    {
        var levelsLeft = GetLevelsLeftOfAll();
        for (; number > 0 && HasLevelsLeft(rarity, levelsLeft); number--)
        {
            yield return DrawStar(rarity, levelsLeft);
        }

        if (number > 0)
        {
            yield return new ResourceItem(ResourceType.money, (int)MoneyType.zodiac_exp, number * ZodiacConstant.ZODIAC_EXP_PER_FULL_STAR);
        }
    }

    /// <summary>
    /// Gives the player a star, or raises it by this number of levels. Levels above the highest become experience.
    /// </summary>
    public void OnReceiveZodiacStar(int starId, int number) => RunInBatch(() =>
    {
        var levels = Math.Min(number, GetLevelsLeft(starId));
        if (levels > 0)
        {
            if (GetPlayerStar(starId) is { } star)
            {
                star.Level += levels;
                FirebaseZodiacTracker.LogZodiacChange(ZodiacActionType.level_up, starId);
            }
            else
            {
                Collection.Stars[starId] = new PlayerStar { Id = starId, Level = levels };
            }

            foundStars!.Add(starId);
        }

        OnReceiveZodiacExp((number - levels) * ZodiacConstant.ZODIAC_EXP_PER_FULL_STAR);
    });

    /// <summary>
    /// Adds zodiac experience, which may raise the zodiac by several levels. At the last one it only adds up.
    /// </summary>
    public void OnReceiveZodiacExp(int zodiacExp) => RunInBatch(() =>
    {
        Collection.ZodiacExp += zodiacExp;
        while (Config.GetLevel(Collection.ZodiacLevel + 1) is { } nextLevel && Collection.ZodiacExp >= nextLevel.ExpRequire)
        {
            Collection.ZodiacLevel++;
            Collection.ZodiacExp -= nextLevel.ExpRequire;
        }
    });

    /// <summary>Turns on the bonus of the zodiac pack: more tickets, at once and each day.</summary>
    public void OnPurchasePackBuff()
    {
        Collection.PackBuffBought = true;
        SavePlayerCollection();
        Money.AddMoney(MoneyType.zodiac_ticket, ZodiacConstant.ZODIAC_PACK_BUFF_TICKET);
    }

    /// <summary>Whether the player can get a ticket for an ad now. Not offered to players who still have one.</summary>
    public bool CanWatchAdGetTicket() => !Money.IsHaveEnoughMoney(MoneyType.zodiac_ticket, 1) && Ads.CanWatch;

    /// <summary>Shows an ad and gives a ticket for it.</summary>
    public void OnWatchAdGetTicket() => Ads.Watch(AdPlacementType.zodiac_ad_ticket, static isWatched =>
    {
        if (isWatched)
        {
            Money.AddMoney(MoneyType.zodiac_ticket, 1);
        }
    });

    /// <summary>Whether a star is empty and the player has an item for it.</summary>
    public bool CanNotificationInStar(int starId) => GetPlayerStar(starId) is { HasItem: false } &&
        Config.GetStar(starId) is { } star &&
        GetItemIdStarCanEquip(starId).Any(item => GetItemEquipCode(star, item) == LogicCode.SUCCESS);

    public bool CanNotificationInZodiac(ZodiacType sign) => Config.GetStars(sign).Any(star => CanNotificationInStar(star.Id));

    public ShowNotificationType GetShowNotificationType() =>
        Money.IsHaveEnoughMoney(MoneyType.zodiac_ticket, 1) || Collection.Stars.Keys.Any(CanNotificationInStar)
            ? ShowNotificationType.dot
            : CanWatchAdGetTicket() ? ShowNotificationType.ad
            : ShowNotificationType.none;

    protected override void UpdateDerivedValues()
    {
        var levelRow = Config.GetLevel(Collection.ZodiacLevel);
        effects =
        [
            .. Config.Stars.Where(star => GetPlayerStar(star.Id) is { HasItem: true }).Select(GetStarEffect),
            .. Enum.GetValues<ZodiacType>().Where(IsSignComplete).Select(Config.GetSignEffect),
            .. levelRow is null
                ? Array.Empty<EffectData>()
                : [EffectData.OfStat(StatType.attack, levelRow.AttackBuff), EffectData.OfStat(StatType.health, levelRow.HpBuff)],
        ];
    }

    // Players who have more tickets already keep them.
    private static void FillUpTickets(PlayerZodiacCollection collection)
    {
        var tickets = ZodiacConstant.ZODIAC_TICKET_NEW_DAY_REFRESH_NUMBER +
            (collection.PackBuffBought ? ZodiacConstant.ZODIAC_PACK_BUFF_TICKET : 0);
        if (!Money.IsHaveEnoughMoney(MoneyType.zodiac_ticket, tickets))
        {
            Money.SetMoney(MoneyType.zodiac_ticket, new BigNumber(UnitType.normal, tickets));
        }
    }

    private int GetLevelsLeft(int starId) => Math.Max(ZodiacConstant.STAR_LEVEL_MAX - (GetPlayerStar(starId)?.Level ?? 0), 0);

    private int GetEquipCode(int starId, int itemId) =>
        GetPlayerStar(starId) is null ? LogicCode.ZODIAC_STAR_NOT_OWNED
        : !GetItemIdStarCanEquip(starId).Contains(itemId) ? LogicCode.ZODIAC_NOT_HAVE_STAR_DATA
        : GetItemEquipCode(Config.GetStar(starId)!, itemId);

    // Checks whether the player owns an item, and at the level that the star needs. The star must accept its kind.
    private static int GetItemEquipCode(ZodiacStarCsv star, int itemId)
    {
        var level = GetItemLevel(star.EquipItemType, itemId);
        return level == 0 ? LogicCode.ZODIAC_ITEM_EQUIP_NOT_OWNED
            : level < star.EquipItemLevel ? LogicCode.ZODIAC_ITEM_EQUIP_NOT_ENOUGH_LEVEL
            : LogicCode.SUCCESS;
    }

    private void SetHeldItem(int starId, int itemId)
    {
        if (GetPlayerStar(starId) is { } star)
        {
            star.EquippedItemId = itemId;
            SavePlayerCollection();
            UpdateDerivedValues();
            WorldMessenger.Pub(new ZodiacEquipChange(starId));
            WorldMessenger.Pub(default(ReloadEffectMessage));
        }
    }

    /// <summary>How many levels each star can still gain.</summary>
    private Dictionary<int, int> GetLevelsLeftOfAll() => Config.Stars.ToDictionary(static star => star.Id, star => GetLevelsLeft(star.Id));

    private bool HasLevelsLeft(RarityEnum rarity, Dictionary<int, int> levelsLeft) =>
        Config.GetStars(rarity).Any(star => levelsLeft[star.Id] > 0);

    private ResourceItem DrawStar(RarityEnum rarity, Dictionary<int, int> levelsLeft)
    {
        int[] availableStars = [.. Config.GetStars(rarity).Select(static star => star.Id).Where(star => levelsLeft[star] > 0)];
        var starId = availableStars[Game.Current.Random.Next(availableStars.Length)];
        levelsLeft[starId]--;
        return new ResourceItem(ResourceType.zodiac_star, starId, 1);
    }

    /// <summary>
    /// Draws the rewards for this number of tickets. Rarities of which all stars have the highest level are left out.
    /// Returns null if no reward is left.
    /// </summary>
    private List<ResourceItem>? DrawRewards(int number)
    {
        const int FirstStar = ZodiacConstant.ROLL_FIRST_STAR_GUARDIAN;
        List<ResourceItem> rewards = [];
        var levelsLeft = GetLevelsLeftOfAll();
        if (GetPlayerStar(FirstStar) is null)
        {
            rewards.Add(new ResourceItem(ResourceType.zodiac_star, FirstStar, 1));
            levelsLeft[FirstStar]--;
        }

        while (rewards.Count < number)
        {
            ZodiacRollCsv[] availableRolls =
                [.. Config.Rolls.Where(roll => roll.StarRarity == RarityEnum.none || HasLevelsLeft(roll.StarRarity, levelsLeft))];
            if (availableRolls.Length == 0)
            {
                return null;
            }

            var roll = Game.Current.Random.PickWeighted(availableRolls, static roll => roll.Rate);
            rewards.Add(roll.StarRarity == RarityEnum.none ? roll.Reward : DrawStar(roll.StarRarity, levelsLeft));
        }

        return rewards;
    }

    // Runs an action that gives stars or experience. Then marks the collection as changed, updates the bonuses and
    // publishes the messages, all of it only once, even if the action calls this method again.
    private void RunInBatch(Action action)
    {
        if (foundStars is not null)
        {
            action();
            return;
        }

        var (levelBefore, expBefore) = (Collection.ZodiacLevel, Collection.ZodiacExp);
        List<int> stars = foundStars = [];
        try
        {
            action();
        }
        finally
        {
            foundStars = null;
        }

        SavePlayerCollection();
        UpdateDerivedValues();
        foreach (var star in stars)
        {
            WorldMessenger.Pub(new ZodiacStarLevelChange(star));
        }

        if (Collection.ZodiacLevel > levelBefore)
        {
            WorldMessenger.Pub(default(ZodiacLevelChange));
        }
        else if (Collection.ZodiacExp > expBefore)
        {
            WorldMessenger.Pub(default(ZodiacExpChange));
        }

        if (stars.Count > 0 || Collection.ZodiacLevel > levelBefore)
        {
            WorldMessenger.Pub(default(ReloadEffectMessage));
        }
    }
}
