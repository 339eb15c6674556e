using Notification;
using UnlockFeature;

namespace Gacha;

/// <summary>Summons gear, skills and pets by chance, for gems or for an ad.</summary>
/// <remarks>Things are drawn before anything is paid or counted: a draw that fails costs nothing.</remarks>
public sealed class GachaService : PlayerServiceBase<PlayerGachaCollection>, IUpdateRealTime
{
    private readonly IReadOnlyDictionary<GachaType, GachaKind> kinds = GachaKind.All();
    private float deltaTime;

    public GachaService()
        : base(Saved.GachaCollection)
    {
        Derive();
        WorldMessenger.Sub<NewDayMessage>(CheckNewDay, 99);
    }

    public GachaConfigData GachaConfigData { get; } = Singleton.Of<LoadResourceService>().LoadCsv<GachaConfigData>();

    /// <summary>Whether a summon is on its way to the player's eyes; until then there is no other.</summary>
    public bool IsShowReward { get; set; }

    /// <summary>What the player has summoned of a kind.</summary>
    public PlayerGacha GetPlayerGacha(GachaType type) => Collection.GetPlayerGachaData(type);

    public int GetNumberOfGacha(GachaType type) => GetPlayerGacha(type).NumberOfGacha;

    /// <summary>The highest summon level of all kinds.</summary>
    public int GetMaxLevelGacha() => Collection.GetMaxLevelGacha();

    public GachaKind GetKind(GachaType type) => kinds[type];

    public bool CanGacha(GachaBatch batch) =>
        PlayerService.MoneyService.IsHaveEnoughMoney(batch.MoneyType, batch.Price);

    /// <summary>Summons the small batch for its price.</summary>
    public ResultCodeWithRewards GachaNormal(GachaType type) => Buy(type, GachaConfigData.General.Normal);

    /// <summary>Summons the large batch for its price.</summary>
    public ResultCodeWithRewards GachaPremium(GachaType type) => Buy(type, GachaConfigData.General.Premium);

    /// <summary>Summons what an ad brings, once it was watched.</summary>
    public IReadOnlyList<ResourceItem> GachaByAds(GachaType type)
    {
        var items = Draw(type, GetNumberOfGachaAd(type));
        Collection.IncreaseNumberOfWatchAd(type, GachaConstant.AD_COOLDOWN);
        Give(type, items, GachaSourceId.GACHA_ADS, ResourceFromType.ads);
        PushNotification();
        CheckRegisterUpdateTime();
        return items;
    }

    /// <summary>How many things the next ad brings.</summary>
    public int GetNumberOfGachaAd(GachaType type) => Math.Min(
        GetPlayerGacha(type).WatchAdLevel + GachaConfigData.General.NumberOfGachaByAdsMin, GachaConstant.MAX_GACHA_AD_LEVEL);

    /// <summary>How many ads are left today.</summary>
    public int GetAdsLeft(GachaType type) =>
        Math.Max(GachaConfigData.General.MaxNumberOfWatchAds - GetPlayerGacha(type).NumberOfWatchAd, 0);

    /// <summary>How long it takes until the next ad.</summary>
    public TimeSpan GetAdCooldown(GachaType type) => GetPlayerGacha(type).NextTimeWatchAd - TimeService.CurrentTime;

    /// <summary>Whether an ad can be watched now, and why not.</summary>
    public ResultCode CheckCanWatchAd(GachaType type) => new ResultCode().WithLogicCode(
        GetAdsLeft(type) == 0 ? LogicCode.REACH_MAX_NUMBER_WATCH_AD
        : GetAdCooldown(type) >= TimeSpan.Zero ? LogicCode.AD_IN_COUNT_DOWN
        : LogicCode.SUCCESS);

    public bool CanWatchAds(GachaType type) => CheckCanWatchAd(type).LogicCode == LogicCode.SUCCESS;

    /// <summary>One thing of a kind, as likely as on a summon level. Nobody is given it yet.</summary>
    public ResourceItem DrawOne(GachaType type, GachaRateConfig rates)
    {
        var random = Game.Current.Random;
        return kinds[type].Items.Draw(rates.GetRarityGacha(random), random);
    }

