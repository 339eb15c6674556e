using Ads;
using Notification;
using Tracking;

namespace Roulette;

/// <summary>The roulette: one free spin a day, and more for ads. Every prize is equally likely.</summary>
public sealed class RouletteService : PlayerServiceBase<PlayerRouletteCollection>
{
    private readonly RouletteDataConfig config = Singleton.Of<LoadResourceService>().LoadCsv<RouletteDataConfig>();

    public RouletteService()
        : base(Saved.RouletteCollection)
    {
        Ads = new AdOffer(() => Collection.Ads, () => config.MaxNumberOfWatchAds, SavePlayerCollection)
        {
            Cooldown = config.TimeWatchAdInterval,
        };
        ResetDaily(static collection => collection.TimeRefresh, static collection => collection.OnRefreshNewDay());
    }

    /// <summary>The ads for further spins, once the free one is used.</summary>
    public AdOffer Ads { get; }

    /// <summary>The prizes, clockwise from the top.</summary>
    public IReadOnlyList<ResourceItem> Prizes => config.Prizes;

    /// <summary>How many spins are left today.</summary>
    public int SpinLeft => Math.Max(RouletteConstant.MAX_NUMBER_SPIN - Collection.NumberSpin, 0);

    public bool CanSpinFree => Collection.CanSpinFree;

    public ShowNotificationType GetShowNotificationType() =>
        CanSpinFree ? ShowNotificationType.dot
        : Ads.CanWatch ? ShowNotificationType.ad
        : ShowNotificationType.none;

    /// <summary>
    /// Uses the free spin. Returns the index of the prize, or -1 if today's free spin was used already.
    /// </summary>
    public int Spin() => CanSpinFree ? Spin(ResourceFromType.normal) : -1;

    /// <summary>Shows an ad, and spins once it was watched.</summary>
    /// <param name="callback">Called with the index of the prize, unless the ad was not watched.</param>
    public void SpinByAd(Action<int> callback) => Ads.Watch(AdPlacementType.roulette, isWatched =>
    {
        if (isWatched)
        {
            callback(Spin(ResourceFromType.ads));
        }
    });

    /// <summary>Gives the player the spins of a new day, for developers.</summary>
    public void CheatNewDay()
    {
        Collection.OnRefreshNewDay();
        SavePlayerCollection();
    }

    // The prize is given before the wheel moves, so that it is not lost if the game ends in the meantime.
    private int Spin(ResourceFromType fromType)
    {
        var prizeIndex = Game.Current.Random.Next(Prizes.Count);
        Collection.OnSpin(fromType == ResourceFromType.normal);
        SavePlayerCollection();
        ResourceService.Add(Prizes[prizeIndex], EarnSource.roulette, null, fromType);

        // Saved at once, so that ending the game does not give a second try.
        Saved.ForceSaveAll(ignoreIsCheating: false).Forget();
        return prizeIndex;
    }
}
