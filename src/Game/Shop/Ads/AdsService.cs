using Ads.Message;
using FirstAdsBonus.Message;
using MovableAds;
using Platform;
using Tracking;

namespace Ads;

/// <summary>
/// Shows ads for rewards, and has the rules for days without ads, double speed, and the chests that fly by.
/// </summary>
public sealed class AdsService() : PlayerServiceBase<PlayerAdsCollection>(Saved.AdsCollection), IUpdateRealTime
{
    private readonly RewardedAdController rewardedAd = new();
    private readonly AdsConfigData config = Singleton.Of<LoadResourceService>().LoadCsv<AdsConfigData>();

    // Seconds since the last flying chest.
    private float deltaTimeMovableAd;

    // Seconds since the remaining time of the double speed was last saved.
    private float deltaTime;
    private bool wereAdsRemoved;

    /// <summary>The hero for the first ads, and how many ads the player has to watch for it.</summary>
    public FirstAdBonusCsv GetFirstAdBonusCsv => config.FirstAdBonusCsv;

    /// <summary>How many ads the player has watched toward the hero that the first ads bring.</summary>
    public int FirstAdBonusCount => Collection.FirstAdBonusCount;

    /// <summary>The icon on buttons that show an ad. It is a gift while ads are removed.</summary>
    public static string ButtonIcon => Singleton.Of<AdsService>().CanActiveRemoveAd() ? "icon_menu/gift" : "icon_menu/ad";

    /// <summary>Whether the player has switched double speed on. Only used while ads are removed.</summary>
    public bool X2SpeedRemoveAd
    {
        get => Collection.X2SpeedRemoveAd;
        set
        {
            Collection.X2SpeedRemoveAd = value;
            SavePlayerCollection();
            SetTimeScale();
        }
    }

    private bool IsX2Speed => CanActiveRemoveAd() ? Collection.X2SpeedRemoveAd : Collection.X2SpeedDuration > 0;

    /// <summary>Starts the ad network. The player's data isn't needed for this.</summary>
    public void InitializeAdSdk()
    {
        PlatformServices.Current.AdScreen = new AdScreen();
        rewardedAd.Initialize();
    }

    /// <summary>Starts everything that needs the player's saved data. Call this once that is loaded.</summary>
    public void Initialize()
    {
        ResetDaily(static collection => collection.RefreshNewDayTime,
            static collection => collection.MovableAdCount = 0);
        CorrectClockErrors(static collection => collection.DaysWithoutAds);
        UpdateDerivedValues();
        SingleBehaviour.Of<TimeUpdateService>().RegisterUpdateRealTime(this);
    }

    /// <summary>How many rewarded ads were ever counted, including those that the player no longer had to watch.</summary>
    public int GetAdCount() => Collection.AdCount;

    /// <summary>
    /// Counts an ad as watched. Also called where an ad is no longer needed, such as for a booster that renews itself.
    /// </summary>
    public void IncreaseNumberWatchAds()
    {
        Collection.AdCount++;
        SavePlayerCollection();
    }

    /// <summary>Whether ads are removed now. Rewards are then given without one.</summary>
    public bool CanActiveRemoveAd() => GetRemoveAdRemainTime() != 0;

    /// <summary>Seconds without ads that are left, -1 for ever.</summary>
    public long GetRemoveAdRemainTime() => Collection.GetRemainTime();

    /// <summary>Removes ads for a number of further days, -1 for ever.</summary>
    public void OnAddNewRemoveAd(int dayAdd)
    {
        Collection.DaysWithoutAds.Add(dayAdd);
        X2SpeedRemoveAd = true;
        if (dayAdd != 0)
        {
            WorldMessenger.Pub(default(EarnRemoveAd));
        }
    }

    /// <summary>Shows an ad. While ads are removed, the reward is given without one.</summary>
    /// <param name="callback">
    /// Called with whether the reward is earned. It has to give the reward. Not called if the player leaves the ad too
    /// early.
    /// </param>
    /// <param name="adPlacementType">Where the player watches.</param>
    /// <param name="placementParam">Tells offers of the same placement apart; may be empty.</param>
    public void ShowAd(Action<bool>? callback, AdPlacementType adPlacementType, string placementParam)
    {
        FirebaseAdsTracker.LogAdsClick();
        var placementId = adPlacementType + placementParam;
        if (CanActiveRemoveAd())
        {
            OnWatched();
        }
        else if (rewardedAd.IsHaveVideoRewarded())
        {
            rewardedAd.ShowRewardedAd(placementId, result =>
            {
                if (result == ShowAdResult.Finished)
                {
                    OnWatched();
                }
                else
                {
                    callback?.Invoke(false);
                }
            });
        }
        else
        {
            UIService.ShowToastNotification(Text(LocalizeConstant.AD_NOT_AVAILABLE));
            callback?.Invoke(false);
        }

        void OnWatched()
        {
            IncreaseNumberWatchAds();
            FirebaseAdsTracker.LogAdsReward();
            WorldMessenger.Pub(new WatchAdSucceed(placementId));
            callback?.Invoke(true);
        }
    }

