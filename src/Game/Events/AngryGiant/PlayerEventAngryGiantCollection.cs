using Ads;
using Events;

namespace EventAngryGiant;

/// <summary>The player's progress in a season of the Angry Giant event.</summary>
public sealed class PlayerEventAngryGiantCollection : PlayerSeason<PlayerEventAngryGiantCollection>
{
    /// <summary>The day on which the keys, the ads and the shop were last reset.</summary>
    public DayStamp TimeRefresh { get; } = new("time_refresh", TimeConstant.TimeBase);

    /// <summary>The ads that gave keys today.</summary>
    public DailyAds KeyAds { get; } = new("watch_ad_number");

    public EventAngryGiantRankType Rank { get; set; }

    /// <summary>The trophies that the player has won in this season.</summary>
    public int Trophy { get; set; }

    public int Level { get; set; } = EventAngryGiantService.DEFAULT_LEVEL;

    /// <summary>Whether the player has got the rewards for the position at the end of the season.</summary>
    public bool IsRankRewardGiven { get; set; }

    public bool IsPurchaseSpecialPack { get; set; }

    /// <summary>The bots of this season. Empty if the season hasn't begun for the player.</summary>
    public List<PlayerEventAngryGiantBot> BotPlayers { get; } = [];

    /// <summary>How many free refreshes of the shop were used today.</summary>
    public int ShopRefreshItemNumber { get; set; }

    /// <summary>The ads that refreshed the shop today.</summary>
    public DailyAds ShopAds { get; } = new("shop_refresh_item_number_ad");

    public List<PlayerEventAngryGiantShopItem> ShopDailyItems { get; } = [];

    /// <summary>
    /// Returns the player's position at the end of the season, from 1. Bots with as many trophies are ahead of the
    /// player.
    /// </summary>
    public int GetPlayerRankPosition() => 1 + BotPlayers.Count(bot => bot.TotalTrophy >= Trophy);

    /// <summary>Returns the ranking on a day of the season. Days are counted from 0 and have a fraction.</summary>
    public IReadOnlyList<PlayerEventAngryGiantBot> GetAllPlayerRanking(float currentSeasonDay, int totalSeasonDay)
    {
        var player = new PlayerEventAngryGiantBot { IsPlayer = true, TotalTrophy = Trophy, CurrentTrophy = Trophy };
        BotPlayers.ForEach(bot => bot.LoadCurrentTrophy(currentSeasonDay, totalSeasonDay));
        List<PlayerEventAngryGiantBot> ranking = [.. BotPlayers.Append(player).OrderByDescending(static entry => entry.CurrentTrophy)];
        for (var i = 0; i < ranking.Count; i++)
        {
            ranking[i].RankNumber = i + 1;
        }

        return ranking;
    }

    protected override void CarryOver(PlayerEventAngryGiantCollection previousSeason)
    {
        TimeRefresh.Start = previousSeason.TimeRefresh.Start;
        (KeyAds.WatchedCount, ShopAds.WatchedCount) = (previousSeason.KeyAds.WatchedCount, previousSeason.ShopAds.WatchedCount);
        (ShopRefreshItemNumber, IsPurchaseSpecialPack) = (previousSeason.ShopRefreshItemNumber, previousSeason.IsPurchaseSpecialPack);
    }

    protected override void Describe(SavedFields fields)
    {
        base.Describe(fields);
        var enteredTime = fields.Value("season", SeasonStartTime);
        if (SeasonStartTime == default)
        {
            // Older saves only contain the time at which the player entered the season. It began on the Monday before.
            SeasonStartTime = enteredTime.Date.AddDays(-(((int)enteredTime.DayOfWeek + 6) % 7));
        }

        IsRankRewardGiven = fields.Value("is_paid", IsRankRewardGiven);
        TimeRefresh.Describe(fields);
        KeyAds.Describe(fields);
        Rank = fields.Value("rank_type", Rank);
        Trophy = fields.Value("trophy", Trophy);
        Level = fields.Value("level", Level);
        IsPurchaseSpecialPack = fields.Value("is_purchased_special_pack", IsPurchaseSpecialPack);
        fields.Items("bot_players", BotPlayers);
        ShopRefreshItemNumber = fields.Value("shop_refresh_item_number", ShopRefreshItemNumber);
        ShopAds.Describe(fields);
        fields.Items("shop_daily_items", ShopDailyItems);
    }
}
