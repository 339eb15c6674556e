using Ads;

namespace Player;

/// <summary>The player's saved heroes. They always include <see cref="HeroConstant.HERO_DEFAULT"/>.</summary>
public sealed class PlayerHeroCollection : BasePlayerComponent
{
    public PlayerHeroCollection() => OnEarnNewHero(HeroConstant.HERO_DEFAULT);

    /// <summary>The id of the hero who fights.</summary>
    public int HeroUsing
    {
        get => HeroOwned.ContainsKey(field) ? field : HeroConstant.HERO_DEFAULT;
        set;
    }

    /// <summary>The midnight of the day for which ads are counted.</summary>
    public DayStamp TimeRefresh { get; } = new("time_refresh", TimeService.TodayMidnight);

    /// <summary>The ads that the player has watched for experience shards that day.</summary>
    public DailyAds Ads { get; } = new("number_of_watch_ad");

    /// <summary>The owned heroes by their ids, in the order in which the player got them.</summary>
    public Dictionary<int, PlayerHero> HeroOwned { get; } = [];

    /// <summary>Adds a hero. Returns false if the player owns it already.</summary>
    public bool OnEarnNewHero(int heroId) => HeroOwned.TryAdd(heroId, new PlayerHero { HeroType = heroId });

    public int GetTotalHeroLevel() => HeroOwned.Values.Sum(static hero => hero.Level);

    protected override void Describe(SavedFields fields)
    {
        HeroUsing = fields.Value("hero_using", HeroUsing);
        TimeRefresh.Describe(fields);
        Ads.Describe(fields);
        fields.Items("hero_owned", HeroOwned, static hero => hero.HeroType);
        OnEarnNewHero(HeroConstant.HERO_DEFAULT);
    }
}