    /// <summary>Shows an ad, then opens a flying chest and counts it.</summary>
    /// <param name="chest">The content of the chest.</param>
    /// <param name="callback">Called with what the player got. Not called if the ad wasn't watched.</param>
    public void OpenMovableChest(ResourceItem chest, Action<ResultCode> callback) => ShowAndCount(
        static collection => collection.MovableAdCount++,
        isWatched =>
        {
            if (isWatched)
            {
                callback(ResourceService.Give([chest], EarnSource.movable_ad, $"{chest.ResourceId}", ResourceFromType.ads));
            }
        },
        AdPlacementType.moving_ad,
        "");

    /// <summary>Like <see cref="ShowAd"/>, and counts toward the hero for the first ads.</summary>
    public void WatchFirstAdBonus(Action<bool>? callback, AdPlacementType adPlacementType, string placementParam) =>
        ShowAndCount(static collection => collection.FirstAdBonusCount++, callback, adPlacementType, placementParam);

    /// <summary>Whether the player can claim the hero for the first ads: enough were watched, and they don't have it.</summary>
    public bool CanClaimFirstAdBonus() =>
        !IsClaimFirstAdBonus() && FirstAdBonusCount >= GetFirstAdBonusCsv.NumberWatchAdRequire;

    /// <summary>Gives the hero for the first ads. Callers check <see cref="CanClaimFirstAdBonus"/> before.</summary>
    public ResourceItem ClaimFirstAdBonus()
    {
        var reward = new ResourceItem(ResourceType.hero, GetFirstAdBonusCsv.HeroId, 1);
        ResourceService.Add(reward, EarnSource.first_ad_bonus, $"{reward.ResourceId}", ResourceFromType.ads);
        WorldMessenger.Pub(default(ClaimFirstAdMessage));
        return reward;
    }

    /// <summary>Whether the player has the hero for the first ads, wherever it came from.</summary>
    public bool IsClaimFirstAdBonus() => PlayerService.HeroService.IsHeroOwned(GetFirstAdBonusCsv.HeroId);

    /// <summary>Sets battles to normal or double speed.</summary>
    public void SetTimeScale()
    {
        wereAdsRemoved = CanActiveRemoveAd();
        Singleton.Of<GameSpeed>().BaseSpeed = IsX2Speed ? config.AdsX2SpeedConfig.TimeScale : 1;
    }

    /// <summary>Begins double speed. If it runs already, its time begins anew.</summary>
    public void OnWatchAdsX2SpeedSuccess() => SetX2SpeedDuration(config.AdsX2SpeedConfig.Duration);

    /// <summary>Seconds of double speed that are left from an ad.</summary>
    public float GetX2SpeedTimeRemain() => Collection.X2SpeedDuration;

    public void UpdateRealTime(float dt)
    {
        // The game is paused during an ad. The time of double speed and of flying chests stands still, too.
        if (Game.Current.Clock.Scale == 0)
        {
            return;
        }

        UpdateMovableAd(dt);
        if (wereAdsRemoved != CanActiveRemoveAd())
        {
            SetTimeScale();
            WorldMessenger.Pub(default(AdX2SpeedChange));
            WorldMessenger.Pub(default(RemoveAdOver));
        }

        if (Collection.X2SpeedDuration > dt)
        {
            Collection.X2SpeedDuration -= dt;
            deltaTime += dt;
            if (deltaTime > AdConstant.TIME_CHECK)
            {
                deltaTime = 0;
                SavePlayerCollection();
            }
        }
        else if (Collection.X2SpeedDuration > 0)
        {
            SetX2SpeedDuration(0);
        }
    }

    // The player may have switched to another save, in which the double speed is on or off.
    protected override void UpdateDerivedValues() => SetTimeScale();

    private void SetX2SpeedDuration(float seconds)
    {
        Collection.X2SpeedDuration = seconds;
        SavePlayerCollection();
        SetTimeScale();
        WorldMessenger.Pub(default(AdX2SpeedChange));
    }

    private void ShowAndCount(
        Action<PlayerAdsCollection> countAd, Action<bool>? callback, AdPlacementType placement, string placementParam) =>
        ShowAd(
            isWatched =>
            {
                if (isWatched)
                {
                    countAd(Collection);
                    SavePlayerCollection();
                }

                callback?.Invoke(isWatched);
            },
            placement,
            placementParam);

    private void UpdateMovableAd(float dt)
    {
        if (Collection.MovableAdCount >= config.AdsMovableCsv.MaxNumberWatchAd)
        {
            return;
        }

        deltaTimeMovableAd += dt;
        if (deltaTimeMovableAd >= config.AdsMovableCsv.TimeCoolDown)
        {
            deltaTimeMovableAd = 0;
            ShowMovableAds();
        }
    }

    private void ShowMovableAds()
    {
        var chestConfig = config.AdsMovableCsv;
        WorldMessenger.Pub(new MovableAdsData(chestConfig.Duration, Game.Current.Random.Next(2) == 0
            ? PlayerService.IdleRewardService.GetGoldReward(chestConfig.GoldIdleRewardTime)
            : new ResourceItem(ResourceType.money, (int)MoneyType.gem, chestConfig.GemQuantity)));
    }
}
