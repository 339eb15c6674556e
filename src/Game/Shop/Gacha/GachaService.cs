using Ads;
using Cheat;
using Notification;
using UnlockFeature;

namespace Gacha;

/// <summary>Summons gear, skills and pets by chance, for gems or for an ad.</summary>
/// <remarks>Items are drawn before anything is paid or counted, so that a draw that fails costs nothing.</remarks>
public sealed class GachaService : PlayerServiceBase<PlayerGachaCollection>
{
    private readonly IReadOnlyDictionary<GachaType, GachaKind> kinds = GachaKind.All();
    private readonly Dictionary<GachaType, AdOffer> adOffers;

    public GachaService()
        : base(Saved.GachaCollection)
    {
        adOffers = kinds.Keys.ToDictionary(static type => type, type => new AdOffer(
            () => GetPlayerGacha(type).Ads, () => GachaConfigData.General.MaxNumberOfWatchAds, SavePlayerCollection)
        {
            Cooldown = TimeSpan.FromMinutes(GachaConstant.AD_COOLDOWN),
        });
        ResetDaily(static collection => collection.TimeRefresh,
            static collection => collection.RefreshNumberOfWatchAds());
    }

    public GachaConfigData GachaConfigData { get; } = Singleton.Of<LoadResourceService>().LoadCsv<GachaConfigData>();

    /// <summary>Whether the modal with summoned items is about to open. Until then, no other summon can start.</summary>
    public bool IsShowReward { get; set; }

    /// <inheritdoc cref="PlayerGachaCollection.GetPlayerGachaData"/>
    public PlayerGacha GetPlayerGacha(GachaType type) => Collection.GetPlayerGachaData(type);

    public int GetNumberOfGacha(GachaType type) => GetPlayerGacha(type).NumberOfGacha;

    /// <summary>Returns the highest summon level that the player has for any kind of items.</summary>
    public int GetMaxLevelGacha() => Collection.GetMaxLevelGacha();

    public GachaKind GetKind(GachaType type) => kinds[type];

    /// <summary>Returns the offer to watch ads for summoning items of a kind.</summary>
    public AdOffer GetAds(GachaType type) => adOffers[type];

    /// <summary>Whether the player can pay for a batch.</summary>
    public bool CanGacha(GachaBatch batch) =>
        PlayerService.MoneyService.IsHaveEnoughMoney(batch.MoneyType, batch.Price);

    /// <summary>Whether the player can summon items of a kind now, for the price or for an ad.</summary>
    public bool CanSummon(GachaType type) => CanGacha(GachaConfigData.General.Normal) || adOffers[type].CanWatch;

    /// <summary>Summons the small batch for its price.</summary>
    public ResultCodeWithRewards GachaNormal(GachaType type) => BuyBatch(type, GachaConfigData.General.Normal);

    /// <summary>Summons the large batch for its price.</summary>
    public ResultCodeWithRewards GachaPremium(GachaType type) => BuyBatch(type, GachaConfigData.General.Premium);

    /// <summary>Summons the items for an ad that was watched.</summary>
    public IReadOnlyList<ResourceItem> GachaByAds(GachaType type)
    {
        var items = DrawBatch(type, GetNumberOfGachaAd(type));
        Collection.RaiseWatchAdLevel(type);
        adOffers[type].CountWatchedAd();
        GiveBatch(type, items, GachaSourceId.GACHA_ADS, ResourceFromType.ads);
        return items;
    }

    /// <summary>Returns how many items the next ad summons.</summary>
    public int GetNumberOfGachaAd(GachaType type) => Math.Min(
        GetPlayerGacha(type).WatchAdLevel + GachaConfigData.General.NumberOfGachaByAdsMin, GachaConstant.MAX_GACHA_AD_LEVEL);

    /// <summary>Draws an item of a kind by the chances of a summon level. It is not given to the player yet.</summary>
    public ResourceItem DrawOne(GachaType type, GachaRateConfig rates)
    {
        var random = Game.Current.Random;
        return kinds[type].Items.Draw(rates.GetRarityGacha(random), random);
    }

    /// <summary>Returns the red dot for ads if the player can watch one for a summon, otherwise none.</summary>
    public ShowNotificationType GetShowNotificationType()
    {
        var features = Singleton.Of<UnlockFeatureService>();
        return features.IsUnlocked(FeatureType.shop) &&
            kinds.Any(kind => features.IsUnlocked(kind.Value.Feature) && adOffers[kind.Key].CanWatch)
            ? ShowNotificationType.ad
            : ShowNotificationType.none;
    }

    /// <summary>Sets the summon level for a kind of items, for developers.</summary>
    public void CheatLevelGacha(GachaType type, int value)
    {
        CheatException.ThrowIfOutside(value, 1, GachaConfigData.MaxGachaLevel, "A summon level");
        Collection.SetLevelGacha(type, value);
        Collection.SetNumberOfGacha(type, GachaConfigData.GetSummonsOfLevel(value));
        SavePlayerCollection();
    }

    /// <summary>Resets the ads that were watched today, for developers.</summary>
    public void RefreshNumberOfWatchAds()
    {
        Collection.RefreshNumberOfWatchAds();
        SavePlayerCollection();
    }

    /// <summary>Keeps a chest that this version of the game doesn't know, until a version that does opens it.</summary>
    public void AddUnknownChest(ResourceItem chest)
    {
        Collection.UnknownChests.Add(chest);
        SavePlayerCollection();
    }

    /// <summary>Removes and returns the chests kept by <see cref="AddUnknownChest"/> that can be opened now.</summary>
    public IReadOnlyList<ResourceItem> TakeKnownChests(Predicate<ResourceItem> canOpen)
    {
        var chests = Collection.UnknownChests.FindAll(canOpen);
        if (chests.Count > 0)
        {
            Collection.UnknownChests.RemoveAll(canOpen);
            SavePlayerCollection();
        }

        return chests;
    }

    private ResultCodeWithRewards BuyBatch(GachaType type, GachaBatch batch)
    {
        if (!CanGacha(batch))
        {
            return new ResultCodeWithRewards().WithLogicCode(LogicCode.NOT_ENOUGH_RESOURCES);
        }

        var items = DrawBatch(type, batch.NumberOfGacha);
        PlayerService.MoneyService.SubMoney(batch.MoneyType, batch.Price, kinds[type].SpendSource, batch.SourceId);
        GiveBatch(type, items, batch.SourceId, ResourceFromType.normal);
        return new ResultCodeWithRewards().WithLogicCode(LogicCode.SUCCESS, items);
    }

    // The whole batch is drawn by the chances of the present level, even if the batch itself reaches the next one.
    private ResourceItem[] DrawBatch(GachaType type, int amount)
    {
        var rates = GachaConfigData.GetGachaRateConfig(GachaConfigData.GetLevelGacha(GetNumberOfGacha(type), out _));
        var items = new ResourceItem[amount];
        for (var i = 0; i < amount; i++)
        {
            items[i] = DrawOne(type, rates);
        }

        return items;
    }

    private void GiveBatch(GachaType type, ResourceItem[] items, string sourceId, ResourceFromType fromType)
    {
        Collection.AddNumberOfGacha(type, items.Length);
        Collection.SetLevelGacha(type, GachaConfigData.GetLevelGacha(GetNumberOfGacha(type), out _));
        SavePlayerCollection();
        ResourceService.AddAll(items, kinds[type].EarnSource, sourceId, fromType);
        WorldMessenger.Pub(new GachaMessage(type, items.Length));
    }
}
