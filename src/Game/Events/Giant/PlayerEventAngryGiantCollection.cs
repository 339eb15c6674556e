using Ads;
using ServerAdminDatabase;

namespace EventAngryGiant;

/// <summary>How the player stands in the league.</summary>
public sealed class PlayerEventAngryGiantCollection : BasePlayerComponent
{
    /// <summary>The midnight with which the present day began.</summary>
    public DayStamp TimeRefresh { get; } = new("time_refresh", TimeConstant.TimeBase);

    /// <summary>The ads that brought keys today.</summary>
    public DailyAds KeyAds { get; } = new("watch_ad_number");

    public EventAngryGiantRankType Rank { get; set; }

    /// <summary>What was won in this season.</summary>
    public int Trophy { get; set; }

    public int Level { get; set; } = EventAngryGiantService.DEFAULT_LEVEL;

    /// <summary>When the season was entered that the player is in.</summary>
    public DateTime Season { get; set; } = TimeService.CurrentTime;

    public bool IsPurchaseSpecialPack { get; set; }

    /// <summary>The neighbours of this season; none before the first.</summary>
    public List<PlayerEventAngryGiantBot> BotPlayers { get; } = [];

    /// <summary>The free refreshes of the shop that were used today.</summary>
    public int ShopRefreshItemNumber { get; set; }

    /// <summary>The ads that refreshed the shop today.</summary>
    public DailyAds ShopAds { get; } = new("shop_refresh_item_number_ad");

    public List<PlayerEventAngryGiantShopItem> ShopDailyItems { get; } = [];

    public float GetSavedSeason(EventTime eventTime) =>
        (float)((Season - eventTime.FirstSeason).TotalSeconds / eventTime.SeasonDuration);

    /// <summary>Begins a season with nothing but a rank.</summary>
    public void OnNewSeason(EventAngryGiantRankType rank)
    {
        (Rank, Trophy, Level, Season) = (rank, 0, EventAngryGiantService.DEFAULT_LEVEL, TimeService.CurrentTime);
        BotPlayers.Clear();
        ShopDailyItems.Clear();
    }

    /// <summary>The place with which the season ends for the player, who stands behind neighbours with as many trophies.</summary>
    public int GetPlayerRankPosition() => 1 + BotPlayers.Count(bot => bot.TotalTrophy >= Trophy);

    /// <summary>Everybody's place on a day of the season, counted from 0 with its fraction.</summary>
    public IReadOnlyList<PlayerEventAngryGiantBot> GetAllPlayerRanking(float currentSeasonDay, int totalSeasonDay)
    {
        var player = new PlayerEventAngryGiantBot { IsPlayer = true, TotalTrophy = Trophy, CurrentTrophy = Trophy };
        BotPlayers.ForEach(bot => bot.LoadCurrentTrophy(currentSeasonDay, totalSeasonDay));
        List<PlayerEventAngryGiantBot> all = [.. BotPlayers.Append(player).OrderByDescending(static one => one.CurrentTrophy)];
        for (var i = 0; i < all.Count; i++)
        {
            all[i].RankNumber = i + 1;
        }

        return all;
    }

    protected override void Describe(SavedFields fields)
    {
        TimeRefresh.Describe(fields);
        KeyAds.Describe(fields);
        Rank = fields.Value("rank_type", Rank);
        Trophy = fields.Value("trophy", Trophy);
        Level = fields.Value("level", Level);
        Season = fields.Value("season", Season);
        IsPurchaseSpecialPack = fields.Value("is_purchased_special_pack", IsPurchaseSpecialPack);
        fields.Items("bot_players", BotPlayers);
        ShopRefreshItemNumber = fields.Value("shop_refresh_item_number", ShopRefreshItemNumber);
        ShopAds.Describe(fields);
        fields.Items("shop_daily_items", ShopDailyItems);
    }
}
