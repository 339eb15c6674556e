using Ads;

namespace Player;

/// <summary>The player's heroes. The first one is always among them.</summary>
public sealed class PlayerHeroCollection : BasePlayerComponent
{
    public PlayerHeroCollection() => OnEarnNewHero(HeroConstant.HERO_DEFAULT);

    /// <summary>The hero that goes to battle.</summary>
    public int HeroUsing
    {
        get => HeroOwned.ContainsKey(field) ? field : HeroConstant.HERO_DEFAULT;
        set;
    }

    /// <summary>The midnight of the day for which ads are counted.</summary>
    public DayStamp TimeRefresh { get; } = new("time_refresh", TimeService.TodayMidnight);

    /// <summary>The ads watched that day for shards of experience.</summary>
    public DailyAds Ads { get; } = new("number_of_watch_ad");

    /// <summary>In the order in which they joined.</summary>
    public Dictionary<int, PlayerHero> HeroOwned { get; } = [];

    /// <summary>Lets a hero join. False if it is here already.</summary>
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
