using Ads;

namespace Zodiac;

/// <summary>The player's saved zodiac: its level, and the stars that are found.</summary>
public sealed class PlayerZodiacCollection : BasePlayerComponent
{
    /// <summary>The midnight with which the present day began.</summary>
    public DayStamp TimeRefreshNewDay { get; } = new("time_refresh_new_day", TimeConstant.TimeBase);

    /// <summary>Whether the player has bought the zodiac pack, which gives more tickets each day.</summary>
    public bool PackBuffBought { get; set; }

    public DailyAds Ads { get; } = new("watch_ad_ticket_number");

    public int ZodiacLevel { get; set; }

    /// <summary>The zodiac experience gained since the present level.</summary>
    public int ZodiacExp { get; set; }

    public Dictionary<int, PlayerStar> Stars { get; } = [];

    protected override void Describe(SavedFields fields)
    {
        TimeRefreshNewDay.Describe(fields);
        PackBuffBought = fields.Value("pack_buff_bought", PackBuffBought);
        Ads.Describe(fields);
        ZodiacLevel = fields.Value("zodiac_level", ZodiacLevel);
        ZodiacExp = fields.Value("zodiac_exp", ZodiacExp);
        fields.Items("stars", Stars, static star => star.Id);
    }
}
