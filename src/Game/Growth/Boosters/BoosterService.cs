using Ads;
using Ads.Message;
using Booster.Message;
using Effect;
using Notification;
using Tracking;

namespace Booster;

/// <summary>
/// The player's boosters: bonuses for a limited time of play. The first use of each is free, others cost an ad.
/// </summary>
public sealed class BoosterService : PlayerServiceBase<PlayerBoosterCollection>, IUpdateRealTime
{
    public const int DEFAULT_LEVEL = 1;

    /// <summary>How often a booster must be used to gain a level.</summary>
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

    /// <summary>The effects of all active boosters.</summary>
    public IReadOnlyList<EffectData> GetBoosterEffectSummary() => effects;

    /// <summary>The saved state of a booster, or a new one if the booster was never used.</summary>
    public PlayerBooster GetPlayerBooster(int id) => Collection.BoosterMap.GetValueOrDefault(id) ?? new PlayerBooster { Id = id };

    public bool IsBoosterInMaxLevel(int id) => GetPlayerBooster(id).Level >= Find(id).MaxLevel;

    /// <summary>Whether the free use of a booster is still left.</summary>
    public bool CanGetFree(int id) => !Collection.BoosterGetFree.Contains(id);

    /// <summary>-1 if the player owns the auto booster, which renews all boosters for good, otherwise 0.</summary>
    public long GetAutoBoosterRemainTime() => Collection.UnlockAutoBooster ? -1 : 0;

    /// <summary>Activates a booster.</summary>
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

    /// <summary>Activates a booster by its only free use.</summary>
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

    /// <summary>Shows an ad, and then activates a booster.</summary>
    /// <param name="callback">Called with whether the booster was activated.</param>
    public void HandleOnWatchAds(int id, Action<bool> callback) => Singleton.Of<AdsService>().ShowAd(
        isWatched => callback(isWatched && OnReceiveBooster(id).LogicCode == LogicCode.SUCCESS), AdPlacementType.booster, "");

    /// <summary>Gives the player the auto booster: from now on, boosters renew themselves without ads.</summary>
    public void OnUnlockAutoBooster()
    {
        Collection.UnlockAutoBooster = true;
        SavePlayerCollection();
    }

    /// <summary>Counts and reports a click on the button that opens the boosters.</summary>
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
    /// Returns the badge on the button of the boosters: a red dot until the first click, later a red dot if the first
    /// inactive booster is free, or the icon of an ad if it costs one.
    /// </summary>
    public ShowNotificationType GetShowNotificationType() =>
        !Collection.BoosterFirstClick ? ShowNotificationType.dot
        : Boosters.FirstOrDefault(booster => !GetPlayerBooster(booster.Id).IsRunning) is not { } inactiveBooster ? ShowNotificationType.none
        : CanGetFree(inactiveBooster.Id) ? ShowNotificationType.dot
        : ShowNotificationType.ad;

    public void UpdateRealTime(float dt)
    {
        // The game is paused during an ad, so no booster runs out.
        var runningBoosters = Collection.BoosterMap.Values.Where(static booster => booster.IsRunning).ToList();
        if (Game.Current.Clock.Scale == 0 || (runningBoosters.Count == 0 && !Collection.UnlockAutoBooster))
        {
            return;
        }

        runningBoosters.ForEach(booster => booster.RemainTimeUse -= dt);
        var renewedBoosters = Collection.UnlockAutoBooster
            ? Boosters.Where(booster => !GetPlayerBooster(booster.Id).IsRunning).ToList()
            : [];
        renewedBoosters.ForEach(Activate);
        SavePlayerCollection();
        if (renewedBoosters.Count > 0 || runningBoosters.Exists(static booster => !booster.IsRunning))
        {
            PublishChange(() => renewedBoosters.ForEach(static _ => CountAsWatchedAd()));
        }
    }

    protected override void UpdateDerivedValues()
    {
        foreach (var booster in Boosters)
        {
            if (Collection.BoosterMap.TryGetValue(booster.Id, out var playerBooster))
            {
                playerBooster.Level = Math.Clamp(playerBooster.Level, DEFAULT_LEVEL, booster.MaxLevel);
            }
        }

        effects =
        [
            .. Boosters.Where(booster => GetPlayerBooster(booster.Id).IsRunning)
                .Select(booster => booster.ToEffectData(GetPlayerBooster(booster.Id).Level)),
        ];
    }

    // A booster that renews itself counts as a watched ad for VIP levels and quests.
    private static void CountAsWatchedAd()
    {
        Singleton.Of<AdsService>().IncreaseNumberWatchAds();
        WorldMessenger.Pub(default(BoosterReceive));
        WorldMessenger.Pub(new WatchAdSucceed($"{AdPlacementType.booster}"));
    }

    private BoosterBuffConfigCsv Find(int id) => Boosters.First(booster => booster.Id == id);

    // Every second use raises the level of the booster, and already has the effect of the new level.
    private void Activate(BoosterBuffConfigCsv booster)
    {
        if (!Collection.BoosterMap.TryGetValue(booster.Id, out var playerBooster))
        {
            Collection.BoosterMap.Add(booster.Id, playerBooster = new PlayerBooster { Id = booster.Id });
        }

        playerBooster.RemainTimeUse = booster.Duration;
        if (playerBooster.NumberUseBuff < NUMBER_REQUIRE_PER_LEVEL - 1)
        {
            playerBooster.NumberUseBuff++;
        }
        else if (playerBooster.Level < booster.MaxLevel)
        {
            playerBooster.Level++;
            playerBooster.NumberUseBuff = 0;
            FirebaseUpgradePowerTracker.LogUpgradeBooster(booster.Id, playerBooster.Level);
        }
    }

    private void PublishChange(Action publishCause)
    {
        UpdateDerivedValues();
        WorldMessenger.Pub(default(BoosterTriggerChange));
        publishCause();
        WorldMessenger.Pub(default(ReloadEffectMessage));
    }
}
