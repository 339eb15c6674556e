using Ads;
using Ads.Message;
using Booster.Message;
using Effect;
using Notification;
using Tracking;

namespace Booster;

/// <summary>Tonics: bonuses for a limited time of play. The first use of each is free, all others cost an ad.</summary>
public sealed class BoosterService : PlayerServiceBase<PlayerBoosterCollection>, IUpdateRealTime
{
    public const int DEFAULT_LEVEL = 1;
    public const int NUMBER_REQUIRE_PER_LEVEL = 2;

    private IReadOnlyList<EffectData> effects = [];

    public BoosterService()
        : base(Saved.BoosterCollection)
    {
        UpdateDerivedValues();
        SingleBehaviour.Of<TimeUpdateService>().RegisterUpdateRealTime(this);
    }

    public IReadOnlyList<BoosterBuffConfigCsv> Boosters { get; } =
        Singleton.Of<LoadResourceService>().LoadCsv<BoosterConfigData>().Boosters;

    /// <summary>The effects of all active tonics.</summary>
    public IReadOnlyList<EffectData> GetBoosterEffectSummary() => effects;

    /// <summary>The saved state of a tonic, or a new one if the tonic was never taken.</summary>
    public PlayerBooster GetPlayerBooster(int id) => Collection.BoosterMap.GetValueOrDefault(id) ?? new PlayerBooster { Id = id };

    public bool IsBoosterInMaxLevel(int id) => GetPlayerBooster(id).Level >= Find(id).MaxLevel;

    public bool CanGetFree(int id) => !Collection.BoosterGetFree.Contains(id);

    /// <summary>-1 if the player owns the permanent refill of tonics, otherwise 0.</summary>
    public long GetAutoBoosterRemainTime() => Collection.UnlockAutoBooster ? -1 : 0;

    /// <summary>Activates a tonic.</summary>
    public ResultCode OnReceiveBooster(int id)
    {
        if (GetPlayerBooster(id).IsRunning)
        {
            return new ResultCode().WithLogicCode(LogicCode.BOOSTER_IS_IN_USE_TIME);
        }

        Activate(Find(id));
        SavePlayerCollection();
        PublishChange(() => WorldMessenger.Pub(default(BoosterReceive)));
        return new ResultCode().WithLogicCode(LogicCode.SUCCESS);
    }

    /// <summary>Activates a tonic by its one free use.</summary>
    public ResultCode GetBoosterFree(int id)
    {
        if (!CanGetFree(id))
        {
            return new ResultCode().WithLogicCode(LogicCode.FAILED);
        }

        var result = OnReceiveBooster(id);
        if (result.LogicCode == LogicCode.SUCCESS)
        {
            Collection.BoosterGetFree.Add(id);
            SavePlayerCollection();
        }

        return result;
    }

    /// <summary>Activates a tonic after an ad.</summary>
    /// <param name="callback">Called with whether the tonic was activated.</param>
    public void HandleOnWatchAds(int id, Action<bool> callback) => Singleton.Of<AdsService>().ShowAd(
        isWatched => callback(isWatched && OnReceiveBooster(id).LogicCode == LogicCode.SUCCESS), AdPlacementType.booster, "");

    /// <summary>Turns on the permanent refill: from now on tonics renew themselves without ads.</summary>
    public void OnUnlockAutoBooster()
    {
        Collection.UnlockAutoBooster = true;
        SavePlayerCollection();
    }

    /// <summary>Counts how often the player has opened the tonics.</summary>
    public void OnClickBoosterMainMenu()
    {
        FirebaseButtonClickTracker.LogMainMenuBooster();
        switch (Collection.BoosterMainMenuClickTime)
        {
            case 0:
                FirebaseButtonClickTracker.LogEventClickBooster1();
                Singleton.Of<AppsFlyerService>().LogEventClickBooster1();
                break;
            case 1:
                FirebaseButtonClickTracker.LogEventClickBooster2();
                Singleton.Of<AppsFlyerService>().LogEventClickBooster2();
                break;
        }

        Collection.BoosterMainMenuClickTime++;
        Collection.BoosterFirstClick = true;
        SavePlayerCollection();
    }

    /// <summary>
    /// The mark on the button of the tonics: a dot until the first click, later a dot if the next inactive tonic is
    /// free, or the sign of an ad if it costs one.
    /// </summary>
    public ShowNotificationType GetShowNotificationType() =>
        !Collection.BoosterFirstClick ? ShowNotificationType.dot
        : Boosters.FirstOrDefault(booster => !GetPlayerBooster(booster.Id).IsRunning) is not { } resting ? ShowNotificationType.none
        : CanGetFree(resting.Id) ? ShowNotificationType.dot
        : ShowNotificationType.ad;

    public void UpdateRealTime(float dt)
    {
        // The game stands still during an ad, so no tonic runs out.
        var running = Collection.BoosterMap.Values.Where(static booster => booster.IsRunning).ToList();
        if (Game.Current.Clock.Scale == 0 || (running.Count == 0 && !Collection.UnlockAutoBooster))
        {
            return;
        }

        running.ForEach(booster => booster.RemainTimeUse -= dt);
        var refilled = Collection.UnlockAutoBooster
            ? Boosters.Where(booster => !GetPlayerBooster(booster.Id).IsRunning).ToList()
            : [];
        refilled.ForEach(Activate);
        SavePlayerCollection();
        if (refilled.Count > 0 || running.Exists(static booster => !booster.IsRunning))
        {
            PublishChange(() => refilled.ForEach(static _ => CountAsWatchedAd()));
        }
    }

    protected override void UpdateDerivedValues()
    {
        foreach (var booster in Boosters)
        {
            if (Collection.BoosterMap.TryGetValue(booster.Id, out var mine))
            {
                mine.Level = Math.Clamp(mine.Level, DEFAULT_LEVEL, booster.MaxLevel);
            }
        }

        effects =
        [
            .. Boosters.Where(booster => GetPlayerBooster(booster.Id).IsRunning)
                .Select(booster => booster.ToEffectData(GetPlayerBooster(booster.Id).Level)),
        ];
    }

    // A tonic that renews itself counts as a watched ad for VIP levels and quests.
    private static void CountAsWatchedAd()
    {
        Singleton.Of<AdsService>().IncreaseNumberWatchAds();
        WorldMessenger.Pub(default(BoosterReceive));
        WorldMessenger.Pub(new WatchAdSucceed($"{AdPlacementType.booster}"));
    }

    private BoosterBuffConfigCsv Find(int id) => Boosters.First(booster => booster.Id == id);

    // Every second use raises the tonic's level, and already has the effect of the new one.
    private void Activate(BoosterBuffConfigCsv booster)
    {
        if (!Collection.BoosterMap.TryGetValue(booster.Id, out var mine))
        {
            Collection.BoosterMap.Add(booster.Id, mine = new PlayerBooster { Id = booster.Id });
        }

        mine.RemainTimeUse = booster.Duration;
        if (mine.NumberUseBuff < NUMBER_REQUIRE_PER_LEVEL - 1)
        {
            mine.NumberUseBuff++;
        }
        else if (mine.Level < booster.MaxLevel)
        {
            mine.Level++;
            mine.NumberUseBuff = 0;
            FirebaseUpgradePowerTracker.LogUpgradeBooster(booster.Id, mine.Level);
        }
    }

    private void PublishChange(Action publish)
    {
        UpdateDerivedValues();
        WorldMessenger.Pub(default(BoosterTriggerChange));
        publish();
        WorldMessenger.Pub(default(ReloadEffectMessage));
    }
}