    /// <summary>Begins a new day of ads if there is one.</summary>
    public void CheckNewDay()
    {
        if (TimeService.IsOnNewDay(Collection.TimeRefresh))
        {
            Collection.RefreshNumberOfWatchAds();
            SavePlayerCollection();
            PushNotification();
        }
    }

    public void PushNotification() => Singleton.Of<NotificationService>().PushNotification(NotificationType.shop_summon);

    /// <summary>What the red dot of the summons shows.</summary>
    public ShowNotificationType GetShowNotificationType()
    {
        var features = Singleton.Of<UnlockFeatureService>();
        return features.IsUnlocked(FeatureType.shop) &&
            kinds.Any(kind => features.IsUnlocked(kind.Value.Feature) && CanWatchAds(kind.Key))
            ? ShowNotificationType.ad
            : ShowNotificationType.none;
    }

    public void UpdateRealTime(float dt)
    {
        if (deltaTime < GachaConstant.TIME_CHECK)
        {
            deltaTime += dt;
            return;
        }

        deltaTime = 0;
        PushNotification();
        if (!IsHaveADInCountDown())
        {
            SingleBehaviour.Of<TimeUpdateService>().RemoveUpdateRealTime(this);
        }
    }

    /// <summary>Brings a kind to a summon level, for developers.</summary>
    public void CheatLevelGacha(GachaType type, int value)
    {
        Collection.SetLevelGacha(type, value);
        Collection.SetNumberOfGacha(type, GachaConfigData.GetSummonsOfLevel(value));
        SavePlayerCollection();
    }

    /// <summary>Gives back the ads of today, for developers.</summary>
    public void RefreshNumberOfWatchAds() => Collection.RefreshNumberOfWatchAds();

    /// <summary>Keeps a chest that this game does not know, for one that does.</summary>
    public void KeepClosed(ResourceItem chest)
    {
        Collection.ClosedChests.Add(chest);
        SavePlayerCollection();
    }

    /// <summary>Takes out the kept chests that can be opened by now.</summary>
    public IReadOnlyList<ResourceItem> TakeClosed(Predicate<ResourceItem> canOpen)
    {
        var chests = Collection.ClosedChests.FindAll(canOpen);
        if (chests.Count > 0)
        {
            Collection.ClosedChests.RemoveAll(canOpen);
            SavePlayerCollection();
        }

        return chests;
    }

    protected override void Derive() => CheckRegisterUpdateTime();

    private bool IsHaveADInCountDown() =>
        kinds.Keys.Any(type => CheckCanWatchAd(type).LogicCode == LogicCode.AD_IN_COUNT_DOWN);

    private void CheckRegisterUpdateTime()
    {
        if (IsHaveADInCountDown())
        {
            SingleBehaviour.Of<TimeUpdateService>().RegisterUpdateRealTime(this);
        }
    }

    private ResultCodeWithRewards Buy(GachaType type, GachaBatch batch)
    {
        if (!CanGacha(batch))
        {
            return new ResultCodeWithRewards().WithLogicCode(LogicCode.NOT_ENOUGH_RESOURCES);
        }

        var items = Draw(type, batch.NumberOfGacha);
        PlayerService.MoneyService.SubMoney(batch.MoneyType, batch.Price, kinds[type].SpendSource, batch.SourceId);
        Give(type, items, batch.SourceId, ResourceFromType.normal);
        return new ResultCodeWithRewards().WithLogicCode(LogicCode.SUCCESS, items);
    }

    // All of a batch is drawn on the level before it.
    private ResourceItem[] Draw(GachaType type, int amount)
    {
        var rates = GachaConfigData.GetGachaRateConfig(GachaConfigData.GetLevelGacha(GetNumberOfGacha(type), out _));
        var items = new ResourceItem[amount];
        for (var i = 0; i < amount; i++)
        {
            items[i] = DrawOne(type, rates);
        }

        return items;
    }

    private void Give(GachaType type, ResourceItem[] items, string sourceId, ResourceFromType fromType)
    {
        Collection.AddNumberOfGacha(type, items.Length);
        Collection.SetLevelGacha(type, GachaConfigData.GetLevelGacha(GetNumberOfGacha(type), out _));
        SavePlayerCollection();
        ResourceService.AddAll(items, kinds[type].EarnSource, sourceId, fromType);
        WorldMessenger.Pub(new GachaMessage(type, items.Length));
    }
}
