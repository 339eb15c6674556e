using Ads;
using Ads.Message;
using Booster.Message;
using Effect;
using Notification;
using Tracking;

namespace Booster;

/// <summary>Tonics that work for a while of play: the first sip of each is free, the next ones take an ad.</summary>
public sealed class BoosterService : PlayerServiceBase<PlayerBoosterCollection>, IUpdateRealTime
{
    public const int DEFAULT_LEVEL = 1;
    public const int NUMBER_REQUIRE_PER_LEVEL = 2;

    private IReadOnlyList<EffectData> effects = [];

    public BoosterService()
        : base(Saved.BoosterCollection)
    {
        Derive();
        SingleBehaviour.Of<TimeUpdateService>().RegisterUpdateRealTime(this);
    }

    public IReadOnlyList<BoosterBuffConfigCsv> Boosters { get; } =
        Singleton.Of<LoadResourceService>().LoadCsv<BoosterConfigData>().Boosters;

    /// <summary>What the tonics that work now give.</summary>
    public IReadOnlyList<EffectData> GetBoosterEffectSummary() => effects;

    /// <summary>How the player stands with a tonic; one never taken is new.</summary>
    public PlayerBooster GetPlayerBooster(int id) => Collection.BoosterMap.GetValueOrDefault(id) ?? new PlayerBooster { Id = id };

    public bool IsBoosterInMaxLevel(int id) => GetPlayerBooster(id).Level >= Find(id).MaxLevel;

    public bool CanGetFree(int id) => !Collection.BoosterGetFree.Contains(id);

    /// <summary>-1 if tonics refill themselves for good, otherwise 0.</summary>
    public long GetAutoBoosterRemainTime() => Collection.UnlockAutoBooster ? -1 : 0;

    /// <summary>Lets a tonic begin to work.</summary>
    public ResultCode OnReceiveBooster(int id)
    {
        if (GetPlayerBooster(id).IsRunning)
        {
            return new ResultCode().WithLogicCode(LogicCode.BOOSTER_IS_IN_USE_TIME);
        }

        Take(Find(id));
        SavePlayerCollection();
        TellChange(() => WorldMessenger.Pub(default(BoosterReceive)));
        return new ResultCode().WithLogicCode(LogicCode.SUCCESS);
    }

    /// <summary>Takes the one free sip of a tonic.</summary>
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

    /// <summary>Takes a tonic for an ad.</summary>
    /// <param name="id">The tonic.</param>
    /// <param name="callback">Hears whether it works.</param>
    public void HandleOnWatchAds(int id, Action<bool> callback) => Singleton.Of<AdsService>().ShowAd(
        isWatched => callback(isWatched && OnReceiveBooster(id).LogicCode == LogicCode.SUCCESS), AdPlacementType.booster, "");

    /// <summary>Lets tonics refill themselves from now on.</summary>
    public void OnUnlockAutoBooster()
    {
        Collection.UnlockAutoBooster = true;
        SavePlayerCollection();
    }

    /// <summary>Counts a look at the tonics.</summary>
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

    /// <summary>A dot until the first look, then what the first tonic that rests would take: nothing or an ad.</summary>
    public ShowNotificationType GetShowNotificationType() =>
        !Collection.BoosterFirstClick ? ShowNotificationType.dot
        : Boosters.FirstOrDefault(booster => !GetPlayerBooster(booster.Id).IsRunning) is not { } resting ? ShowNotificationType.none
        : CanGetFree(resting.Id) ? ShowNotificationType.dot
        : ShowNotificationType.ad;

    public void UpdateRealTime(float dt)
    {
        // Behind an ad nothing fights, so nothing wears off.
        var running = Collection.BoosterMap.Values.Where(static booster => booster.IsRunning).ToList();
        if (Game.Current.Clock.Scale == 0 || (running.Count == 0 && !Collection.UnlockAutoBooster))
        {
            return;
        }

        running.ForEach(booster => booster.RemainTimeUse -= dt);
        var refilled = Collection.UnlockAutoBooster
            ? Boosters.Where(booster => !GetPlayerBooster(booster.Id).IsRunning).ToList()
            : [];
        refilled.ForEach(Take);
        SavePlayerCollection();
        if (refilled.Count > 0 || running.Exists(static booster => !booster.IsRunning))
        {
            TellChange(() => refilled.ForEach(static _ => TellAd()));
        }
    }

    protected override void Derive()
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

    // One that refills itself stands for an ad, for VIP levels and quests.
    private static void TellAd()
    {
        Singleton.Of<AdsService>().IncreaseNumberWatchAds();
        WorldMessenger.Pub(default(BoosterReceive));
        WorldMessenger.Pub(new WatchAdSucceed($"{AdPlacementType.booster}"));
    }

    private BoosterBuffConfigCsv Find(int id) => Boosters.First(booster => booster.Id == id);

    // Every second one makes the tonic stronger, and works so at once.
    private void Take(BoosterBuffConfigCsv booster)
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

    private void TellChange(Action tell)
    {
        Derive();
        WorldMessenger.Pub(default(BoosterTriggerChange));
        tell();
        WorldMessenger.Pub(default(ReloadEffectMessage));
    }
}
