using Ads;
using Events;

namespace EventAngryGiant;

/// <summary>The player's progress in the league.</summary>
public sealed class PlayerEventAngryGiantCollection : PlayerSeason<PlayerEventAngryGiantCollection>
{
    /// <summary>The day of the last reset.</summary>
    public DayStamp TimeRefresh { get; } = new("time_refresh", TimeConstant.TimeBase);

    /// <summary>The ads that brought keys today.</summary>
    public DailyAds KeyAds { get; } = new("watch_ad_number");

    public EventAngryGiantRankType Rank { get; set; }

    /// <summary>The trophies that were won in this season.</summary>
    public int Trophy { get; set; }

    public int Level { get; set; } = EventAngryGiantService.DEFAULT_LEVEL;

    /// <summary>Whether the rewards for the place at the end of the season were given.</summary>
    public bool IsRankRewardGiven { get; set; }

    public bool IsPurchaseSpecialPack { get; set; }

    /// <summary>The simulated neighbours of this season; none before the player's first one.</summary>
    public List<PlayerEventAngryGiantBot> BotPlayers { get; } = [];

    /// <summary>The free refreshes of the shop that were used today.</summary>
    public int ShopRefreshItemNumber { get; set; }

    /// <summary>The ads that refreshed the shop today.</summary>
    public DailyAds ShopAds { get; } = new("shop_refresh_item_number_ad");

    public List<PlayerEventAngryGiantShopItem> ShopDailyItems { get; } = [];

    /// <summary>Returns the player's place at the end of the season, behind neighbours with as many trophies.</summary>
    public int GetPlayerRankPosition() => 1 + BotPlayers.Count(bot => bot.TotalTrophy >= Trophy);

    /// <summary>Returns the ranking on a day of the season. Days are counted from 0 and have a fraction.</summary>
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

    protected override void CarryOver(PlayerEventAngryGiantCollection before)
    {
        TimeRefresh.Since = before.TimeRefresh.Since;
        (KeyAds.Watched, ShopAds.Watched) = (before.KeyAds.Watched, before.ShopAds.Watched);
        (ShopRefreshItemNumber, IsPurchaseSpecialPack) = (before.ShopRefreshItemNumber, before.IsPurchaseSpecialPack);
    }

    protected override void Describe(SavedFields fields)
    {
        base.Describe(fields);
        var entered = fields.Value("season", SeasonStartTime);
        if (SeasonStartTime == default)
        {
            // Older saves know only when the season was entered: it began on the Monday before.
            SeasonStartTime = entered.Date.AddDays(-(((int)entered.DayOfWeek + 6) % 7));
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
